/*
 * Draws the search field of the picker, with the number of finds and a clearing button once
 * something is typed. The text belongs to the caller: typing and clearing both go out through
 * `onChange`, and the field changes when `value` comes back.
 */
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { Text } from '@/ui/kit/text/text';

interface ExercisePickSearchFieldProps {
  value: string;
  onChange: (text: string) => void;
  /** How many exercises were found. */
  matched: number;
}

/**
 * Spaces alone count as nothing typed: they stay in the field, but neither number nor button
 * appears. The number can trail the letters for a moment, because the drawer counts what its
 * deferred query finds.
 */
export const ExercisePickSearchField = ({ value, onChange, matched }: ExercisePickSearchFieldProps) => (
  <View className="h-12 flex-row items-center gap-2 rounded-2xl border-emphasis border-brand bg-card px-4">
    <Icon as={MagnifyingGlassIcon} preset="compact" weight="bold" className="text-muted-foreground" />
    <SheetInput
      value={value}
      onChangeText={onChange}
      placeholder={t('training:programImport.review.pickerSearch')}
      accessibilityLabel={t('training:programImport.review.pickerSearch')}
      autoCorrect={false}
      returnKeyType="search"
      className="h-full min-w-0 flex-1 border-0 bg-transparent px-0"
    />
    {value.trim() !== '' && (
      <>
        <Text testID="program-builder-pick-match-count" className="text-muted-foreground text-sm">
          {matched}
        </Text>
        <Pressable
          testID="program-builder-pick-clear-field"
          role="button"
          aria-label={t('common:actions.clearSearch')}
          hitSlop={8}
          onPress={() => onChange('')}
          className="size-7 items-center justify-center rounded-full bg-muted"
        >
          <Icon as={XIcon} size={12} weight="bold" />
        </Pressable>
      </>
    )}
  </View>
);
