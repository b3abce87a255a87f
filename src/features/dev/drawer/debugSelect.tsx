import { View } from 'react-native';
import { Select, SelectContent, SelectItem, SelectTrigger } from '@/ui/kit/select';
import { Text } from '@/ui/kit/text/text';

/** Inside the drawer's sheet, so that lists open over it. */
export const DEBUG_PORTAL_HOST = 'debug-drawer';

type DebugSelectOption =
  { key: string; label: string } | { label: string; options: readonly DebugSelectOption[] };

const leavesOf = (options: readonly DebugSelectOption[]): { key: string; label: string }[] =>
  options.flatMap((option) => ('options' in option ? leavesOf(option.options) : option));

interface DebugSelectProps {
  testID: string;
  /** What the list is for; it stays on the button. */
  placeholder: string;
  options: readonly DebugSelectOption[];
  value?: string;
  onSelect: (key: string) => void;
}

/** A list of many small choices in the room of one button. */
export function DebugSelect({ testID, placeholder, options, value, onSelect }: DebugSelectProps) {
  const leaves = leavesOf(options);
  const chosen = leaves.find(({ key }) => key === value);
  return (
    <View className="min-w-0 flex-1">
      <Select
        value={chosen && { value: chosen.key, label: chosen.label }}
        onValueChange={(option) => onSelect(option.value)}
      >
        <SelectTrigger testID={testID} accessibilityLabel={placeholder}>
          <Text numberOfLines={1} className="font-sans-semibold text-sm">
            {placeholder}
          </Text>
        </SelectTrigger>
        <SelectContent portalHost={DEBUG_PORTAL_HOST}>
          {leaves.map(({ key, label }) => (
            <SelectItem key={key} testID={`${testID}-${key}`} value={key} label={label} />
          ))}
        </SelectContent>
      </Select>
    </View>
  );
}
