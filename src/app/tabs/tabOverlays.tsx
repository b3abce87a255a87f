import { ToastHost } from '@/app/feet/toastHost';
import { DateSheet } from './dateSheet';
import { useSheetDeepLink } from './sheetLink';

/** What every screen of the app may have over it, also one that a link opened before the tabs. */
export function Overlays() {
  useSheetDeepLink();
  return (
    <>
      <ToastHost />
      <DateSheet />
    </>
  );
}
