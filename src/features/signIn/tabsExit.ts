import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useBootstrap } from '@/session/query/useBootstrap';

/**
 * The way from here into the tabs, which open only once the app knows that the intake is complete. Usually that alone
 * moves the trainee there and takes this screen away; where both halves of the app are open, the screen goes itself.
 */
export function useTabsExit(): () => void {
  const router = useRouter();
  const { data } = useBootstrap(false);
  const [isLeaving, setLeaving] = useState(false);
  const isOpen = isLeaving && data?.kycStep === 'complete';
  useEffect(() => {
    if (!isOpen) return;
    const frame = requestAnimationFrame(() => router.replace('/(tabs)'));
    return () => cancelAnimationFrame(frame);
  }, [isOpen, router]);
  return () => setLeaving(true);
}
