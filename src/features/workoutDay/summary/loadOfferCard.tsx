/*
 * Shows an offered load for one exercise, with buttons to decline or accept it. The card keeps no
 * state of its own: the answer goes out through the callbacks that the offer carries, and the
 * offer's status comes back in as a prop for OfferCard, along with the text and the retry for a
 * failed save.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import type { ActionableLoadOffer } from '@/domain/program/offers/useWorkoutOffers';
import { weightLabel } from '@/domain/words/weightLabel';
import { OfferCard } from '@/features/program/offers/offerCard';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { StatusTag } from '@/ui/kit/statusTag';
import { NumericText } from '@/ui/kit/text/bidiText';

/** Offers another load for an exercise from the next workout on. */
export function LoadOfferCard({ offer }: { offer: ActionableLoadOffer }) {
  // With 30 now and 35 proposed, the detail line shows 30 and the tag 35. The confirm button's
  // visible text is given no load, so its accessibility label is what tells a screen reader that
  // 35 is being accepted.
  const { exerciseName, currentLoadKg: current, proposedLoadKg: proposed, status } = offer;
  return (
    <OfferCard
      skin="record"
      icon={BarbellIcon}
      title={exerciseName}
      accessibilityLabel={t('training:loadOffer.cardA11y', {
        exerciseName,
        current: kg(current),
        proposed: kg(proposed),
      })}
      detail={
        <NumericText className="text-muted-foreground text-sm">
          {t('training:loadOffer.current', { load: kg(current) })}
        </NumericText>
      }
      trailing={<StatusTag variant="delta" label={weightLabel(proposed)} />}
      status={status}
      failed={{
        text: t('training:offerAnswer.saveFailed'),
        retryLabel: t('common:actions.retry'),
        onRetry: offer.onRetry,
      }}
      testID="load-offer"
    >
      <Button variant="secondary" size="compact" className="flex-1" onPress={offer.onDecline}>
        {t('training:loadOffer.decline')}
      </Button>
      <Button
        variant="ink"
        size="compact"
        className="flex-1"
        accessibilityLabel={t('training:loadOffer.confirmA11y', { load: kg(proposed) })}
        onPress={offer.onAccept}
      >
        {t('training:loadOffer.confirm')}
      </Button>
    </OfferCard>
  );
}
