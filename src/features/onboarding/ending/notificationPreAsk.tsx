/*
 * Draws the page that asks the trainee to allow notifications, as a body and a footer that are
 * exported separately. The body previews a lock screen on which sample notifications arrive one
 * after another; the footer offers to allow them or to leave it for later. Neither part touches
 * the permission: the footer chooses its wording by the blocked flag and hands the presses to its
 * callbacks.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FadeIn, FadeInUp, ReduceMotion } from 'react-native-reanimated';
import { formatTraineeDayDate, localDateOf } from '@/session/days/dates';
import { dd } from '@/session/format';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { StepHeading } from '@/ui/flow/stepHeading';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Button } from '@/ui/kit/press/button';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * The order is that of the screen, from the top, and also that of arrival. Each body doubles as a
 * React key, so no two may read the same.
 */
const SAMPLES = [
  { when: t('app:profile.journeyNow'), body: t('onboarding:notificationPreAsk.samples.rest.body') },
  {
    when: t('onboarding:notificationPreAsk.samples.meal.when'),
    body: t('onboarding:notificationPreAsk.samples.meal.body'),
  },
  {
    when: t('pages:progress.records.yesterday'),
    body: t('onboarding:notificationPreAsk.samples.plan.body'),
  },
];

const FIRST_MS = 250;
const EACH_MS = 220;
/**
 * The wait grows with the place: 250 ms for the first sample, 250 + 220 = 470 for the second and
 * 690 for the third.
 */
const arrival = (place: number) =>
  FadeInUp.delay(FIRST_MS + EACH_MS * place)
    .springify()
    .damping(20)
    .stiffness(140)
    .mass(0.9);
/**
 * Used just when less motion is wanted, where Reanimated could otherwise skip the fade as well;
 * Never keeps it running.
 */
const STILL_ARRIVAL = FadeIn.duration(120).reduceMotion(ReduceMotion.Never);

export const NotificationPreAskBody = () => (
  <View className="gap-6">
    <StepHeading title={t('onboarding:notificationPreAsk.title')} />
    <LockScreen />
    <Text className="text-lg text-muted-foreground leading-relaxed">
      {t('onboarding:notificationPreAsk.line')}
    </Text>
  </View>
);

/** What the trainee would see there. The clock shows the moment at which the page opened. */
function LockScreen() {
  // With reduced motion the samples fade in together within 120 ms, without the staggered waits or
  // the spring.
  const still = useReducedMotionPref();
  // One instant feeds both the date and the clock, so the two cannot fall on different sides of
  // midnight. The function form creates it on mount only, and later renders keep it.
  const [now] = useState(() => new Date());
  // The scene is one image with one label to a screen reader, so the sample texts are not read as
  // if they were real notifications.
  return (
    <View
      accessible
      role="img"
      aria-label={t('onboarding:notificationPreAsk.previewLabel')}
      className="overflow-hidden rounded-3xl bg-media-chrome px-3.5 pt-7 pb-4"
    >
      <BlurImage source="onboarding-a16-handoff-plane-dark.webp" className="absolute inset-0 opacity-60" />
      <View className="absolute inset-0 bg-media-chrome/30" />
      <Text className="text-center text-media-chrome-foreground/80 text-sm">
        {formatTraineeDayDate(localDateOf(now))}
      </Text>
      <BidiText className="text-center text-lock-clock text-media-chrome-foreground">
        {`${now.getHours()}:${dd(now.getMinutes())}`}
      </BidiText>
      <View className="mt-5 gap-2">
        {SAMPLES.map((sample, place) => (
          <AnimatedView key={sample.body} entering={still ? STILL_ARRIVAL : arrival(place)}>
            <SampleNotification {...sample} />
          </AnimatedView>
        ))}
      </View>
    </View>
  );
}

/**
 * The props are typed from SAMPLES, whose entries are spread into it, so a field added there needs
 * no second declaration here.
 */
const SampleNotification = ({ when, body }: (typeof SAMPLES)[number]) => (
  <View className="flex-row items-center gap-2.5 rounded-2xl bg-card/85 p-2.5">
    <BlurImage
      source="today-umo-hero.webp"
      contentPosition={{ left: '25%', top: '15%' }}
      className="size-9 rounded-icon"
    />
    <View className="min-w-0 flex-1">
      <View className="flex-row items-center justify-between gap-2">
        <Text className="font-sans-semibold text-sm">{t('app:settings.brandInitial')}</Text>
        <Text className="text-muted-foreground text-xs">{when}</Text>
      </View>
      <Text className="text-sm">{body}</Text>
    </View>
  </View>
);

interface NotificationPreAskFooterProps {
  /** Only the system's settings can allow them now. */
  blocked: boolean;
  /**
   * Holds both ways at once: the allow button shows it as busy, and the later button is disabled.
   */
  busy: boolean;
  /**
   * Called in both cases. In useNotificationPreAsk the answer to a blocked permission is to open
   * the settings instead of asking.
   */
  onAllow: () => void;
  onLater: () => void;
}

export const NotificationPreAskFooter = ({
  blocked,
  busy,
  onAllow,
  onLater,
}: NotificationPreAskFooterProps) => (
  <>
    <FlowAction
      testID="pre-ask-allow"
      tone="ink"
      label={blocked ? t('app:notifications.blockedConfirm') : t('app:notifications.askableConfirm')}
      busy={busy}
      onPress={onAllow}
    />
    <View className="items-center">
      <Button testID="pre-ask-later" variant="muted" size="text" disabled={busy} onPress={onLater}>
        {t('onboarding:notificationPreAsk.later')}
      </Button>
    </View>
  </>
);
