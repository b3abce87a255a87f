/*
 * Offers the ways to bring a programme in, one row for each entry of SOURCES, and hands the picked
 * one to onPick. The component keeps no state of its own: the parent owns both the text and the
 * notice. A text that is a string, even an empty one, opens the writing field and marks the text
 * row as selected, while null hides the field.
 */
import { ImageIcon } from 'phosphor-react-native/src/icons/Image';
import { NotePencilIcon } from 'phosphor-react-native/src/icons/NotePencil';
import { TextAlignRightIcon } from 'phosphor-react-native/src/icons/TextAlignRight';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { Text } from '@/ui/kit/text/text';

/**
 * The order here is the order on screen. Each source also becomes part of a testID and of two
 * translation keys, the name itself and the name with Note after it, so a new entry needs both
 * texts.
 */
const SOURCES = [
  { source: 'photo', icon: ImageIcon },
  { source: 'text', icon: TextAlignRightIcon },
  { source: 'manual', icon: NotePencilIcon },
] as const;

export type ProgramSource = (typeof SOURCES)[number]['source'];

interface SourceStepProps {
  onPick: (source: ProgramSource) => void;
  /** The text while it is being written; null before. */
  text: string | null;
  /**
   * Gets the whole new text at each change; the field shows it only once the parent passes it back
   * as text.
   */
  onTextChange: (text: string) => void;
  notice: string | null;
}

/** Where the programme is written down. */
export const SourceStep = ({ onPick, text, onTextChange, notice }: SourceStepProps) => (
  <View className="gap-3">
    <Text className="font-sans-semibold text-body-strong">{t('training:programImport.source.title')}</Text>
    {SOURCES.map(({ source, icon }) => (
      <ChoiceRow
        key={source}
        testID={`program-import-source-${source}`}
        surface="sheet"
        icon={icon}
        label={t(`training:programImport.source.${source}`)}
        supportingCopy={t(`training:programImport.source.${source}Note`)}
        selected={source === 'text' && text !== null}
        onSelectedChange={() => onPick(source)}
      />
    ))}
    {text !== null && (
      <SheetInput
        testID="program-import-text"
        multiline
        autoFocus={text === ''}
        value={text}
        onChangeText={onTextChange}
        placeholder={t('training:programImport.source.textPlaceholder')}
        accessibilityLabel={t('training:programImport.source.text')}
        className="min-h-40"
      />
    )}
    {notice && (
      <Text role="alert" className="text-destructive text-sm">
        {notice}
      </Text>
    )}
  </View>
);
