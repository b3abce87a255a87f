/*
 * Puts a proposed programme change before the trainee and lets them answer it. `ProgramReviewSlot`
 * picks one of two questions to show, a new session time or the proposal. `ProgramReviewBanner`
 * holds the review state from `useProgramReview` and hands it to `ProgramReviewSheet`, so the
 * banner's button opens the sheet and the sheet's buttons close it or respond. In `manual_review`
 * mode the sheet only informs and can be closed, with nothing to accept or reject.
 */
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { View } from 'react-native';
import type { ProgramReviewProposal } from '@/contracts/training/records';
import { useProgramReviewOffer } from '@/domain/program/offers/programOffer';
import { type ProgramReviewActions, useProgramReview } from '@/domain/program/offers/useProgramReview';
import { useStalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import { t } from '@/session/i18n/t';
import { cardClassName } from '@/ui/kit/card';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { IconPlatter } from './iconPlatter';
import { StalePlanBanner } from './stalePlanBanner';

/**
 * The keys are built from `kind`, so a new kind needs both a title and a detail under
 * `programReview.kinds`.
 */
const copyOf = ({ kind }: ProgramReviewProposal) => ({
  title: t(`training:programReview.kinds.${kind}.title`),
  detail: t(`training:programReview.kinds.${kind}.detail`),
});

/**
 * Any mode but `automatic` gets the wording for reading. The sheet tests for `manual_review`
 * instead, so a third mode would have to be settled in both places.
 */
export const programReviewCta = (mode: ProgramReviewProposal['mode']): string =>
  mode === 'automatic' ? t('training:programReview.open') : t('training:programReview.read');

interface ProgramReviewSheetProps {
  proposal: ProgramReviewProposal | null;
  /**
   * Owned by the caller, since the button that opens the sheet lies outside it.
   */
  review: ProgramReviewActions;
}

/** A change that the coach proposes, to take or to leave. */
export function ProgramReviewSheet({ proposal, review }: ProgramReviewSheetProps) {
  // Must come before `copyOf`, which takes `kind` out of the proposal. Without a proposal nothing
  // shows, even if `review.open` is true.
  if (!proposal) return null;
  const { title, detail } = copyOf(proposal);
  const isManual = proposal.mode === 'manual_review';
  return (
    <Sheet
      open={review.open}
      onClose={review.close}
      initialSize="fit"
      title={title}
      footer={
        isManual ? (
          <GlassPillButton
            variant="activity"
            tone="brand"
            label={t('ui:sheet.close')}
            onPress={review.close}
          />
        ) : (
          <View className="flex-row gap-3">
            <View className="flex-1">
              <GlassPillButton
                variant="activity"
                label={t('training:programReview.reject')}
                onPress={() => review.respond('reject')}
              />
            </View>
            <View className="flex-1">
              <GlassPillButton
                variant="activity"
                tone="brand"
                label={t('training:programReview.apply')}
                onPress={() => review.respond('accept')}
              />
            </View>
          </View>
        )
      }
    >
      <SheetScrollView>
        <View className="gap-3 pb-2">
          <Text>{detail}</Text>
          <Text className="text-muted-foreground text-sm">
            {isManual
              ? t('training:programReview.manualDetail')
              : t('training:programReview.automaticDetail')}
          </Text>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

/** Tells of a proposal and opens it. */
export function ProgramReviewBanner({ proposal }: { proposal: ProgramReviewProposal | null }) {
  // Runs before the early return because hooks must be called in the same order on each render;
  // that is why it is given a null proposal too.
  const review = useProgramReview(proposal);
  if (!proposal) return null;
  const { title, detail } = copyOf(proposal);
  return (
    <>
      <View testID="program-review-banner" className={cardClassName('warm', 'gap-3 p-4')}>
        <View className="flex-row items-start gap-3">
          <IconPlatter as={ArrowsClockwiseIcon} />
          <View className="min-w-0 flex-1 gap-0.5">
            <Text className="font-sans-bold">{title}</Text>
            <Text className="text-muted-foreground text-sm">{detail}</Text>
          </View>
        </View>
        <Button variant="secondary" size="compact" onPress={review.openSheet}>
          {programReviewCta(proposal.mode)}
        </Button>
      </View>
      <ProgramReviewSheet proposal={proposal} review={review} />
    </>
  );
}

interface ProgramReviewSlotProps {
  proposal: ProgramReviewProposal | null;
  planId: string;
}

/** The room for one question about the programme: another session time goes before a proposed change. */
export function ProgramReviewSlot({ proposal, planId }: ProgramReviewSlotProps) {
  // Both hooks run whichever banner wins, for the same reason of hook order. A stale plan takes
  // the slot only when it carries a time proposal and no injury conflict; a plain offer to rebuild
  // falls through to the review.
  const stalePlan = useStalePlanOffer({ planId });
  // The banner gets this result and not the raw `proposal`, so a null here leaves the slot empty.
  const offered = useProgramReviewOffer(proposal, planId);
  // An injury's own notices ask that question.
  return stalePlan.kind === 'shown' && stalePlan.timeProposal && !stalePlan.hasInjuryConflict ? (
    <StalePlanBanner offer={stalePlan} />
  ) : (
    <ProgramReviewBanner proposal={offered} />
  );
}
