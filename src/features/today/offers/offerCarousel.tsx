/*
 * Gathers the offers that apply today into a carousel, the programme review before the weigh-in,
 * and renders nothing if there are none. What has been put away is kept by calendar date and
 * checked before an offer goes into the list. The sheet for the review stands beside the carousel
 * and shares its state with the card, whose press opens it.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { ProgramReviewProposal, Training } from '@/contracts/training/records';
import { setDevCheckinPreview, useDevCheckinOverride } from '@/domain/dev/checkinPreview';
import { useProgramReviewOffer } from '@/domain/program/offers/programOffer';
import { useProgramReview } from '@/domain/program/offers/useProgramReview';
import { ProgramReviewSheet, programReviewCta } from '@/features/program/offers/programReview';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { BannerCarousel } from '@/ui/kit/bannerCarousel';
import { type Offer, TodayOfferCard } from './offerCard';
import { useHiddenOffers } from './useHiddenOffers';

interface TodayOfferCarouselProps {
  checkins: TraineeBootstrap['checkins'] | undefined;
  training: Training | undefined;
  /** What is put away stays so for this day. */
  calendarDate: LocalDate;
}

/** What the coach proposes today besides: a change of the programme, a look at the scales. */
export function TodayOfferCarousel({ checkins, training, calendarDate }: TodayOfferCarouselProps) {
  const router = useRouter();
  const { isHidden, hide } = useHiddenOffers(calendarDate);
  // Once the review is hidden, null goes in here in place of the proposal, as it does while the
  // training isn't loaded.
  const proposal: ProgramReviewProposal | null = useProgramReviewOffer(
    isHidden('review') ? null : (training?.reviewProposal ?? null),
    training?.program?.id,
  );
  const review = useProgramReview(proposal);
  const [page, setPage] = useState(0);
  const preview = useDevCheckinOverride();
  // A preview replaces the real check-ins as a whole; they are not merged.
  const weighIn = (preview ?? checkins)?.weighIn;

  const offers: (Offer & { key: string })[] = [];
  if (proposal) {
    offers.push({
      key: `review-${proposal.id}`,
      title: t(`training:programReview.kinds.${proposal.kind}.title`),
      detail: t(`training:programReview.kinds.${proposal.kind}.detail`),
      cta: programReviewCta(proposal.mode),
      image: 'checkin-program-review.webp',
      testID: 'today-program-review',
      onPress: review.openSheet,
      onDismiss: () => hide('review'),
    });
  }
  // A preview shows even if the weigh-in was put away earlier that day.
  if (weighIn?.due && (preview || !isHidden('weighIn'))) {
    const { daysSince } = weighIn;
    // Null means no earlier weighing to count from and has a text of its own; 0 is a count like
    // any other and goes into the sentence about the days since.
    offers.push({
      key: 'checkin-weighIn',
      title: t('today:checkin.weighIn.title'),
      detail:
        daysSince === null
          ? t('today:checkin.weighIn.first')
          : t('today:checkin.weighIn.elapsed', { count: daysSince }),
      image: 'checkin-weigh-in.webp',
      testID: 'today-checkin-weighIn',
      onPress: () => router.push('/progress?open=weight'),
      onDismiss() {
        // A preview passes over the hidden mark, so with `hide` alone the card would stay.
        setDevCheckinPreview(null);
        hide('weighIn');
      },
    });
  }
  // Comes after the hooks, which have to run in every render. The sheet isn't lost by it, for a
  // proposal always puts an offer in the list.
  if (offers.length === 0) return null;
  return (
    <View className="-mx-4">
      <BannerCarousel
        key={offers.map(({ key }) => key).join('|')}
        pages={offers}
        page={page}
        onPageChange={setPage}
        gutter={16}
        gap={8}
        getDotLabel={(index, total) =>
          t('common:carousel.dot', { index: index + 1, total, title: offers[index]?.title })
        }
        renderPage={(index) => {
          // The carousel is keyed by the offers' keys, such as `review-7|checkin-weighIn`, and
          // mounts anew when the set changes. An index past the end of the list draws nothing.
          const offer = offers[index];
          return offer && <TodayOfferCard offer={offer} />;
        }}
      />
      <ProgramReviewSheet proposal={proposal} review={review} />
    </View>
  );
}
