/*
 * Builds the sheet's plainer pages: the question before leaving, the wait, the failure and the
 * outcome. Each function turns its arguments into a title, a body and perhaps a footer, and holds
 * no state. The sheet calls the one that fits the phase and supplies the handlers, so what a
 * button leads to is decided there.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ImportFlow } from '@/domain/program/import/importFlow';
import { importFailureLabel } from '@/domain/program/import/importLabels';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { Button } from '@/ui/kit/press/button';
import { Spinner } from '@/ui/kit/spinner';
import { StateMessage } from '@/ui/kit/stateMessage';
import { ImportOutcome } from '../notes/importOutcome';

/** What the sheet shows at one moment of an import. */
export interface SheetPage {
  title: string;
  subtitle?: string;
  body: ReactNode;
  /**
   * Left out where there is nothing to confirm, as while a programme is being read.
   */
  footer?: ReactNode;
}

/**
 * Staying is the prominent button and leaving the quiet one. Neither is tied to a phase, so the
 * page can stand over whichever one the question came up in.
 */
export const leavePage = (answers: { onStay: () => void; onLeave: () => void }): SheetPage => ({
  title: '',
  body: (
    <StateMessage
      tone="wait"
      title={t('training:programImport.leave.title')}
      body={t('training:programImport.leave.body')}
    />
  ),
  footer: (
    <View className="gap-3">
      <FlowAction
        testID="program-import-stay"
        tone="brand"
        label={t('training:programImport.leave.stay')}
        onPress={answers.onStay}
      />
      <Button variant="ghost" testID="program-import-leave" onPress={answers.onLeave}>
        {t('training:programImport.leave.confirm')}
      </Button>
    </View>
  ),
});

/**
 * Has no button of its own: the page gives way when the flow moves on to another phase.
 */
export const readingPage = (): SheetPage => ({
  title: t('training:programImport.entry.title'),
  body: (
    <View className="gap-4">
      <StateMessage
        tone="working"
        title={t('training:programImport.source.reading')}
        body={t('training:programImport.source.readingNote')}
      />
      <Spinner />
    </View>
  ),
});

/**
 * Takes the whole failed flow and not just a message, as the label is worked out from it.
 */
export const failedPage = (
  flow: Extract<ImportFlow, { phase: 'failed' }>,
  onRetry: () => void,
): SheetPage => ({
  title: t('training:programImport.entry.title'),
  body: (
    <StateMessage
      tone="ours"
      title={t('training:programImport.source.failedTitle')}
      body={importFailureLabel(flow)}
    />
  ),
  footer: (
    <FlowAction
      testID="program-import-retry"
      tone="brand"
      label={t('common:actions.retry')}
      onPress={onRetry}
    />
  ),
});

/**
 * Both endings share the body, and the phase picks the single button: an activated programme is
 * done with, a rejected one goes back for repair. The view comes along so that the result can be
 * shown against the draft it belongs to.
 */
export const outcomePage = (
  { phase, result, open }: Extract<ImportFlow, { phase: 'activated' | 'rejected' }>,
  { onDone, onRepair }: { onDone: () => void; onRepair: () => void },
): SheetPage => ({
  title: '',
  body: <ImportOutcome result={result} view={open.view} />,
  footer:
    phase === 'activated' ? (
      <FlowAction
        testID="program-import-done"
        tone="brand"
        label={t('training:programImport.outcome.done')}
        onPress={onDone}
      />
    ) : (
      <FlowAction
        testID="program-import-repair"
        tone="brand"
        label={t('training:programImport.outcome.backToReview')}
        onPress={onRepair}
      />
    ),
});
