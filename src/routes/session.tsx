import { FocusScreen } from '@/features/workout/focusScreen';
import { useLoadedAhead } from '@/platform/useLoadedAhead';

const loadSummary = () => import('./workout/summary');

export default function SessionRoute() {
  useLoadedAhead(loadSummary);
  return <FocusScreen />;
}
