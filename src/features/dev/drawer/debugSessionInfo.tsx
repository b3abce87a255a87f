import { useState } from 'react';
import { debugSessionFacts, nativeBuildFacts } from '@/domain/dev/sessionFacts';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { DebugFacts } from './debugFacts';

/** Who one is, and in which build. */
export function DebugSessionInfo() {
  const { state } = useSession();
  const { data: bootstrap, isError } = useBootstrap();
  const [build] = useState(nativeBuildFacts);
  const [now] = useState(Date.now);
  const facts = debugSessionFacts({ state, bootstrap, bootstrapError: isError, now });
  return <DebugFacts title={t('dev:session.section')} facts={[...build, ...facts]} />;
}
