import { preventAutoHideAsync } from 'expo-splash-screen';
import { initTraineeSentry } from '@/app/crash/crashClient';
import { installFootPublisher } from '@/ui/chrome/pinnedFoot';
import { FocusedFoot } from './focusedFoot';
import { clearImagesAfterUpdate } from './imageCaches';

/** What happens once in the life of the process, before anything is drawn. */
export function startUp(): void {
  installFootPublisher(FocusedFoot);
  clearImagesAfterUpdate();
  // The splash takes the launch screen away when it has drawn the same picture.
  preventAutoHideAsync();
  initTraineeSentry();
}
