import { useState } from 'react';
import { FocusScreen } from '@/features/workout/focusScreen';
import { useLoadedAhead } from '@/platform/useLoadedAhead';

/** The end of a workout leads through these, with or without a connection. */
const loadEnd = () =>
  Promise.all([import('./workout/_layout'), import('./workout/summary'), import('./workout/index')]);

export default function SessionRoute() {
  const [stands, setStands] = useState(false);
  useLoadedAhead(loadEnd, stands);
  return <FocusScreen onStanding={setStands} />;
}
