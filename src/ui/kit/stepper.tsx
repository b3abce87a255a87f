/*
 * Shows a number between a minus and a plus button and reports the value that a press leads to.
 * The value stays with the owner: a press calls onValueChange, and the figures change once a new
 * value is passed in. Stepper works out both next values and a figure size that fits the measured
 * row, and hands each side its own next value. If step sizes are offered, holding a button
 * measures the stepper and opens a menu at that place; a step or a choice closes it.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { DECORATIVE } from './decorative';
import { measureFrame } from './floatingList';
import { Icon } from './icon';
import type { Frame } from './listPlacement';
import { READ_OUT } from './readOut';
import { STEPPER_BOX, StepButton, type StepButtonProps } from './stepperButton';
import { StepperPlateMenu } from './stepperPlateMenu';
import { figuresWidth, stepsFrom } from './stepperRules';
import { AnimatedNumber } from './text/animatedNumber';
import { BidiText } from './text/bidiText';
import { Text } from './text/text';
import { useFontScale } from './text/textScale';
import { fontSizes } from './theme/tokens';

/**
 * Per size, the width of the icon on a button and the type of a step written in its place.
 */
const SIZES = {
  lg: { glyph: 26, stepType: 'text-lg' },
  compact: { glyph: 18, stepType: 'text-sm' },
};
/**
 * Taken without measuring the row, unlike the large figures.
 */
const COMPACT_FIGURES = { type: 'text-2xl', ...fontSizes['2xl'] };
/** The first that leaves the buttons their room is taken. */
const LARGE_FIGURES = [
  { type: 'text-6xl', ...fontSizes['6xl'] },
  { type: 'text-5xl', ...fontSizes['5xl'] },
];
/** A day's steps on a narrow phone. */
const TIGHT_FIGURES = { type: 'text-3xl', ...fontSizes['3xl'] };

export interface StepperProps {
  value: number;
  onValueChange: (value: number) => void;
  min?: number;
  max?: number;
  step?: number;
  /**
   * Its result is also what the width of the figures is reckoned from, and what is read out.
   */
  format?: (value: number) => string;
  size?: keyof typeof SIZES;
  shape?: StepButtonProps['shape'];
  /** "outline" makes plus look like minus. */
  incrementTone?: StepButtonProps['tone'];
  /** Under the value. */
  label?: string;
  /** The value as it is read out, where the label alone doesn't complete it. */
  spoken?: string;
  decrementAccessibilityLabel?: string;
  incrementAccessibilityLabel?: string;
  direction?: Direction;
  className?: string;
  /**
   * The buttons and the menu add "-decrement", "-increment" and "-ladder" to it; without it they
   * have none.
   */
  testID?: string;
  /** Writes the step on the buttons. */
  stepLabel?: (step: number) => string;
  /** Step sizes to choose from by holding a button, which then doesn't repeat. */
  stepOptions?: number[];
  /**
   * Without it the step sizes are not offered, even if there are options.
   */
  onStepOptionSelect?: (step: number) => void;
  stepOptionsTitle?: string;
}

