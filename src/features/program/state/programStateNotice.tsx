/*
 * Turns the state of the programme page into what stands in the programme's place: a wait, a
 * question about the session time, or a message with a way on. A single switch on `state.kind`
 * decides. The handlers come from the caller and pass through to the cards, where the action in
 * the copy picks between them; a card whose handler is missing shows no button of its own.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CloudSlashIcon } from 'phosphor-react-native/src/icons/CloudSlash';
import { ShieldWarningIcon } from 'phosphor-react-native/src/icons/ShieldWarning';
import type { ProgramPageState } from '@/domain/program/gate/pageState';
import {
  PROGRAM_ABSENT_COPY,
  PROGRAM_OFFLINE_COPY,
  PROGRAM_THROTTLED_COPY,
  PROGRAM_UNAVAILABLE_COPY,
  type ProgramNoticeCopy,
  programRefusalCopy,
  WORKOUT_OFFLINE_COPY,
} from '@/domain/program/programCopy';
import { Button } from '@/ui/kit/press/button';
import { StateMessage } from '@/ui/kit/stateMessage';
import { ProgramRefusalActions } from '../recovery/refusalActions';
import { PROGRAM_REFUSAL_REASONS_FOR_UMO } from '../recovery/refusalDraft';
import { programWaitHeading, useProgramWaitCovered, type WaitSurface } from '../wait/programWaitTakeover';
import { ProgramWaitScreen } from '../wait/waitScreen';
import { StateCard } from './stateCard';
import { ProgramTimeProposalCard } from './timeProposalCard';

interface ProgramStateNoticeProps {
  state: ProgramPageState;
  /**
   * Changes words only: the heading of the wait and the offline text.
   */
  surface?: WaitSurface;
  onRetry?: () => void;
  onAnswerMissing?: () => void;
}

/** Nobody is left waiting without a button, though the page can be pulled down as well. */
const withRetry = (copy: ProgramNoticeCopy): ProgramNoticeCopy => ({
  ...copy,
  action: copy.action ?? PROGRAM_OFFLINE_COPY.action,
});

/** Stands in the programme's place while there is none to show. */
export function ProgramStateNotice({
  state,
  surface = 'program',
  onRetry,
  onAnswerMissing,
}: ProgramStateNoticeProps) {
  // Comes from the takeover around the page, and is false where there is none.
  const covered = useProgramWaitCovered();
  const ways = { onRetry, onAnswerMissing, testID: `program-state-${state.kind}` };
  switch (state.kind) {
    case 'loading':
    case 'building':
      // The takeover's sheet already shows this wait under the same test ID, so a second one
      // beneath it would be a duplicate.
      return covered ? null : (
        <ProgramWaitScreen waiting heading={programWaitHeading(state.kind, surface)} testID={ways.testID} />
      );
    // Takes neither handler, because the card brings its own buttons. `firstProgram` lets it offer
    // Umo once an acceptance has been refused.
    case 'proposed':
      return <ProgramTimeProposalCard firstProgram proposal={state} />;
    case 'refused': {
      const { reason, failedChecks } = state;
      const copy = programRefusalCopy(reason, failedChecks);
      // For these reasons the action is set to null and the refusal actions are drawn inside the
      // card instead. They have to bypass `withRetry`, which would fill the null with a retry
      // button again. Other reasons keep the action of their copy, or get the retry if it has
      // none.
      const isForUmo = PROGRAM_REFUSAL_REASONS_FOR_UMO.includes(reason);
      return (
        <StateCard
          {...ways}
          tone="caution"
          icon={ShieldWarningIcon}
          copy={isForUmo ? { ...copy, action: null } : withRetry(copy)}
        >
          {isForUmo && <ProgramRefusalActions reason={reason} failedChecks={failedChecks} />}
        </StateCard>
      );
    }
    case 'offline':
      return (
        <StateCard
          {...ways}
          tone="caution"
          icon={CloudSlashIcon}
          copy={surface === 'workout' ? WORKOUT_OFFLINE_COPY : PROGRAM_OFFLINE_COPY}
        />
      );
    case 'throttled':
      return (
        <StateCard
          {...ways}
          tone="neutral"
          icon={ShieldWarningIcon}
          copy={withRetry(PROGRAM_THROTTLED_COPY)}
        />
      );
    case 'unavailable':
      return (
        <StateCard {...ways} tone="neutral" icon={BarbellIcon} copy={withRetry(PROGRAM_UNAVAILABLE_COPY)} />
      );
    // Here the button runs `onRetry` whatever the kind of the action is, and `onAnswerMissing`
    // plays no part.
    case 'absent': {
      const { title, detail, action } = PROGRAM_ABSENT_COPY;
      return (
        <StateMessage
          testID={ways.testID}
          tone="needs-you"
          title={title}
          body={detail}
          actions={
            action && onRetry ? (
              <Button variant="ink" onPress={onRetry}>
                {action.label}
              </Button>
            ) : undefined
          }
        />
      );
    }
    // A kind without a case of its own ends here with its state in the message, instead of leaving
    // an empty place on the page.
    default:
      throw new Error(`[program] unhandled program state: ${JSON.stringify(state)}`);
  }
}
