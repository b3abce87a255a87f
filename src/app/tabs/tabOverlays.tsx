import { ToastHost } from '@/app/feet/toastHost';
import { DateSheet } from './dateSheet';
import { useSheetDeepLink } from './sheetLink';

/** What the tabs show over whole screens, their own and those opened from them. */
export function Overlays() {
  useSheetDeepLink();
  return (
    <>
      <ToastHost />
      <DateSheet />
    </>
  );
}
