/*
 * Lets the trainee rewrite a fact in a sheet and hands the trimmed words to the caller, which does
 * the saving.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';

/** So long a fact may be. */
const MOST_LETTERS = 500;

interface MemorySheetProps {
  open: boolean;
  /** What the coach believed so far. */
  content: string;
  onClose: () => void;
  onCorrect: (words: string) => void;
}

/** The trainee says in their own words what is true now. */
export function MemorySheet({ open, content, onClose, onCorrect }: MemorySheetProps) {
  // content is only the starting value. The card keeps this component mounted while the sheet is
  // closed, so an unsaved draft is still there on reopening.
  const [text, setText] = useState(content);
  const words = text.trim();
  // Saving needs a real change: blank text, or the old fact with spaces around it, leaves the
  // button disabled.
  const isNew = words !== '' && words !== content;
  const save = () => {
    // Closes without waiting for the outcome, which the card shows.
    onClose();
    onCorrect(words);
  };
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:chatCards.memory.correctPrompt')}
      initialSize="compact"
      footer={
        <Button
          testID="memory-save"
          disabled={!isNew}
          className={isNew ? undefined : 'opacity-45'}
          onPress={save}
        >
          {t('common:actions.save')}
        </Button>
      }
    >
      <View className="pb-2">
        <SheetInput
          testID="memory-words"
          value={text}
          onChangeText={setText}
          multiline
          maxLength={MOST_LETTERS}
          accessibilityLabel={t('app:chatCards.memory.correctPrompt')}
        />
      </View>
    </Sheet>
  );
}
