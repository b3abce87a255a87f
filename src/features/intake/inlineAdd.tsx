/*
 * Shows a row with a plus that gives way to a text input when pressed, and reports the text once
 * the input loses focus. A single state drives both looks: null means the row, and any string,
 * even an empty one, means the field. A press sets it to an empty string, typing replaces it, and
 * the blur sets it back to null.
 */
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useState } from 'react';
import { View } from 'react-native';
import { CUSTOM_FOOD_MAX_LENGTH } from '@/domain/intake/intakeAnswers';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Input } from '@/ui/kit/input';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { fontSizes } from '@/ui/kit/theme/tokens';

/**
 * The row and the field take the same box, so the height holds when one replaces the other. The
 * type picks the input's font size, the label class the row's.
 */
const SIZES = {
  cell: { box: 'h-12', type: 'food-cell', label: 'text-food-cell' },
  row: { box: 'min-h-12', type: 'base', label: 'text-base' },
} as const;

interface InlineAddProps {
  label: string;
  placeholder: string;
  /** Hears of every entry that isn't blank. */
  onAdd: (text: string) => void;
  size: keyof typeof SIZES;
  testIDPrefix: string;
}

/** A plus that turns into a field in its place. */
export function InlineAdd({ label, placeholder, onAdd, size, testIDPrefix }: InlineAddProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const { box, type, label: labelClassName } = SIZES[size];

  // The return key takes the focus away too, so this one place hears of every end.
  function finish() {
    // Spaces at the ends are dropped, and an entry of spaces alone becomes an empty string, which
    // is not reported.
    const entry = typed?.trim();
    // Comes before the check, so that a blank entry closes the field too.
    setTyped(null);
    if (entry) onAdd(entry);
  }

  // Has to compare with null: a plain truth test would keep the field shut right after the press,
  // when the text is still empty.
  if (typed !== null) {
    return (
      <View className={cn('justify-center px-4', box)}>
        <Input
          autoFocus
          testID={`${testIDPrefix}-add-input`}
          accessibilityLabel={label}
          placeholder={placeholder}
          maxLength={CUSTOM_FOOD_MAX_LENGTH}
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
          value={typed}
          onChangeText={setTyped}
          onBlur={finish}
          className="h-full rounded-none border-0 bg-transparent px-0"
          style={{ fontSize: fontSizes[type].size }}
        />
      </View>
    );
  }
  return (
    <PressRow
      testID={`${testIDPrefix}-add`}
      accessibilityLabel={label}
      className={cn('flex-row items-center gap-2.5 px-4', box)}
      onPress={() => setTyped('')}
    >
      <Icon as={PlusIcon} preset="compact" weight="bold" className="text-brand" />
      <Text numberOfLines={1} className={cn('min-w-0 flex-1 font-sans-semibold text-brand', labelClassName)}>
        {label}
      </Text>
    </PressRow>
  );
}
