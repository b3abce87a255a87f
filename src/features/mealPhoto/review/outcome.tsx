/*
 * Tells why a photo gave no meal, and offers to read it again or to take another. A refusal brings
 * its own message and opens a field for the trainee's words; a failure gets one of two set
 * sentences and no field. The words are held by the hook, outside both components, so that what is
 * typed in the one is what a retry sends from the other.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { MEAL_NOTE_MAX_CHARS } from '@/contracts/nutrition/limits';
import type { FailedPhase, RefusedPhase } from '@/domain/meals/flow/flowPhases';
import { retryMealPhotoRead } from '@/domain/meals/flow/mealPhotoFlow';
import { t } from '@/session/i18n/t';
import { UmoInDisc } from '@/ui/kit/image/umoFigure';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';

type UnreadPhase = RefusedPhase | FailedPhase;

/** The trainee's words about a photo that was refused; they begin as the note that went with it. */
export function useOutcomeWords(flow: UnreadPhase | null) {
  // A refusal without a note gives an empty string, while a failure or no flow gives null, so
  // going from one to the other starts the text afresh.
  const note = flow?.phase === 'refused' ? (flow.note ?? '') : null;
  // The note that the text began from is kept beside it, to notice when a different one comes.
  const [words, setWords] = useState({ note, text: note ?? '' });
  // Typing changes only the text, so a render with the same note keeps it. If the note was "soup"
  // and the trainee typed "soup with rice", the text stays until a refusal arrives with another
  // note, and then begins from that.
  if (words.note !== note) setWords({ note, text: note ?? '' });
  return { text: words.text, onText: (text: string) => setWords({ note, text }) };
}

export function sentenceOf(flow: UnreadPhase): string {
  if (flow.phase === 'refused') return flow.message;
  return t(flow.unavailable ? 'app:nutrition.photo.unavailable' : 'app:nutrition.photo.failed');
}

interface OutcomeProps {
  flow: UnreadPhase;
  words: ReturnType<typeof useOutcomeWords>;
}

/** Why there is no meal yet. */
export const MealPhotoOutcome = ({ flow, words }: OutcomeProps) => (
  <SheetScrollView showsVerticalScrollIndicator={false}>
    <View className="items-center gap-4 pb-2">
      <UmoInDisc pose={flow.phase === 'refused' ? 'shrug' : 'hold-on'} size="sm" />
      <Text className="text-center font-sans-bold text-xl">{sentenceOf(flow)}</Text>
      {flow.phase === 'refused' && (
        <SheetInput
          testID="refusal-note"
          value={words.text}
          onChangeText={words.onText}
          maxLength={MEAL_NOTE_MAX_CHARS}
          placeholder={t('app:nutrition.photo.refusalNotePlaceholder')}
          returnKeyType="done"
        />
      )}
    </View>
  </SheetScrollView>
);

/** The photo can be read again, which a refusal only invites to once there is something new to say. */
export function MealPhotoOutcomeActions({
  flow,
  words,
  onNewPhoto,
}: OutcomeProps & { onNewPhoto: () => void }) {
  const refused = flow.phase === 'refused';
  // Decides which button is highlighted; both can be pressed either way. Blanks do not count as
  // words, while a note that went with the refused photo does, as the text begins with it.
  const retryFirst = !refused || words.text.trim() !== '';
  // Only after a refusal are the words passed on, just as they were typed; after a failure the
  // retry goes out without an argument.
  return (
    <View className="gap-2">
      <GlassPillButton
        testID="meal-retry"
        variant="activity"
        tone={retryFirst ? 'brand' : 'default'}
        label={t('app:nutrition.photo.retry')}
        onPress={() => (refused ? retryMealPhotoRead(words.text) : retryMealPhotoRead())}
      />
      <GlassPillButton
        testID="meal-new-photo"
        variant="activity"
        tone={retryFirst ? 'default' : 'brand'}
        label={t('app:nutrition.photo.newPhoto')}
        onPress={onNewPhoto}
      />
    </View>
  );
}
