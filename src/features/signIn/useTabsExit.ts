import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useIntakeOver } from '@/domain/intake/intakeOver';

/**
 * The way from here into the tabs, which open only once the app knows that the intake is over. Usually that alone
 * moves the trainee there and takes this screen away; where both halves of the app are open, the screen goes itself.
 */
export function useTabsExit(): () => void {
  const router = useRouter();
  const isOver = useIntakeOver();
  const [isLeaving, setLeaving] = useState(false);
  const isOpen = isLeaving && isOver === true;
  useEffect(() => {
    if (!isOpen) return;
    const frame = requestAnimationFrame(() => router.replace('/(tabs)'));
    return () => cancelAnimationFrame(frame);
  }, [isOpen, router]);
  return () => setLeaving(true);
}
