import { useState } from 'react';
import { FocusScreen } from '@/features/workout/focusScreen';
import { useLoadedAhead } from '@/platform/useLoadedAhead';

const loadSummary = () => import('./workout/summary');

export default function SessionRoute() {
  const [stands, setStands] = useState(false);
  useLoadedAhead(loadSummary, stands);
  return <FocusScreen onStanding={setStands} />;
}
