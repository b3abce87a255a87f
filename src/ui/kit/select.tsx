/*
 * Lets the user pick one option from a list that floats over the screen, while the caller holds
 * the chosen option. `Select` keeps one piece of state, the measured frame of the trigger, and
 * shares it through context: a frame means the list is open, null that it is closed. A press on
 * the trigger measures its box to set the frame, the content then mounts with that frame as its
 * anchor, and a press on an item clears the frame and passes its option to the caller. The parts
 * read this context, so they must be rendered inside a `Select`.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { createContext, type ReactNode, use, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { FloatingList, measureFrame } from './floatingList';
import { Icon } from './icon';
import type { Frame } from './listPlacement';
import { Pressable } from './press/pressable';
import { Text, type TextProps } from './text/text';

/**
 * The label travels with the value because the trigger shows it while the list is closed, when no
 * items are mounted to look it up in.
 */
export interface SelectOption {
  value: string;
  label: string;
}

interface SelectState {
  value: SelectOption | undefined;
  choose: (option: SelectOption) => void;
  /** Where the trigger stands while the list is open. */
  trigger: Frame | null;
  setTrigger: (trigger: Frame | null) => void;
}

const SelectContext = createContext<SelectState | null>(null);

function useSelect(): SelectState {
  const select = use(SelectContext);
  // Null is the context's default, so a part outside a `Select` fails here at once, not later on a
  // missing field.
  if (!select) throw new Error('The parts of a Select must be used inside it');
  return select;
}

interface SelectProps {
  value: SelectOption | undefined;
  onValueChange: (option: SelectOption) => void;
  /** A trigger and a content. */
  children: ReactNode;
}

/** A choice from a list that opens over the screen. */
export function Select({ value, onValueChange, children }: SelectProps) {
  const [trigger, setTrigger] = useState<Frame | null>(null);
  // The list closes on every choice, even of the option already chosen or one the caller doesn't
  // take over. The shown value changes only when the caller passes a new `value`.
  const choose = (option: SelectOption) => {
    setTrigger(null);
    onValueChange(option);
  };
  return <SelectContext value={{ value, choose, trigger, setTrigger }}>{children}</SelectContext>;
}

/** The chosen option's label, in the trigger. */
export function SelectValue({ placeholder, className, ...rest }: TextProps & { placeholder: string }) {
  const { value } = useSelect();
  return (
    <Text {...rest} numberOfLines={1} className={cn('text-sm', !value && 'text-muted-foreground', className)}>
      {value?.label ?? placeholder}
    </Text>
  );
}

interface SelectTriggerProps {
  children: ReactNode;
  direction?: Direction;
  disabled?: boolean;
  /**
   * Read together with the choice: "יחידה" with "גרם" chosen becomes "יחידה, גרם". With nothing
   * chosen it is read alone, without the placeholder.
   */
  accessibilityLabel?: string;
  className?: string;
  testID?: string;
}

export function SelectTrigger({
  children,
  direction = 'rtl',
  disabled = false,
  accessibilityLabel,
  className,
  testID,
}: SelectTriggerProps) {
  const { value, trigger, setTrigger } = useSelect();
  // The press handler needs the native view to measure it. Measuring at each press gives the list
  // the trigger's place at that moment, even after scrolling.
  const box = useRef<ViewInstance>(null);
  return (
    <Pressable
      {...CONTROL_DIRECTIONS[direction].view}
      ref={box}
      testID={testID}
      role="combobox"
      aria-expanded={trigger !== null}
      aria-label={accessibilityLabel && value ? `${accessibilityLabel}, ${value.label}` : accessibilityLabel}
      disabled={disabled}
      onPress={() => measureFrame(box.current, setTrigger)}
      className={cn(
        'min-h-11 flex-row items-center justify-between gap-2 rounded-xl border border-input bg-background px-3 py-2',
        disabled ? 'opacity-50' : 'active:opacity-70',
        className,
      )}
    >
      <View className="min-w-0 flex-1">{children}</View>
      <Icon as={CaretDownIcon} className="text-muted-foreground" />
    </Pressable>
  );
}

interface SelectContentProps {
  /** The items. */
  children: ReactNode;
  direction?: Direction;
  /** Where the list opens, instead of over the whole app. */
  portalHost?: string;
  className?: string;
}

export function SelectContent({ children, ...list }: SelectContentProps) {
  // Read here, on the caller's side, so that it can be provided again around the items; without
  // that, `useSelect` in an item would throw.
  const select = useSelect();
  if (!select.trigger) return null;
  return (
    <FloatingList {...list} anchor={select.trigger} onClose={() => select.setTrigger(null)}>
      {/* The list is drawn elsewhere, out of this context. */}
      <SelectContext value={select}>
        <View className="p-1">{children}</View>
      </SelectContext>
    </FloatingList>
  );
}

interface SelectItemProps extends SelectOption {
  direction?: Direction;
  className?: string;
  testID?: string;
}

export function SelectItem({ value, label, direction = 'rtl', className, testID }: SelectItemProps) {
  const select = useSelect();
  // Compared by `value`, not by object, so an option the caller built anew still shows its check
  // mark.
  const chosen = select.value?.value === value;
  const { view, textStyle, startClassName } = CONTROL_DIRECTIONS[direction];
  return (
    <Pressable
      {...view}
      testID={testID}
      role="radio"
      aria-checked={chosen}
      aria-label={label}
      onPress={() => select.choose({ value, label })}
      className={cn('min-h-11 flex-row items-center gap-2 rounded-lg px-3 py-2 active:bg-muted', className)}
    >
      <Text className={cn('min-w-0 flex-1 text-sm', startClassName)} style={textStyle}>
        {label}
      </Text>
      <View className="size-5 items-center justify-center">
        {chosen && <Icon as={CheckIcon} weight="bold" className="text-brand" />}
      </View>
    </Pressable>
  );
}