/** Enters a number by small steps. Its owner holds the value. */
export function Stepper({
  value,
  onValueChange,
  min = 0,
  max = 99,
  step = 1,
  format = String,
  size = 'lg',
  shape,
  incrementTone = 'ink',
  label,
  spoken,
  decrementAccessibilityLabel,
  incrementAccessibilityLabel,
  direction = 'rtl',
  className,
  testID,
  stepLabel,
  stepOptions = [],
  onStepOptionSelect,
  stepOptionsTitle = '',
}: StepperProps) {
  const textScale = useFontScale();
  // Width of the row of buttons and figures, 0 until the first layout.
  const [rowWidth, setRowWidth] = useState(0);
  const box = useRef<ViewInstance>(null);
  /** Where the stepper stands while its step sizes are shown. */
  const [menuAnchor, setMenuAnchor] = useState<Frame | null>(null);
  const closeMenu = () => setMenuAnchor(null);

  // Read out together with the label, which is itself marked as decorative: "3" with the label
  // "sets" is heard as "3 sets". `spoken` replaces both.
  const text = format(value);
  // The values to go to, not the differences; null where there is no step left that way.
  const { down, up } = stepsFrom({ value, min, max, step });
  // Decides whether the buttons get a hold handler at all.
  const hasLadder = stepOptions.length > 0 && onStepOptionSelect !== undefined;

  const large = size === 'lg';
  // What the two buttons leave for the figures. Were a button 64 points wide, a row of 320 would
  // leave 192.
  const room = rowWidth - 2 * STEPPER_BOX.lg.side;
  // figuresWidth counts in units of the type size: a text 3 units wide would fit in 192 points up
  // to size 64. Before the row is measured everything fits, so the largest type is tried first.
  const fits = (type: { size: number }) => rowWidth === 0 || figuresWidth(text) * type.size <= room;
  // `find` goes from large to small, so the order of LARGE_FIGURES matters. The tight type is the
  // last resort and isn't checked against the room.
  const figures = large ? (LARGE_FIGURES.find(fits) ?? TIGHT_FIGURES) : COMPACT_FIGURES;
  // Large figures are large enough, and fill their room.
  const figuresScale = large ? 1 : textScale;

  // What both buttons have in common. Each side adds its sign, icon, next value, tone and labels.
  const shared = {
    size,
    shape,
    stepText: stepLabel?.(step),
    // Closes the menu first, so that it doesn't stay open over a value that has moved on.
    onStep(next: number) {
      closeMenu();
      onValueChange(next);
    },
    onHold: hasLadder ? () => measureFrame(box.current, setMenuAnchor) : undefined,
  };
  return (
    <View {...CONTROL_DIRECTIONS[direction].view} ref={box} testID={testID} className={className}>
      <View
        className={cn('flex-row items-center justify-between', !large && 'gap-2.5')}
        onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width)}
      >
        <StepperSide
          {...shared}
          sign="−"
          icon={MinusIcon}
          next={down}
          tone="outline"
          accessibilityLabel={decrementAccessibilityLabel}
          testID={testID && `${testID}-decrement`}
        />
        {/* A point lower, figures stand centred between the buttons. */}
        <View {...READ_OUT} className={cn('top-px items-center justify-center', !large && 'min-w-7.5')}>
          <AnimatedNumber
            value={value}
            format={format}
            className={cn('font-sans-bold text-foreground', figures.type)}
            lineHeight={figures.lineHeight * figuresScale}
            maxFontSizeMultiplier={figuresScale}
            accessibilityLabel={spoken ?? (label ? `${text} ${label}` : text)}
          />
        </View>
        <StepperSide
          {...shared}
          sign="+"
          icon={PlusIcon}
          next={up}
          tone={incrementTone}
          accessibilityLabel={incrementAccessibilityLabel}
          testID={testID && `${testID}-increment`}
        />
      </View>
      {label !== undefined && (
        <Text {...DECORATIVE} numberOfLines={1} className="mt-0.5 text-center text-muted-foreground text-sm">
          {label}
        </Text>
      )}
      {menuAnchor && (
        <StepperPlateMenu
          anchor={menuAnchor}
          onClose={closeMenu}
          options={stepOptions}
          selected={step}
          title={stepOptionsTitle}
          format={(option) => `+${stepLabel?.(option) ?? option}`}
          onSelect={(option) => {
            // The menu closes without waiting for the owner. The choice takes effect only when the
            // owner passes it back as `step`, which also marks it as selected the next time.
            closeMenu();
            onStepOptionSelect?.(option);
          }}
          testID={testID && `${testID}-ladder`}
        />
      )}
    </View>
  );
}

/**
 * The omitted props are made here: `next` settles both whether the button is disabled and what a
 * press does.
 */
interface StepperSideProps extends Omit<StepButtonProps, 'onPress' | 'disabled' | 'children'> {
  sign: string;
  icon: Glyph;
  /** The step's size in words, in place of the icon. */
  stepText: string | undefined;
  /** The value that a step leads to; null at the bound. */
  next: number | null;
  /**
   * Called with the value to go to, and never with null.
   */
  onStep: (next: number) => void;
}

/**
 * One button, with either the step in words after its sign or the icon. The dots that hint at a
 * hold come only with the words.
 */
function StepperSide({ sign, icon, stepText, next, onStep, onHold, size, tone, ...rest }: StepperSideProps) {
  // Compared with null, since 0 is a value that a step may well lead to.
  const disabled = next === null;
  return (
    <StepButton
      {...rest}
      size={size}
      tone={tone}
      disabled={disabled}
      onPress={() => next !== null && onStep(next)}
      onHold={onHold}
    >
      {stepText === undefined ? (
        <Icon as={icon} weight="bold" size={SIZES[size].glyph} />
      ) : (
        <View className="items-center gap-1">
          <BidiText
            maxFontSizeMultiplier={1}
            className={cn('font-sans-bold', SIZES[size].stepType)}
          >{`${sign}${stepText}`}</BidiText>
          {onHold && <Grip className={disabled ? 'bg-muted-foreground opacity-25' : GRIP_TONES[tone]} />}
        </View>
      )}
    </StepButton>
  );
}

/**
 * Dots in the colour of the button's content, by tone. A disabled button uses a muted colour of
 * its own instead.
 */
const GRIP_TONES = { ink: 'bg-primary-foreground opacity-45', outline: 'bg-foreground opacity-45' };

/** Three dots: there is more behind a hold. */
const Grip = ({ className }: { className: string }) => (
  <View className="flex-row gap-0.5">
    {['first', 'second', 'third'].map((dot) => (
      <View key={dot} className={cn('size-1 rounded-full', className)} />
    ))}
  </View>
);
