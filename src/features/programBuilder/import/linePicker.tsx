/*
 * Lets the trainee search the candidates and choose the exercise that a line stands for, with the
 * line's own words kept above the search. A choice goes straight to onPick, and closing the picker
 * is up to the caller.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { candidateRows } from '@/domain/program/import/candidateRows';
import { t } from '@/session/i18n/t';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { Text } from '@/ui/kit/text/text';

interface LinePickerProps {
  /** The line as it was read. */
  rawName: string;
  candidates: readonly ProgramImportCandidate[];
  /**
   * Gets the index that the row carries, not its position in the filtered list, so searching
   * doesn't change what a row stands for.
   */
  onPick: (candidateIndex: number) => void;
}

/** Which exercise a line means. */
export function LinePicker({ rawName, candidates, onPick }: LinePickerProps) {
  // Lives as long as the picker is mounted, so the next line starts with an empty search.
  const [query, setQuery] = useState('');
  // Worked out anew on each keystroke. When nothing matches, a message takes the place of the
  // rows.
  const rows = candidateRows(candidates, query);
  return (
    <View className="gap-2">
      <Text className="text-muted-foreground">{rawName}</Text>
      <SheetInput
        testID="program-import-line-search"
        value={query}
        onChangeText={setQuery}
        placeholder={t('training:programImport.review.pickerSearch')}
        accessibilityLabel={t('training:programImport.review.pickerSearch')}
        autoCorrect={false}
      />
      {rows.length === 0 && (
        <Text className="py-4 text-center text-muted-foreground">
          {t('training:programImport.review.pickerEmpty')}
        </Text>
      )}
      {rows.map(({ index, nameHe, nameEn }) => (
        <ChoiceRow
          key={index}
          testID={`program-import-candidate-${index}`}
          surface="sheet"
          density="compact"
          className="min-h-14 py-2"
          label={nameHe}
          supportingCopy={nameEn}
          selected={false}
          onSelectedChange={() => onPick(index)}
        />
      ))}
    </View>
  );
}
