/*
 * Gathers what injuries mean for training: a card that asks for missing details, a warning about
 * exercises that clash with an injury, and how a rebuild went. TrainingSafetyNotices joins two
 * sources, the freshness of the plan, which carries the conflict, and the rebuild offer, which
 * carries the action. The warning needs both. The details card reads the intake answers by itself
 * and shows without either of them.
 */
import { useRouter } from 'expo-router';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { ShieldWarningIcon } from 'phosphor-react-native/src/icons/ShieldWarning';
import type { ProgramRebuildOffer } from '@/contracts/training/generation';
import { INJURY_AVOIDANCES, INJURY_REGIONS } from '@/domain/intake/injuryAnswer';
import { STEP } from '@/domain/intake/steps';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useCacheFlag } from '@/domain/program/offers/useCacheFlag';
import { usePlanFreshness, useStalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { cn } from '@/ui/kit/classList';
import { Button } from '@/ui/kit/press/button';
import { OfferCard } from '../offers/offerCard';
import { StalePlanBanner } from '../offers/stalePlanBanner';

/**
 * The conflict is declared on the 'current' variant of the offer. NonNullable takes away its empty
 * case, so the warning can count on having one.
 */
type InjuryConflict = NonNullable<Extract<ProgramRebuildOffer, { status: 'current' }>['injuryConflict']>;

interface TrainingSafetyNoticesProps {
  /** The programme on screen. */
  planId?: string;
  /** The page tells of rebuilds itself otherwise. */
  showRebuildOutcome?: boolean;
}

/** What the trainee's injuries mean for the programme. Putting the offer of a new one away doesn't silence them. */
export function TrainingSafetyNotices({ planId, showRebuildOutcome = true }: TrainingSafetyNoticesProps) {
  const { data: freshness } = usePlanFreshness();
  const stalePlan = useStalePlanOffer({ planId });
  // An offer that isn't shown may still be parked. Taking that one keeps the warning and its
  // rebuild button alive after the trainee has put the offer away.
  const offer = stalePlan.kind === 'shown' ? stalePlan : stalePlan.parked;
  const { timeProposal } = offer ?? {};
  // The flag belongs to one proposal: plan, attempt, fingerprint and minutes are all in its key. A
  // proposal of 60 minutes shows up even if one of 45 was dismissed before.
  const [dismissed, setDismissed] = useCacheFlag(
    queryKeys.trainingProposalDismissed(
      offer?.planId,
      offer?.timeProposalAttemptId?.toString(),
      timeProposal?.requestFingerprint,
      timeProposal?.sessionMinutes,
    ),
    false,
  );

  // Without a planId, whichever plan the freshness speaks of counts as the one on screen. With
  // one, the two ids must match, or the conflict of another plan would be shown here.
  const isShownPlan = freshness && freshness.status !== 'no_plan' && (!planId || planId === freshness.planId);
  const conflict = isShownPlan ? freshness.injuryConflict : undefined;
  // A bare offer has no outcome yet. There is one as soon as the intent is something other than
  // 'offer', or a time proposal has come back.
  const hasOutcome = offer && (offer.intent !== 'offer' || timeProposal);
  return (
    <>
      <InjuryDetailsCard />
      {showRebuildOutcome && !dismissed && conflict && hasOutcome && (
        <StalePlanBanner
          offer={offer}
          placement="sheet"
          onTimeProposalDismiss={timeProposal && (() => setDismissed(true))}
        />
      )}
      {offer && conflict && (
        <InjuryPlanWarning
          conflict={conflict}
          disabled={offer.rebuildDisabled}
          busy={offer.busy}
          onRebuild={() => {
            // Comes before the rebuild, so that an earlier dismissal doesn't hide the banner that
            // tells how this one goes.
            setDismissed(false);
            offer.onRebuild();
          }}
        />
      )}
    </>
  );
}

/** Asks what an injury allows, when the trainee has only told that there is one. */
export function InjuryDetailsCard() {
  const router = useRouter();
  const { data } = useKycAnswers();
  const safety = data?.answers.b05;
  // Shows up in one case: the safety answer is 'injury' and no details are stored with it. While
  // the answers load, safety is undefined and the card stays away.
  if (safety?.safety !== 'injury' || safety.injury) return null;
  const title = t('app:missingDetails.injuryTitle');
  const note = t('app:missingDetails.injuryDetail');
  return (
    <OfferCard
      skin="notice"
      icon={InfoIcon}
      title={title}
      note={note}
      accessibilityLabel={`${title}. ${note}`}
      testID="injury-details-card"
    >
      <Button
        variant="ink"
        size="compact"
        className="flex-1"
        testID="injury-details-open"
        onPress={() => router.push({ pathname: '/missing-details', params: { step: STEP.safety } })}
      >
        {t('app:missingDetails.injuryAction')}
      </Button>
    </OfferCard>
  );
}

/**
 * `disabled` and `busy` are apart on purpose of use: the first blocks and dims the rebuild button
 * alone, the second sets the status of the whole card. The ways to change the programme or to ask
 * in the chat stay open in both cases.
 */
interface InjuryPlanWarningProps {
  conflict: InjuryConflict;
  onRebuild: () => void;
  disabled: boolean;
  busy: boolean;
}

/** Names the exercises that an injury speaks against, and the ways to change that. */
export function InjuryPlanWarning({ conflict, onRebuild, disabled, busy }: InjuryPlanWarningProps) {
  const router = useRouter();
  const title = t('training:program.injuryConflict.title');
  // Used twice, as the visible note and within the accessibility label, so that both say the same.
  const note = noteOf(conflict);
  return (
    <OfferCard
      skin="notice"
      icon={ShieldWarningIcon}
      title={title}
      note={note}
      accessibilityLabel={`${title}. ${note}`}
      testID="injury-plan-warning"
      actionLayout="column"
      status={busy ? 'busy' : 'idle'}
    >
      <Button variant="ink" disabled={disabled} className={cn(disabled && 'opacity-45')} onPress={onRebuild}>
        {t('training:program.notice.stalePlan.label')}
      </Button>
      <Button variant="secondary" onPress={() => router.push('/change-program')}>
        {t('training:program.injuryConflict.change')}
      </Button>
      <Button
        variant="ghost"
        testID="injury-plan-ask-umo"
        onPress={() =>
          router.push({ pathname: '/chat', params: { draft: t('training:program.injuryConflict.draft') } })
        }
      >
        {t('training:program.injuryConflict.askUmo')}
      </Button>
    </OfferCard>
  );
}

/**
 * The labels come in the order of the options, not of the keys, and a key without an option is
 * dropped. No match gives an empty string, which noteOf relies on to leave the sentence out.
 */
const labelsOf = (options: readonly { key: string; label: string }[], keys: readonly string[]): string =>
  options
    .filter(({ key }) => keys.includes(key))
    .map(({ label }) => label)
    .join(', ');

/**
 * Joins up to four sentences. The first three depend on the data: with one region, no avoidances
 * and details that came before the plan's check, the avoidance sentence falls out and
 * filter(Boolean) leaves no double space. The sentence with the exercise names is there each time.
 */
function noteOf({ regions, avoidances, exerciseNames, predatesInjuryDetails }: InjuryConflict): string {
  const strained = labelsOf(INJURY_REGIONS, regions);
  const avoided = labelsOf(INJURY_AVOIDANCES, avoidances);
  return [
    predatesInjuryDetails && t('training:program.injuryConflict.predates'),
    strained && t('training:program.injuryConflict.regions', { regions: strained }),
    avoided && t('training:program.injuryConflict.avoidances', { avoidances: avoided }),
    t('training:program.injuryConflict.moves', { exercises: exerciseNames.join(', ') }),
  ]
    .filter(Boolean)
    .join(' ');
}
