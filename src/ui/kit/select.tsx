import { Portal } from '@rn-primitives/portal';
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { createContext, type ReactNode, use, useId, useRef, useState } from 'react';
import { Pressable as PlatformPressable, ScrollView, View, type ViewInstance } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScopedTheme } from 'uniwind';
import { AnimatedView } from './animatedViews';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { Icon } from './icon';
import { Pressable } from './pressable';
import { type Frame, placeSelectList } from './selectPlacement';
import { Text, type TextProps } from './text';
import { TextScaleProvider, useTextScaleSurface } from './textScale';
import { useScheme } from './theme/useColors';
import { useWayOut } from './useWayOut';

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
  if (!select) throw new Error('The parts of a Select must be used inside it');
  return select;
}

const measure = (view: ViewInstance | null, take: (frame: Frame) => void) =>
  view?.measureInWindow((x, y, width, height) => take({ x, y, width, height }));

interface SelectProps {
  value: SelectOption | undefined;
  onValueChange: (option: SelectOption) => void;
  /** A trigger and a content. */
  children: ReactNode;
}

/** A choice from a list that opens over the screen. */
export function Select({ value, onValueChange, children }: SelectProps) {
  const [trigger, setTrigger] = useState<Frame | null>(null);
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
      onPress={() => measure(box.current, setTrigger)}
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

export function SelectContent({ portalHost, ...list }: SelectContentProps) {
  const select = useSelect();
  const scheme = useScheme();
  const surface = useTextScaleSurface();
  const name = useId();
  if (!select.trigger) return null;
  return (
    <Portal name={name} hostName={portalHost}>
      {/* What a portal draws has lost the contexts of its caller. */}
      <ScopedTheme theme={scheme}>
        <TextScaleProvider value={surface}>
          <SelectContext value={select}>
            <SelectList {...list} trigger={select.trigger} />
          </SelectContext>
        </TextScaleProvider>
      </ScopedTheme>
    </Portal>
  );
}

interface SelectListProps extends Omit<SelectContentProps, 'portalHost'> {
  trigger: Frame;
}

function SelectList({ children, direction = 'rtl', className, trigger }: SelectListProps) {
  const { setTrigger } = useSelect();
  const insets = useSafeAreaInsets();
  const overlay = useRef<ViewInstance>(null);
  const [ground, setGround] = useState<Frame | null>(null);
  const close = () => setTrigger(null);
  useWayOut(overlay, true, close);
  const { view } = CONTROL_DIRECTIONS[direction];
  return (
    <View
      ref={overlay}
      tabIndex={-1}
      className="absolute inset-0 z-50 web:outline-none"
      onLayout={() => measure(overlay.current, setGround)}
    >
      <PlatformPressable
        className="absolute inset-0 web:cursor-auto"
        accessible={false}
        tabIndex={-1}
        onPress={close}
      />
      {ground && (
        <AnimatedView
          {...view}
          role="radiogroup"
          entering={FadeIn.duration(120)}
          className={cn(
            'absolute overflow-hidden rounded-xl border border-border bg-card shadow-floating-pill',
            className,
          )}
          style={[view.style, placeSelectList(trigger, ground, insets, direction === 'rtl')]}
        >
          <ScrollView contentContainerClassName="p-1">{children}</ScrollView>
        </AnimatedView>
      )}
    </View>
  );
}

interface SelectItemProps extends SelectOption {
  direction?: Direction;
  className?: string;
  testID?: string;
}

export function SelectItem({ value, label, direction = 'rtl', className, testID }: SelectItemProps) {
  const select = useSelect();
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
