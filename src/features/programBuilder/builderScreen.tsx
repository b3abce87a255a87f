import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { isHandBuilt } from '@/domain/program/import/importFlow';
import { useProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useLeaveWhenSeen } from '@/ui/chrome/useLeaveWhenSeen';
import { SteppedFlow } from '@/ui/flow/steppedFlow';
import { QueryState } from '@/ui/kit/queryState';
import { BuilderFlow } from './builderFlow';
import { BuiltOutcome, FailedStart } from './takeovers';

/** Builds a programme by hand. It stays as long as there is one to build. */
export function ProgramBuilderScreen() {
  const { actions, flow } = useProgramImport();
  const router = useRouter();
  const isBuilding = isHandBuilt(flow);

  // After a reload nobody has asked for a programme, but one may be half built.
  const [hasLooked, setLooked] = useState(isBuilding);
  const look = useEffectEvent(() => {
    if (!hasLooked) actions.comeBack().finally(() => setLooked(true));
  });
  useEffect(() => look(), []);

  const [isBuilt, setBuilt] = useState(false);
  if (flow.phase === 'activated' && !isBuilt) setBuilt(true);

  const isOver = hasLooked && !isBuilding;
  useLeaveWhenSeen(isOver, () => {
    // The new programme's workouts are there, not on the page that led to the builder.
    if (isBuilt) router.dismissTo('/training');
    else leaveRoute(router, '/training');
  });

  if (!isBuilding) return isOver ? null : <Looking onLeave={() => leaveRoute(router, '/training')} />;
  switch (flow.phase) {
    case 'failed':
      return <FailedStart flow={flow} actions={actions} />;
    case 'activated':
    case 'rejected':
      return <BuiltOutcome flow={flow} actions={actions} />;
    default:
      return <BuilderFlow />;
  }
}

/** On a bad line it may take a while to find what was begun. */
const Looking = ({ onLeave }: { onLeave: () => void }) => (
  <SteppedFlow
    step={{
      id: 'looking',
      label: t('training:programBuilder.crumb.intro'),
      body: (
        <QueryState pending error={false} hasData={false}>
          {null}
        </QueryState>
      ),
    }}
    transitionDirection="forward"
    onBack={onLeave}
  />
);
