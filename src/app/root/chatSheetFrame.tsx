import type { ReactNode } from 'react';
import { TopInsetOverride } from '@/ui/chrome/stableInsets';

/** Value of the chat's parameter `over`: it opens as a sheet, and the workout session stays in sight behind it. */
export const CHAT_OVER_SESSION = 'session';

/** A sheet begins below the status bar and under its grabber. */
const CHAT_SHEET_TOP_INSET = -12;

export const isChatOverSession = (over: string | string[] | undefined): boolean =>
  (Array.isArray(over) ? over[0] : over) === CHAT_OVER_SESSION;

export const chatScreenOptions = ({ route }: { route: { params?: object } }) => {
  const { over } = (route.params ?? {}) as { over?: string | string[] };
  if (!isChatOverSession(over)) return { gestureEnabled: false };
  return {
    presentation: 'formSheet' as const,
    sheetGrabberVisible: true,
    sheetAllowedDetents: [1],
    gestureEnabled: true,
  };
};

export const ChatSheetFrame = ({ asSheet, children }: { asSheet: boolean; children: ReactNode }) => (
  <TopInsetOverride value={asSheet ? CHAT_SHEET_TOP_INSET : null}>{children}</TopInsetOverride>
);
