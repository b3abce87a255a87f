/*
 * Draws the docked text row in which a meal is told, with a camera button beside it when photos
 * are allowed. The text belongs to the parent, while the row reports whether somebody is writing.
 * That one flag shows the hint over an empty row, folds the camera away and, after a short wait,
 * tells the parent that writing has begun. The whole dock rides on the keyboard's lift.
 */
import { useRouter } from 'expo-router';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { type Ref, useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { MEAL_CORRECTION_MAX_CHARS } from '@/contracts/nutrition/limits';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import { t } from '@/session/i18n/t';
import { useFloatingSessionClearance, useTabBarFoot } from '@/ui/chrome/clearance';
import { DockGround } from '@/ui/chrome/dockGround';
import { TAB_BAR_GAP } from '@/ui/chrome/pillMetrics';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { useKeyboardClock } from '@/ui/chrome/useKeyboardClock';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { COMPOSER_BOX_HEIGHT, COMPOSER_CONTROL_SIZE } from '@/ui/composer/composerMetrics';
import { type ComposerHandle, ComposerRow } from '@/ui/composer/composerRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { PASS_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { useComposerSeat } from './useComposerSeat';

/** The room that a page keeps free for it. */
export const MEAL_COMPOSER_BLOCK = COMPOSER_BOX_HEIGHT + TAB_BAR_GAP;

const KEYBOARD_RISE_MS = 300;

interface MealComposerProps {
  /**
   * Lets the parent focus the row or blur it from outside.
   */
  ref?: Ref<ComposerHandle>;
  /**
   * The row is controlled: what is typed goes out through `type` and shows once it comes back
   * here.
   */
  sentence: string;
  type: (sentence: string) => void;
  canSend: boolean;
  send: () => void;
  /** A meal of another day, or during a safety hold, can be told, but not photographed. */
  hasCamera: boolean;
  /** Somebody writes, and the keyboard is up. */
  onBegun: () => void;
}

/** What somebody ate, in their own words or as a photo, at the foot of the day. */
export function MealComposer({ ref, sentence, type, canSend, send, hasCamera, onBegun }: MealComposerProps) {
  // Set by the row through `onWriting`.
  const [writing, setWriting] = useState(false);
  // Reads the newest `onBegun` when the timer fires. As a plain dependency, a parent that passes
  // an inline function would restart the wait at each render.
  const begun = useEffectEvent(onBegun);
  useEffect(() => {
    if (!writing) return;
    // Waits 300 ms, so that the parent scrolls against the raised keyboard and not against one
    // still moving. If writing stops sooner, the cleanup cancels the call.
    const timer = setTimeout(() => begun(), KEYBOARD_RISE_MS);
    return () => clearTimeout(timer);
  }, [writing]);

  const { height } = useWindowDimensions();
  // Used twice: as the padding under the row, and, less one gap, as the distance handed to the
  // keyboard lift. Both have to change together, or the space between row and keyboard changes
  // too.
  const bottom = useTabBarFoot() + useStableBottomInset();
  // Fades out with the keyboard's progress. With pills of 60, the margin gains 60 at progress 0,
  // 30 at 0.5 and nothing at 1.
  const pills = useFloatingSessionClearance();
  const { lift, progress } = useKeyboardLift(bottom - TAB_BAR_GAP);
  // Live pills stand under it, but not between it and the keyboard.
  const raised = useAnimatedStyle(() => ({ marginBottom: lift.get() + pills * (1 - progress.get()) }));
  return (
    <AnimatedView {...PASSING_TOUCHES} style={raised}>
      <DockGround surface="card" below={height} />
      <View
        className="gap-1.5 px-5"
        style={[PASS_TOUCHES, { paddingTop: TAB_BAR_GAP, paddingBottom: bottom }]}
      >
        {writing && sentence === '' && (
          <Panel radius={10} className="self-center" surfaceClassName="bg-card/85 px-3 py-0.5">
            <Text numberOfLines={1} className="text-muted-foreground text-xs">
              {t('app:nutrition.ideas.hint')}
            </Text>
          </Panel>
        )}
        <ComposerRow
          ref={ref}
          holdsPage
          testID="meal-composer"
          accessibilityLabel={t('app:nutrition.text.composerLabel')}
          placeholder={t('app:nutrition.text.composerPlaceholder')}
          sendLabel={t('app:nutrition.capture.sendShots')}
          maxLength={MEAL_CORRECTION_MAX_CHARS}
          value={sentence}
          onChangeText={type}
          canSend={canSend}
          onSend={send}
          onWriting={setWriting}
          leading={hasCamera && <CameraSeat hidden={writing} />}
        />
      </View>
    </AnimatedView>
  );
}

/** The camera makes room while somebody writes. */
function CameraSeat({ hidden }: { hidden: boolean }) {
  const router = useRouter();
  // Both durations are shorter than the 300 ms before `onBegun`, so the row has its new width by
  // the time the page scrolls.
  const clock = useKeyboardClock(hidden, { openMs: 220, closeMs: 230 });
  // The seat gets the reverse of the clock: a clock at 0.25 gives 0.75.
  const { seat, glyph } = useComposerSeat(useDerivedValue(() => 1 - clock.get()));
  // The button stays mounted while hidden, so that it can animate both ways. That is why touches
  // and accessibility have to be switched off by hand.
  return (
    <AnimatedView
      {...(hidden && DECORATIVE)}
      className={hidden ? 'pointer-events-none' : undefined}
      style={seat}
    >
      <AnimatedView style={glyph}>
        <Panel radius={COMPOSER_CONTROL_SIZE / 2} className="self-start" surfaceClassName="bg-card/85">
          <GlassIconButton
            size={COMPOSER_CONTROL_SIZE}
            accessibilityLabel={t('app:nutrition.capture.photographMeal')}
            fallbackIcon={<Icon as={CameraIcon} size={22} />}
            onPress={() => router.push(MEAL_CAMERA_HREF)}
          />
        </Panel>
      </AnimatedView>
    </AnimatedView>
  );
}
