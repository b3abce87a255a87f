/*
 * Shows a stale-plan offer either as a card for a new session time or as a general card with a
 * rebuild button. The offer object carries the words, the flags and the handlers, so nothing is
 * kept here. `StalePlanBanner` chooses the card and whether it can be dismissed, then passes the
 * whole offer to `RebuildAction`, which chooses between a progress bar, a button and nothing.
 */
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import type { ShownStalePlanOffer, StalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import { PROGRAM_STALE_PLAN_DISMISS_LABEL } from '@/domain/program/programCopy';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Pressable } from '@/ui/kit/press/pressable';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Text } from '@/ui/kit/text/text';
import { ProgramTimeProposalCard } from '../state/timeProposalCard';

interface StalePlanBannerProps {
  offer: StalePlanOffer;
  /** In a sheet it can't be put away. */
  placement?: 'footer' | 'sheet';
  /** In place of putting the whole offer away. */
  onTimeProposalDismiss?: () => void;
}

/** Offers to build the programme anew, and tells what came of the last try. */
export function StalePlanBanner({
  offer,
  placement = 'footer',
  onTimeProposalDismiss,
}: StalePlanBannerProps) {
  // Narrows the union: the fields read below belong to a shown offer.
  if (offer.kind === 'hidden') return null;
  const { intent, copy, busy, planId, timeProposal, injuryDetailsUnapplied, onDismiss } = offer;
  // A time proposal replaces the whole card, so the rebuild button, the progress bar and the
  // injury line don't appear with it. Its own dismiss handler, if given, is used in place of the
  // offer's.
  if (timeProposal) {
    return (
      <ProgramTimeProposalCard
        proposal={timeProposal}
        planId={planId}
        onDismiss={onTimeProposalDismiss ?? onDismiss}
      />
    );
  }
  // A fresh `offer` shows just its title; other intents add the detail. The dismiss button goes
  // away while a rebuild runs, as well as in a sheet. The intent is part of the test ID, so
  // renaming one changes what tests look for.
  return (
    <Card testID={`program-state-stale-plan-${intent}`} className="gap-3 p-4">
      <View className="flex-row items-start gap-3">
        <Icon as={ArrowsClockwiseIcon} preset="utility" weight="bold" className="mt-0.5 text-brand" />
        <View className="min-w-0 flex-1 gap-0.5">
          <Text className="font-sans-bold">{copy.title}</Text>
          {intent !== 'offer' && <Text className="text-muted-foreground text-sm">{copy.detail}</Text>}
        </View>
        {placement === 'footer' && !busy && (
          <Pressable
            testID="stale-plan-dismiss"
            analyticsId="stale-plan:dismiss"
            role="button"
            aria-label={PROGRAM_STALE_PLAN_DISMISS_LABEL}
            hitSlop={6}
            className="size-8 items-center justify-center rounded-full bg-muted active:opacity-70"
            onPress={onDismiss}
          >
            <Icon as={XIcon} size={14} weight="bold" />
          </Pressable>
        )}
      </View>
      {intent === 'failed' && injuryDetailsUnapplied && (
        <Text className="text-muted-foreground text-xs">
          {t('training:program.notice.stalePlan.injuryNotApplied')}
        </Text>
      )}
      <RebuildAction {...offer} />
    </Card>
  );
}

/** With an injury in the way, the warning about it has the button. */
function RebuildAction({ busy, copy, hasInjuryConflict, rebuildDisabled, onRebuild }: ShownStalePlanOffer) {
  // Comes first, so progress shows even when there is an injury conflict or the copy has no
  // action.
  if (busy) return <ProgressBar size="lg" accessibilityLabel={copy.title} />;
  if (!copy.action || hasInjuryConflict) return null;
  // `disabled` stops the press and the lowered opacity shows it; both follow the same flag.
  return (
    <Button
      variant="ink"
      testID="stale-plan-rebuild"
      disabled={rebuildDisabled}
      className={cn(rebuildDisabled && 'opacity-45')}
      onPress={onRebuild}
    >
      {copy.action.label}
    </Button>
  );
}
