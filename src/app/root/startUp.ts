import { preventAutoHideAsync } from 'expo-splash-screen';
import { initTraineeSentry } from '@/app/crash/crashClient';
import { loadFonts } from '@/platform/fonts';
import { installFootPublisher } from '@/ui/chrome/pinnedFoot';
import { APP_FONTS } from '@/ui/kit/theme/fonts';
import { FocusedFoot } from './focusedFoot';
import { clearImagesAfterUpdate } from './imageCaches';

// What happens once in the life of the process. The root route imports this first, before the rest of the app is read.

// The splash takes the launch screen away when it has drawn the same picture.
preventAutoHideAsync();
// They travel while the app is read. The root layout waits for them and tells of a failure.
loadFonts(APP_FONTS).catch(() => {});
installFootPublisher(FocusedFoot);
clearImagesAfterUpdate();
initTraineeSentry();
