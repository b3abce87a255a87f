/*
 * Shows a proposed change to the programme and takes the trainee's answer to it. useProposal
 * supplies apply and keep, both run through one useCardAction, and each gives it the update that
 * writes the new status into the message. ChangeCard draws from that status: buttons while it is
 * pending, an outcome line afterwards. The wording comes from changeView, so this code decides
 * only which parts are visible and how they are laid out.
 */
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { StackIcon } from 'phosphor-react-native/src/icons/Stack';
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import type { WorkoutProposalCard } from '@/contracts/chat/messages';
import { advisoryLabel } from '@/domain/program/import/importLabels';
import { t } from '@/session/i18n/t';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { cardCalls } from './cardCalls';
import { CardFrame } from './cardFrame';
import { CardNote } from './cardNote';
import { changeView } from './changeView';
import { inMessage, useCardAction } from './useCardAction';

type Status = WorkoutProposalCard['status'];

/**
 * Replaces only the status and copies the rest of the proposal. The && leaves a message without a
 * proposal as it was instead of giving it an object that holds nothing but a status.
 */
const withStatus = (id: string, status: Status) =>
  inMessage(id, ({ workoutProposal }) => ({
    workoutProposal: workoutProposal && { ...workoutProposal, status },
  }));

/** The two answers to a proposal. */
export function useProposal(messageId: string) {
  const { api } = useSession();
  const call = useSessionObject(cardCalls);
  // Both answers share one action state, so running and problem must be checked by name: the card
  // compares them with 'apply' before it changes the approve button.
  const { act, running, problem } = useCardAction();
  const apply = () =>
    act({
      name: 'apply',
      // The service may take a while, and the pages of the programme show it only then.
      send: () => sendAgain((signal) => api.chat.applyWorkoutProposal({ messageId }, { signal })),
      // An answer can arrive and still be a no: status 'refused' hands over the service's own
      // sentence, while null means that the answer was not a refusal.
      refusal: (answer) => (answer.status === 'refused' ? answer.sentenceHe : null),
      // Reached with an answer that was not refused, so 'applied' is written outright. keep
      // differs: it writes whichever status the service returned.
      answered: () => withStatus(messageId, 'applied'),
      failed: t('app:chatCards.change.applyFailed'),
      changes: ['programme', 'workout'],
    });
  // Unlike apply, this names no changes to other data, since leaving the proposal alone touches
  // only the card's own status.
  const keep = () =>
    act({
      name: 'keep',
      ...call('keepWorkoutProposal', { messageId }),
      // The status is taken from the answer rather than assumed to be 'kept', so the card shows
      // what the service settled on.
      answered: (answer) => withStatus(messageId, answer.status),
      failed: t('app:chatCards.change.keepFailed'),
    });
  return { apply, keep, running, problem };
}

interface ChangeCardProps {
  proposal: WorkoutProposalCard;
  messageId: string;
}

