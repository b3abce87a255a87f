import { lazy, Suspense, useState } from 'react';
import { useHealthPreAsk } from '@/domain/nudges/healthPreAsk';

const HealthPreAskDrawer = lazy(async () => ({
  default: (await import('./healthPreAskDrawer')).HealthPreAskDrawer,
}));

/**
 * Says what access to the health store is for, before the system asks. A screen that lies over the tabs has a nested one
 * of its own. Its drawer is fetched with the first question.
 */
export function HealthPreAskHost({ nested = false }: { nested?: boolean }) {
  const [place] = useState({ nested });
  const { open, feature } = useHealthPreAsk(place);
  const [everOpen, setEverOpen] = useState(false);
  if (open && !everOpen) setEverOpen(true);
  return (
    <Suspense fallback={null}>{everOpen && <HealthPreAskDrawer open={open} feature={feature} />}</Suspense>
  );
}
