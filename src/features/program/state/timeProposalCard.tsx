/*
 * Asks whether the programme may be built with another session length than requested, and sends
 * the acceptance as a rebuild. The outcome comes back into the card: a new proposal replaces the
 * one shown, a refusal adds its reason and disables accepting, and a finished build leads to the
 * training page. Errors are handled apart from refusals, and only those listed in the table of
 * problems disable the button.
 */
import { useNavigation, usePathname, useRouter } from 'expo-router';
import { View } from 'react-native';
import type { TimeProposal } from '@/domain/program/gate/pageState';
import {
  PROGRAM_OFFLINE_COPY,
  PROGRAM_STALE_PLAN_BLOCKED_COPY,
  PROGRAM_THROTTLED_COPY,
  programRefusalCopy,
} from '@/domain/program/programCopy';
import { useProgramRebuild } from '@/domain/program/rebuildProgram';
import { errorCode } from '@/session/failures';
import type { AddressSuffix } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Card } from '@/ui/kit/card';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { ProgramRefusalAskUmo } from '../recovery/refusalActions';

interface ProgramTimeProposalCardProps {
  proposal: TimeProposal;
  /**
   * When given, it takes precedence over the plan that the proposal names.
   */
  planId?: string;
  /**
   * Replaces the usual way to today's page, and brings the "not now" button even on that page
   * itself.
   */
  onDismiss?: () => void;
  /** There is none yet. */
  firstProgram?: boolean;
}

/** Asks whether sessions may take another time than the trainee wished for. */
export function ProgramTimeProposalCard({
  proposal,
  planId,
  onDismiss,
  firstProgram = false,
}: ProgramTimeProposalCardProps) {
  const router = useRouter();
  const path = usePathname();
  const suffix = useAddressSuffix();
  const { accept, isPending, outcome, error } = useAcceptTime(planId);
  // An acceptance can be answered with yet another proposal. From then on the texts and the accept
  // button both use that one, so that a second press accepts the minutes on the screen and not the
  // earlier ones. After a refusal the proposal from the props is shown again.
  const shown = outcome?.status === 'proposed' ? outcome : proposal;
  const refusal = outcome?.status === 'refused' ? outcome : null;
  // Today itself has nowhere to put the question off to.
  const later = onDismiss ?? (path === '/today' ? null : () => router.dismissTo('/today'));
  // Stays undefined for a code that isn't in the table. The alert then falls back to the offline
  // text and the button remains usable, so the trainee can try again.
  const problem = error && ACCEPT_PROBLEMS[errorCode(error) ?? ''];
  // Only sessions longer than requested get the time title; equal or shorter ones get the other.
  // While a rebuild runs, the remaining buttons are inert, so that nobody leaves through them
  // halfway.
  return (
    <Card testID="program-time-proposal" className="gap-4 p-5">
      <View className="gap-1">
        <Text className="font-sans-bold text-lg">
          {shown.sessionMinutes > shown.requestedMinutes
            ? t('training:programRecovery.timeTitle')
            : t('training:programRecovery.updatedTitle')}
        </Text>
        <Text className="text-muted-foreground text-sm">{proposalBody(shown, suffix)}</Text>
        {refusal && (
          <Text className="text-destructive text-sm">
            {programRefusalCopy(refusal.reason, refusal.failedChecks).detail}
          </Text>
        )}
        {error && (
          <Text role="alert" className="text-destructive text-sm">
            {(problem ?? PROGRAM_OFFLINE_COPY).detail}
          </Text>
        )}
      </View>
      <View className="gap-2">
        <Button
          variant="ink"
          testID="program-time-accept"
          loading={isPending}
          disabled={refusal !== null || Boolean(problem)}
          onPress={() => accept(shown)}
        >
          {t('training:programRecovery.acceptTime', { amount: shown.sessionMinutes })}
        </Button>
        <Button variant="secondary" inert={isPending} onPress={() => router.push('/program-presets')}>
          {t('training:programRecovery.edit')}
        </Button>
        {later && (
          <Button variant="ghost" testID="program-time-later" inert={isPending} onPress={later}>
            {t('common:actions.notNow')}
          </Button>
        )}
        {firstProgram && refusal && (
          <ProgramRefusalAskUmo reason={refusal.reason} failedChecks={refusal.failedChecks} />
        )}
      </View>
    </Card>
  );
}

/** Pressing again wouldn't help against these. */
const ACCEPT_PROBLEMS: Record<string, { detail: string } | undefined> = {
  REBUILD_BLOCKED_BY_SESSION: PROGRAM_STALE_PLAN_BLOCKED_COPY,
  GENERATION_THROTTLED: PROGRAM_THROTTLED_COPY,
};

/**
 * Picks the reason to give, and the order of the checks matters. With 45 minutes requested and a
 * budget of 60, a proposal of 75 exceeds the budget and gets the first text, while one of 60 gets
 * the demand text. If the budget is 45 as well, a proposal of 45 gets the plan text, since equal
 * values don't count as more.
 */
function proposalBody(
  { requestedMinutes: from, sessionMinutes: to, demandBudgetMinutes }: TimeProposal,
  suffix: AddressSuffix,
): string {
  if (to > demandBudgetMinutes) return t('training:programRecovery.timeProposal', { from, to });
  return demandBudgetMinutes > from
    ? t(`training:programRecovery.demandProposal${suffix}`, { from, to })
    : t(`training:programRecovery.planProposal${suffix}`, { from, to });
}

/**
 * Lets the card accept a whole proposal, and leaves for the training page once the programme is
 * built.
 */
function useAcceptTime(planId: string | undefined) {
  const router = useRouter();
  const navigation = useNavigation();
  const { rebuild, isPending, data, error } = useProgramRebuild({
    // Not from a page that the trainee has opened meanwhile.
    onBuilt: () => navigation.isFocused() && router.dismissTo('/training'),
  });
  // The minutes travel with the fingerprint of the request they were proposed for, so both must
  // come from the same proposal.
  const accept = ({ sessionMinutes, requestFingerprint, sourcePlanId }: TimeProposal) =>
    rebuild({
      wishes: { acceptedSessionMinutes: sessionMinutes, acceptedRequestFingerprint: requestFingerprint },
      planId: planId ?? sourcePlanId,
    });
  return { accept, isPending, outcome: data, error };
}
