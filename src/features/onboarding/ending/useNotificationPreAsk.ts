import { useEffect, useRef, useState } from 'react';
import {
  markNotificationPromptSeen,
  type NotificationPermissionState,
  notificationPermission,
} from '@/domain/notifications/notificationPermission';

type Page = 'unseen' | 'asking' | 'decided' | 'seen';

/**
 * Explains notifications once, before the system asks. The flow passes through `gate`, which holds it up only while the
 * page stands there; the page stays until it is released.
 */
export function useNotificationPreAsk() {
  const [permission, setPermission] = useState<NotificationPermissionState | null>(null);
  const [page, setPage] = useState<Page>('unseen');
  const [busy, setBusy] = useState(false);
  /** Known at once, so that two passes at the same moment show one page. */
  const isShown = useRef(false);
  const goOn = useRef<(() => void) | null>(null);

  useEffect(() => {
    notificationPermission.read().then(setPermission, () => {});
  }, []);

  async function gate(next: () => void): Promise<void> {
    if (isShown.current) return next();
    const state = await notificationPermission.read().catch(() => null);
    if (state) setPermission(state);
    if (!state || state === 'granted' || isShown.current) return next();
    isShown.current = true;
    goOn.current = next;
    setPage('asking');
    markNotificationPromptSeen().catch(() => {});
  }

  function later(): void {
    setBusy(false);
    const next = goOn.current;
    // The page was taken away before the system had its answer.
    if (!next) return;
    goOn.current = null;
    setPage('decided');
    next();
  }

  return {
    visible: page === 'asking' || page === 'decided',
    /** The page is still to come. */
    upcoming: page === 'unseen' && (permission === 'askable' || permission === 'blocked'),
    blocked: permission === 'blocked',
    decided: page === 'decided',
    busy,
    gate,
    later,

    /** Whatever the answer, the flow goes on. */
    async allow(): Promise<void> {
      setBusy(true);
      try {
        if (permission === 'blocked') await notificationPermission.openSettings();
        else await notificationPermission.request();
      } catch {}
      later();
    },

    /** Takes the page away, to be shown again. */
    cancel(): void {
      isShown.current = false;
      goOn.current = null;
      setPage('unseen');
    },

    /** Takes the page away for good. */
    release: () => setPage((last) => (last === 'unseen' ? last : 'seen')),
  };
}
