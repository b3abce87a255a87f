/*
 * Puts the gallery page that `Slot` renders inside the providers and hosts the kit's parts rely
 * on, with the gallery's controls next to it. The settings are applied once as the module loads,
 * and `settings.surface` is then handed to the text scale.
 */
import '@/global.css';
import { PortalHost } from '@rn-primitives/portal';
import { useFonts } from 'expo-font';
import { Slot } from 'expo-router';
import { View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { MotionPreference } from '@/ui/kit/motion';
import { SheetHost } from '@/ui/kit/sheets/sheetHost';
import { TextScaleProvider } from '@/ui/kit/text/textScale';
import { APP_FONTS } from '@/ui/kit/theme/fonts';
import { GalleryControls } from '../galleryControls';
import { applySettings, settings } from '../gallerySettings';

// Runs at load, so the settings are in place before the first render reads them.
applySettings();

const fill = { flex: 1 };

export default function GalleryLayout() {
  const [ready] = useFonts(APP_FONTS);
  // Nothing is drawn until the fonts are there, so no page appears in a fallback font first.
  if (!ready) return null;
  return (
    <GestureHandlerRootView style={fill}>
      <MotionPreference />
      <View {...RTL_ATTRIBUTE} style={[fill, RTL_ROOT_STYLE]}>
        <SafeAreaProvider>
          <TextScaleProvider value={settings.surface}>
            <SheetHost>
              <GalleryControls />
              <Slot />
            </SheetHost>
            <PortalHost />
          </TextScaleProvider>
        </SafeAreaProvider>
      </View>
    </GestureHandlerRootView>
  );
}
