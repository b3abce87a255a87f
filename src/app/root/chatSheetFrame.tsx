import type { ReactNode } from 'react';
import { Platform, ScrollView } from 'react-native';
import { TopInsetOverride } from '@/ui/chrome/stableInsets';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { DECORATIVE } from '@/ui/kit/decorative';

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
  <TopInsetOverride value={asSheet ? CHAT_SHEET_TOP_INSET : null}>
    {asSheet && Platform.OS === 'android' && <ScrollingGround />}
    {children}
  </TopInsetOverride>
);

/**
 * Android lets a finger pull its sheet down everywhere but on one list: the first that takes part in nested scrolling as the
 * sheet is laid out. The conversation only comes later, so that this empty list stands in for it, behind all else: the sheet
 * is pulled by its header.
 */
function ScrollingGround() {
  const top = useHeaderHeight();
  return (
    <ScrollView
      {...DECORATIVE}
      nestedScrollEnabled
      className="pointer-events-none absolute inset-x-0 bottom-0"
      style={{ top }}
    />
  );
}