/** A change to the programme, which the trainee approves or leaves. */
export function ChangeCard({ proposal, messageId }: ChangeCardProps) {
  const { apply, keep, running, problem } = useProposal(messageId);
  // With large accessibility text the header and the two buttons go in a column. Otherwise they
  // sit in rows, and the buttons share the width equally.
  const stacked = usesAccessibilityLayout(useFontScale());
  const view = changeView(proposal);
  const { status, why, advisories } = proposal;
  // A dead proposal can no longer be answered: the card fades, the title is struck through, and
  // the reason and the note are left out. The earlier value and the advisories still show.
  const isDead = status === 'stale' || status === 'expired';
  // A code without a label becomes an empty array, which flatMap drops. If no code has a label the
  // line is '' and is not drawn, so no stray separators appear.
  const advisoryLine = advisories.flatMap((code) => advisoryLabel(code) ?? []).join(' · ');

  // What became of it meanwhile says more than an old refusal.
  const isRefused = status === 'pending' && problem?.action === 'apply' && !problem.retry;
  // A problem with apply takes one of two paths. Without a retry it is a refusal: the buttons go
  // and its text stays. With a retry the approve button turns into a retry button that calls the
  // same apply. A problem with keep takes neither path, so its text shows above unchanged buttons.
  const retries = problem?.action === 'apply' && problem.retry !== null;
  // A refusal closes the card on this screen only, while the stored status remains 'pending'. That
  // is why the refusal has to be excluded here as well.
  const isOpen = status === 'pending' && !isRefused;
  const half = stacked ? undefined : 'flex-1';
  return (
    <CardFrame testID="change-card" className={isDead ? 'opacity-60' : undefined}>
      <ChangeCardHeader view={view} dead={isDead} stacked={stacked} />
      {!isDead && why && (
        <Text testID="change-card-why" className="font-sans-semibold text-sm">
          {why}
        </Text>
      )}
      {!isDead && view.note && <NumericText className={QUIET}>{view.note}</NumericText>}
      {view.beforeLine && <NumericText className={QUIET}>{view.beforeLine}</NumericText>}
      {advisoryLine !== '' && <Text className="text-muted-foreground text-xs">{advisoryLine}</Text>}
      {problem && status === 'pending' && (
        <CardNote tone="failed" icon={isRefused ? undefined : WarningIcon}>
          {problem.text}
        </CardNote>
      )}
      {isOpen && (
        <View className={cn('gap-2', !stacked && 'flex-row')}>
          <Button
            testID="change-card-apply"
            size="compact"
            className={half}
            icon={retries ? <Icon as={ArrowClockwiseIcon} preset="compact" weight="bold" /> : undefined}
            loading={running === 'apply'}
            accessibilityLabel={running === 'apply' ? t('app:chatCards.change.sending') : undefined}
            onPress={apply}
          >
            {retries ? t('common:actions.retry') : view.approve}
          </Button>
          <Button
            testID="change-card-keep"
            variant="secondary"
            size="compact"
            className={half}
            inert={running === 'apply'}
            onPress={keep}
          >
            {t('app:chatCards.change.keep')}
          </Button>
        </View>
      )}
      {status !== 'pending' && (
        <View testID="change-card-outcome">
          <CardNote
            tone={isDead ? 'faded' : status === 'applied' ? 'done' : 'plain'}
            icon={OUTCOME_ICONS[status]}
          >
            {status === 'applied' ? view.applied : t(`app:chatCards.change.${status}`)}
          </CardNote>
        </View>
      )}
    </CardFrame>
  );
}

/**
 * These constants and the header below are declared after ChangeCard but read only when it
 * renders, by which time the module has finished loading. Reading them at the top level above this
 * point would throw.
 */
const QUIET = 'text-muted-foreground text-sm';
/**
 * Partial because 'stale' and 'expired' have no icon of their own; looking them up gives
 * undefined, and CardNote receives no icon.
 */
const OUTCOME_ICONS: Partial<Record<Status, typeof CheckIcon>> = { applied: CheckIcon, kept: XIcon };

interface ChangeCardHeaderProps {
  /**
   * Taken from changeView's return type, so a changed field there shows up here as a type error
   * instead of drifting apart.
   */
  view: ReturnType<typeof changeView>;
  dead: boolean;
  stacked: boolean;
}

/** What changes, and how much of it is left. */
const ChangeCardHeader = ({ view: { label, title, figure, was }, dead, stacked }: ChangeCardHeaderProps) => (
  <View className={cn('gap-3', !stacked && 'flex-row items-start')}>
    <View className={cn('gap-0.5', !stacked && 'min-w-0 flex-1')}>
      <Text className="font-sans-semibold text-brand text-xs">{label}</Text>
      <Text className={cn('font-sans-bold text-card-title', dead && 'line-through')}>{title}</Text>
    </View>
    {figure && (
      <View testID="change-card-figure" className={stacked ? 'items-start' : 'items-end'}>
        <View className="flex-row items-baseline gap-1">
          <BidiText className="font-sans-bold text-2xl leading-7">{figure.value}</BidiText>
          <Text className="text-sm">{figure.unit}</Text>
        </View>
        {was && (
          <View className="flex-row items-center gap-1">
            <Icon
              as={was.counts === 'sets' ? StackIcon : ClockIcon}
              size={12}
              className="text-muted-foreground"
            />
            <Text className="text-muted-foreground text-xs">
              {`${t('app:chatCards.change.instead')} `}
              <Text className="text-muted-foreground text-xs line-through">{was.value}</Text>
            </Text>
          </View>
        )}
      </View>
    )}
  </View>
);
