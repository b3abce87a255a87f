/*
 * Shows one of the coach's signals as an offer card, with an icon, words and buttons that suit its
 * kind. The words come from coachSignalCopy, while the status and the answers to the buttons come
 * from the offer, so the card keeps no state. A signal that can be acted on gets a pair of buttons
 * to decline or confirm; others get a single one to acknowledge. For a return from a break,
 * useReturnTalk may add a way into the chat.
 */
import { useRouter } from 'expo-router';
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { CalendarCheckIcon } from 'phosphor-react-native/src/icons/CalendarCheck';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { GaugeIcon } from 'phosphor-react-native/src/icons/Gauge';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { TrophyIcon } from 'phosphor-react-native/src/icons/Trophy';
import { View } from 'react-native';
import type { CoachSignalKind } from '@/contracts/training/offers';
import { coachSignalCopy } from '@/domain/program/offers/coachSignalCopy';
import type { CoachSignalOffer } from '@/domain/program/offers/useWorkoutOffers';
import { PROGRAM_STALE_PLAN_BLOCKED_COPY } from '@/domain/program/programCopy';
import { useTraining } from '@/domain/program/useTraining';
import { t } from '@/session/i18n/t';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { OfferCard } from './offerCard';

/**
 * Typed as a Record over the signal kinds, so a kind added to the contract fails to compile until
 * it has an icon here.
 */
const ICONS: Record<CoachSignalKind, IconProps['as']> = {
  advance_split: ArrowsClockwiseIcon,
  return_from_break: HeartIcon,
  resume_after_break: ClockCounterClockwiseIcon,
  refit_frequency: GaugeIcon,
  block_rotation_due: ArrowClockwiseIcon,
  add_training_day: CalendarCheckIcon,
  review_due: MagnifyingGlassIcon,
  experience_promoted: TrophyIcon,
};

/** What the coach has noticed about the programme, to take up or to leave. */
export function CoachSignalCard({ offer }: { offer: CoachSignalOffer }) {
  // Called before the early return below, because it uses hooks and these must run on every
  // render. It gives null when there is nothing to talk over, and the button is then left out.
  const talk = useReturnTalk(offer);
  const { signal, status, blocked } = offer;
  const copy = coachSignalCopy(signal);
  // A signal without words draws no card at all.
  if (!copy) return null;
  const isPromotion = signal.kind === 'experience_promoted';
  // A promotion has already taken effect, so its note says so even if the signal is marked
  // actionable. Of the other kinds, only the actionable ones get the note about rebuilding.
  const note = isPromotion
    ? t('training:coachSignal.alreadyAppliedNote')
    : signal.actionable
      ? t('training:coachSignal.rebuildNote')
      : undefined;
  // Two buttons need both an actionable signal and words for confirming. If either is missing, the
  // single button calls onDecline, so acknowledging and declining take the same path. A failed
  // answer explains the blocked plan when the offer is blocked and otherwise gives the general
  // message about saving; retrying goes through the offer in both cases.
  return (
    <OfferCard
      skin="notice"
      icon={ICONS[signal.kind]}
      title={copy.title}
      detail={<Text className="text-muted-foreground text-sm">{copy.body}</Text>}
      note={note}
      accessibilityLabel={`${copy.title} ${copy.body}`}
      status={status}
      failed={{
        text: blocked ? PROGRAM_STALE_PLAN_BLOCKED_COPY.detail : t('training:offerAnswer.saveFailed'),
        retryLabel: t('common:actions.retry'),
        onRetry: offer.onRetry,
      }}
      actionLayout="column"
      testID={`coach-signal-${signal.kind}`}
    >
      {signal.actionable && copy.confirm ? (
        <View className="flex-row gap-2">
          <Button variant="secondary" size="compact" className="flex-1" onPress={offer.onDecline}>
            {t('common:actions.notNow')}
          </Button>
          <Button
            variant="ink"
            size="compact"
            className="flex-1"
            testID="coach-signal-confirm"
            onPress={offer.onConfirm}
          >
            {copy.confirm}
          </Button>
        </View>
      ) : (
        <Button variant="ink" size="compact" className="self-end" onPress={offer.onDecline}>
          {isPromotion
            ? t('training:coachSignal.experiencePromoted.acknowledge')
            : t('training:coachSignal.reviewDue.acknowledge')}
        </Button>
      )}
      {talk && (
        <Button
          variant="secondary"
          size="compact"
          icon={<Icon as={ChatCircleIcon} preset="compact" weight="bold" />}
          onPress={talk}
        >
          {t('training:coachSignal.returnFromBreak.talk')}
        </Button>
      )}
    </OfferCard>
  );
}

/** Who comes back on a day with a workout may talk it over with the coach first. */
function useReturnTalk({ signal }: CoachSignalOffer): (() => void) | null {
  const router = useRouter();
  // An actionable return is the only kind that can lead to a talk. For any other signal the result
  // is null, whatever the training data holds.
  const isReturn = signal.kind === 'return_from_break' && signal.actionable;
  // The hook runs for every signal, as hooks must, and isReturn is handed to it as its second
  // argument.
  const { data: training, isPlaceholderData } = useTraining(undefined, isReturn);
  // Placeholder data is turned away because it only stands in until the real answer comes, and its
  // date would end up in the chat link. Missing data or a workout in any state but planned gives
  // null as well.
  if (!isReturn || isPlaceholderData || training?.todayTraining?.state !== 'planned') return null;
  // Taken from the training data rather than from the phone's clock, so the check-in is about the
  // same day whose workout was found to be planned.
  const { localDate } = training;
  // Only opens the chat. The offer is neither confirmed nor declined by it, so the card's other
  // buttons still await an answer.
  return () =>
    router.push({
      pathname: '/chat',
      params: { checkIn: 'return_after_break', date: localDate, via: 'app' },
    });
}
