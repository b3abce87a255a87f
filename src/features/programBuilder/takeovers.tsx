/*
 * Provides the screens that take over from the builder's steps: the question before leaving, a
 * start that failed, and the result of the checks. None of them keeps state. What they show
 * follows from their props, and each press goes straight to a callback or to one of the import
 * actions. Two of them accept only the phases of `ImportFlow` they can show, so the caller has to
 * check the phase before rendering them.
 */
import type { ImportFlow } from '@/domain/program/import/importFlow';
import { importFailureLabel } from '@/domain/program/import/importLabels';
import type { ProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { Button } from '@/ui/kit/press/button';
import { StateMessage } from '@/ui/kit/stateMessage';
import { BlurTakeover } from './notes/blurTakeover';
import { ImportOutcome } from './notes/importOutcome';

interface LeaveGuardProps {
  /**
   * Changes only the body text; title, buttons and what they do are the same for a plan edit.
   */
  isPlanEdit: boolean;
  /**
   * Also answers a request to close the takeover, so dismissing the question keeps the work. Only
   * the discard button reaches `onLeave`.
   */
  onStay: () => void;
  onLeave: () => void;
}

/** Asks before what was built is thrown away. */
export const LeaveGuard = ({ isPlanEdit, onStay, onLeave }: LeaveGuardProps) => (
  <BlurTakeover
    onRequestClose={onStay}
    footer={
      <>
        <FlowAction
          testID="program-builder-stay"
          tone="brand"
          label={t('training:programImport.leave.stay')}
          onPress={onStay}
        />
        <Button variant="ghost" testID="program-builder-discard" onPress={onLeave}>
          {t('training:programImport.leave.confirm')}
        </Button>
      </>
    }
  >
    <StateMessage
      tone="wait"
      title={t('training:programBuilder.leave.title')}
      body={t(`training:programBuilder.leave.${isPlanEdit ? 'bodyEdit' : 'body'}`)}
    />
  </BlurTakeover>
);

interface FailedStartProps {
  /**
   * The cause decides whether a retry is offered. For `weekTooLong` the retry button is left out
   * and "not now" is the only one; every other cause shows both.
   */
  flow: Extract<ImportFlow, { phase: 'failed' }>;
  /**
   * Here a request to close means `leave`, the opposite of `LeaveGuard`, where it means staying.
   */
  actions: ProgramImport;
}

/** The service didn't open a draft. */
export const FailedStart = ({ flow, actions }: FailedStartProps) => (
  <BlurTakeover
    onRequestClose={actions.leave}
    footer={
      <>
        {flow.cause !== 'weekTooLong' && (
          <FlowAction tone="brand" label={t('common:actions.retry')} onPress={actions.retry} />
        )}
        <Button variant="ghost" onPress={actions.leave}>
          {t('common:actions.notNow')}
        </Button>
      </>
    }
  >
    <StateMessage
      tone="ours"
      title={t('training:programBuilder.failed.title')}
      body={importFailureLabel(flow)}
    />
  </BlurTakeover>
);

interface BuiltOutcomeProps {
  /**
   * Both phases carry a `result` and the open view, so the body is built the same way for either.
   * The phase only picks the button: `activated` ends with `leave`, `rejected` goes back through
   * `repair`. Progress stands at 100 in both cases.
   */
  flow: Extract<ImportFlow, { phase: 'activated' | 'rejected' }>;
  actions: ProgramImport;
}

/** The programme is the trainee's, or the checks turned it down. */
export const BuiltOutcome = ({ flow, actions }: BuiltOutcomeProps) => (
  <SteppedFlow
    step={{
      id: 'outcome',
      label: t('training:programBuilder.crumb.review'),
      body: <ImportOutcome result={flow.result} view={flow.open.view} />,
    }}
    progress={{ kind: 'fraction', percent: 100 }}
    transitionDirection="forward"
    footer={
      flow.phase === 'activated' ? (
        <FlowAction
          testID="program-builder-done"
          tone="brand"
          label={t('training:programBuilder.cta.done')}
          onPress={actions.leave}
        />
      ) : (
        <FlowAction
          testID="program-builder-repair"
          tone="brand"
          label={t('training:programImport.outcome.backToReview')}
          onPress={actions.repair}
        />
      )
    }
  />
);
