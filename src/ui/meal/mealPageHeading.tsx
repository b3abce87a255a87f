/*
 * Shows a meal's name and time and lets the name be typed over in place. If it can be edited, an
 * invisible copy of the title is measured, and its height sizes a box in which title and text
 * field fade into each other. The owner holds the state: a press on the title only asks for
 * renaming, and each change goes out through the name callback and comes back as the new name.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { TextInput, type TextInputInstance, type TextInstance, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MEAL_NAME_MAX_CHARS } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { RTL_ATTRIBUTE, RTL_TEXT_STYLE } from '@/ui/kit/direction';
import { HEADER_TITLE_ONLY_MAX_FONT_SCALE } from '@/ui/kit/headerMetrics';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE, capFontScale, usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';

const FIELD_HEIGHT = 44;
const FADE_MS = 140;

interface MealPageHeadingProps {
  title: string;
  /** When the meal was eaten. */
  time?: string;
  /** What the trainee typed in place of the title. */
  name?: string | null;
  /** Given, the title can be typed over. */
  onName?: (name: string) => void;
  /**
   * Matters only together with `onName`, since otherwise there is no field to show.
   */
  renaming?: boolean;
  /**
   * Given, the title becomes pressable. The press changes nothing here; the owner answers by
   * setting `renaming`.
   */
  onRename?: () => void;
  trailing?: ReactNode;
}

/** The name of a meal at the head of its page. */
export function MealPageHeading({
  title,
  time,
  name,
  onName,
  renaming = false,
  onRename,
  trailing,
}: MealPageHeadingProps) {
  const stacked = usesAccessibilityLayout(useFontScale());
  // The room kept for the field grows with the text: a capped scale of 1.2 gives 52.8 points.
  const fieldHeight = FIELD_HEIGHT * capFontScale(useFontScale(), 'dense');
  // Taken from the invisible copy, since the shown title lies absolutely in the box and can't size
  // it. While renaming, the larger of field and title counts: a title of 64 points keeps the box
  // at 64 over a field of 44, so what follows doesn't jump. In the stacked layout only the field
  // counts then.
  const [titleHeight, setTitleHeight] = useState(0);
  // Only null or undefined falls back to the title. An empty name stays empty, so the field can be
  // cleared without the title springing back into it.
  const shown = name ?? title;
  // Sits on the pressable if there is one and on the text otherwise, so the reading place is the
  // element that can be acted on.
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading);
  // Used twice when the name can be edited, once to measure and once to show, so both copies break
  // their lines alike.
  const text = (
    <Text
      ref={onRename ? undefined : heading}
      variant="title"
      numberOfLines={onName && !stacked ? 2 : undefined}
      maxFontSizeMultiplier={HEADER_TITLE_ONLY_MAX_FONT_SCALE}
      className="font-sans-bold"
    >
      {shown}
    </Text>
  );
  const pressable = onRename ? (
    <Pressable
      ref={heading}
      testID="meal-rename"
      accessibilityHint={t('common:actions.edit')}
      onPress={onRename}
    >
      {text}
    </Pressable>
  ) : (
    text
  );
  return (
    <View className="flex-row items-start gap-3">
      <View className="min-w-0 flex-1 gap-0.5">
        {onName ? (
          <>
            <View
              {...DECORATIVE}
              className="pointer-events-none absolute inset-x-0 opacity-0"
              onLayout={({ nativeEvent }) => setTitleHeight(nativeEvent.layout.height)}
            >
              {text}
            </View>
            <CrossFade
              showSecond={renaming}
              height={renaming ? Math.max(fieldHeight, stacked ? 0 : titleHeight) : titleHeight}
            >
              {pressable}
              <NameField value={shown} onName={onName} focused={renaming} />
            </CrossFade>
          </>
        ) : (
          pressable
        )}
        {time && (
          <Text
            className="text-muted-foreground text-xs"
            maxFontSizeMultiplier={HEADER_TITLE_ONLY_MAX_FONT_SCALE}
          >
            {time}
          </Text>
        )}
      </View>
      {trailing && <View className="shrink-0">{trailing}</View>}
    </View>
  );
}

interface NameFieldProps {
  value: string;
  onName: (name: string) => void;
  focused: boolean;
}

/**
 * Stays mounted behind the title while it isn't shown, so mounting can't bring the focus; the
 * effect asks for it when `focused` turns true.
 */
function NameField({ value, onName, focused }: NameFieldProps) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => {
    if (focused) field.current?.focus();
  }, [focused]);
  return (
    <TextInput
      {...RTL_ATTRIBUTE}
      ref={field}
      testID="meal-name"
      value={value}
      onChangeText={onName}
      maxLength={MEAL_NAME_MAX_CHARS}
      aria-label={t('app:loggedMeal.nameLabel')}
      placeholder={t('app:loggedMeal.namePlaceholder')}
      placeholderTextColorClassName="accent-placeholder"
      maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
      className="h-11 rounded-xl bg-muted px-3 text-right font-sans-bold text-foreground text-xl web:outline-none"
      style={RTL_TEXT_STYLE}
    />
  );
}

interface CrossFadeProps {
  /**
   * The order counts: the first shows while `showSecond` is false, and the second is drawn on top.
   */
  children: [ReactNode, ReactNode];
  /**
   * Both children are placed absolutely and give the box no height of their own.
   */
  height: number;
  showSecond: boolean;
}

/** Two things in one place, of which one shows. */
function CrossFade({ children: [first, second], height, showSecond }: CrossFadeProps) {
  const still = useReducedMotionPref();
  // Starts at the end that is to show, so nothing fades on mounting.
  const progress = useSharedValue(showSecond ? 1 : 0);
  useEffect(() => {
    // With reduced motion the duration is 0 and the two change places at once.
    progress.set(withTiming(showSecond ? 1 : 0, { duration: still ? 0 : FADE_MS }));
  }, [progress, showSecond, still]);
  // The two opacities add up to 1 throughout: at a progress of 0.25 the first has 0.75 and the
  // second 0.25.
  const firstStyle = useAnimatedStyle(() => ({ opacity: 1 - progress.get() }));
  const secondStyle = useAnimatedStyle(() => ({ opacity: progress.get() }));
  // Opacity doesn't stop touches. Without "none" the invisible field, lying on top, would catch
  // the press meant for the title. The switch comes at once, not at the end of the fade.
  const touches = (shown: boolean) => ({ pointerEvents: shown ? ('auto' as const) : ('none' as const) });
  return (
    <View style={{ height }}>
      <AnimatedView
        {...(showSecond ? DECORATIVE : {})}
        className="absolute inset-0 justify-center"
        style={[firstStyle, touches(!showSecond)]}
      >
        {first}
      </AnimatedView>
      <AnimatedView
        {...(showSecond ? {} : DECORATIVE)}
        className="absolute inset-0 justify-center"
        style={[secondStyle, touches(showSecond)]}
      >
        {second}
      </AnimatedView>
    </View>
  );
}
