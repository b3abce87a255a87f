import { useEffect } from 'react';
import { useAppLanded } from '@/ui/chrome/appLanded';

const fetchPages = () =>
  Promise.all([
    import('@/features/onboarding/flow/onboardingFlow'),
    import('@/features/signIn/signInScreen'),
  ]).catch(() => {});

/** Fetches the pages that lie behind the welcome while a visitor looks at it. */
export function EntryPrefetch(): null {
  const landed = useAppLanded();
  useEffect(() => {
    if (landed) fetchPages();
  }, [landed]);
  return null;
}
