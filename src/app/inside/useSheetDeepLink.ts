import { useGlobalSearchParams, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { dispatchShell, useShellState } from '@/session/shell/shellState';

/** Keeps the address and the date sheet in step: a link may open it, and the last change on either side wins. */
export function useSheetDeepLink(): void {
  const router = useRouter();
  const { sheet = '' } = useGlobalSearchParams<{ sheet?: string | string[] }>();
  const asked = String(Array.isArray(sheet) ? sheet[0] : sheet);
  const open = useShellState(({ dateSheetOpen }) => dateSheetOpen) ? 'date' : '';
  /** What both sides last agreed on. */
  const agreed = useRef('');

  useEffect(() => {
    if (open === agreed.current) return;
    agreed.current = open;
    // What a link told the sheet, in `i`, is of no more use.
    router.setParams({ sheet: open || undefined, i: undefined });
  });
  useEffect(() => {
    if (asked === agreed.current) return;
    agreed.current = asked;
    dispatchShell({ type: asked === 'date' ? 'OPEN_DATE_SHEET' : 'CLOSE_DATE_SHEET' });
  }, [asked]);
}
