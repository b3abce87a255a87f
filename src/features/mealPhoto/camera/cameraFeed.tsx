/*
 * Draws the controls over the camera picture and turns touches into calls on `camera`, which holds
 * access, flash, mode and shots; nothing here keeps state of its own. The mode can change by a tap
 * on a tab or by a swipe, and both end in `setMode`. Until access is granted, flash, tabs, swipe
 * and shutter are off, while closing and the gallery stay within reach. If the camera is denied or
 * unavailable, a message with a second way to the gallery lies on top.
 */
import { ImagesIcon } from 'phosphor-react-native/src/icons/Images';
import { LightningIcon } from 'phosphor-react-native/src/icons/Lightning';
import { LightningAIcon } from 'phosphor-react-native/src/icons/LightningA';
import { LightningSlashIcon } from 'phosphor-react-native/src/icons/LightningSlash';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HAS_FLASH } from '@/platform/camera';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { FEED_CHROME_TOP_INSET_CLASSNAME, FeedScrim } from '../feedChrome';
import { MealCameraWindow } from './cameraWindow';
import type { MealCameraMode } from './frameShapes';
import { useMealCameraSwipe } from './modeSwipe';
import { MealShotStack } from './shotStack';
import type { MealCamera } from './useMealCamera';

/**
 * Their order here is their order on the screen. `as const` keeps each mode a literal type; as a
 * plain string it couldn't be passed to `onMode`.
 */
const MEAL_CAMERA_MODES = [
  { mode: 'plate', label: 'app:nutrition.capture.modePlate' },
  { mode: 'barcode', label: 'app:nutrition.capture.modeBarcode' },
] as const;
/**
 * Fixed, with the tabs sharing it evenly. The control stands centred because its neighbours are
 * equally wide: where there is no flash, an empty view of the button's size holds that place.
 */
const MEAL_CAMERA_MODE_CONTROL_WIDTH = 180;

/**
 * The label and glyph name the current setting, not the one that a press leads to. Only `on` is
 * tinted as well; `auto` and `off` differ by glyph alone.
 */
const FLASHES = {
  auto: { label: 'app:nutrition.capture.flashAuto', glyph: LightningAIcon },
  on: { label: 'app:nutrition.capture.flashOn', glyph: LightningIcon },
  off: { label: 'app:nutrition.capture.flashOff', glyph: LightningSlashIcon },
} as const;

/**
 * Holds just the two kinds of access that get a message, so a new one needs an entry here and a
 * place in the check that picks the message.
 */
const BLOCKED = {
  denied: 'app:nutrition.capture.cameraDenied',
  unavailable: 'app:nutrition.capture.cameraUnavailable',
} as const;

interface MealCameraFeedProps {
  camera: MealCamera;
  /** The shots lie over it. */
  covered: boolean;
  onClose: () => void;
  /** Back to the shots. */
  onDeck: () => void;
  onGallery: () => void;
}

/** Everything over what the camera sees. */
export function MealCameraFeed({ camera, covered, onClose, onDeck, onGallery }: MealCameraFeedProps) {
  // Any one of three things disables the shutter: no access, `full`, or a shot still being taken.
  // The last keeps a quick second tap from starting another shot meanwhile.
  const { access, flash, mode, setMode, cycleFlash, shoot, shooting, full, shots } = camera;
  const insets = useSafeAreaInsets();
  const granted = access === 'granted';
  // Access that is neither granted nor blocked gives no message: the controls are disabled, but
  // nothing claims that the camera was refused. The two comparisons also narrow `access` to the
  // keys of `BLOCKED`, and a message makes the window `blind`.
  const message = access === 'denied' || access === 'unavailable' ? t(BLOCKED[access]) : undefined;
  // Hooks have to run on every render, so the swipe is switched off by a flag instead of being
  // left out. Without `covered` in it, a swipe across the shots could change the mode underneath.
  const swipe = useMealCameraSwipe({ disabled: !granted || covered, mode, onMode: setMode });
  // The detector and its inner view stay mounted while the shots cover the feed, as the gesture
  // needs a view to be attached to. Only the contents go.
  return (
    <GestureDetector gesture={swipe}>
      <View className="absolute inset-0">
        {!covered && (
          <>
            <MealCameraWindow mode={mode} blind={message !== undefined} />
            <FeedScrim />
            <View
              className="absolute inset-0 justify-between px-5"
              style={{ paddingTop: insets.top, paddingBottom: insets.bottom + 20 }}
            >
              <View className={cn('flex-row items-center justify-between', FEED_CHROME_TOP_INSET_CLASSNAME)}>
                {HAS_FLASH ? (
                  <GlassIconButton
                    size={GLASS_NAVIGATION_CONTROL_SIZE}
                    surface="media"
                    disabled={!granted}
                    accessibilityLabel={t(FLASHES[flash].label)}
                    fallbackIcon={
                      <Icon
                        as={FLASHES[flash].glyph}
                        size={20}
                        weight="fill"
                        className={cn(flash === 'on' && 'text-media-chrome-accent')}
                      />
                    }
                    onPress={cycleFlash}
                  />
                ) : (
                  <View style={{ width: GLASS_NAVIGATION_CONTROL_SIZE }} />
                )}
                <MealCameraModeControl disabled={!granted} mode={mode} onMode={setMode} />
                <GlassIconButton
                  size={GLASS_NAVIGATION_CONTROL_SIZE}
                  surface="media"
                  accessibilityLabel={t('ui:sheet.close')}
                  fallbackIcon={<Icon as={XIcon} size={20} weight="bold" />}
                  onPress={onClose}
                />
              </View>
              <View className="flex-row items-center justify-between">
                <View className="w-16 items-center">
                  <GlassIconButton
                    size={52}
                    surface="media"
                    accessibilityLabel={t('app:nutrition.capture.modeGallery')}
                    fallbackIcon={<Icon as={ImagesIcon} size={24} />}
                    onPress={onGallery}
                  />
                </View>
                <Shutter disabled={!granted || full || shooting} onPress={shoot} />
                <View className="w-16 items-center">
                  <MealShotStack shots={shots} onPress={onDeck} />
                </View>
              </View>
            </View>
            {message && <WithoutCamera message={message} onGallery={onGallery} />}
          </>
        )}
      </View>
    </GestureDetector>
  );
}

/** Photos of the library make a meal as well. */
const WithoutCamera = ({ message, onGallery }: { message: string; onGallery: () => void }) => (
  <View className="absolute inset-0 items-center justify-center gap-5 px-12" style={PASS_TOUCHES}>
    <Text className="text-center text-media-chrome-foreground">{message}</Text>
    <Button testID="meal-open-library" onPress={onGallery}>
      {t('app:nutrition.capture.modeGallery')}
    </Button>
  </View>
);

/**
 * Sits between two boxes of equal width, which keeps it in the middle whatever the stack of shots
 * shows. The pressed style applies only while enabled; it would otherwise lift a disabled shutter
 * from 45 to 80 percent opacity.
 */
const Shutter = ({ disabled, onPress }: { disabled: boolean; onPress: () => void }) => (
  <Pressable
    testID="meal-shutter"
    role="button"
    aria-label={t('app:nutrition.capture.takeShot')}
    disabled={disabled}
    onPress={onPress}
    className={cn(
      'size-20 items-center justify-center rounded-full border-2 border-media-chrome-foreground',
      disabled ? 'opacity-45' : 'active:opacity-80',
    )}
  >
    <View className="size-17 rounded-full bg-media-chrome-foreground" />
  </Pressable>
);

interface MealCameraModeControlProps {
  disabled: boolean;
  mode: MealCameraMode;
  onMode: (mode: MealCameraMode) => void;
}

/**
 * `disabled` goes to the tabs as well as to the frame, since dimming alone wouldn't stop a press.
 * Labels don't grow with the system's text size, because the width around them is fixed. A tap on
 * the selected tab still calls `onMode`, with the mode that is already set.
 */
const MealCameraModeControl = ({ disabled, mode, onMode }: MealCameraModeControlProps) => (
  <View
    role="tablist"
    className={cn('h-11 flex-row rounded-full bg-media-chrome/55 p-1', disabled && 'opacity-50')}
    style={{ width: MEAL_CAMERA_MODE_CONTROL_WIDTH }}
  >
    {MEAL_CAMERA_MODES.map((tab) => (
      <Pressable
        key={tab.mode}
        role="tab"
        aria-selected={tab.mode === mode}
        disabled={disabled}
        onPress={() => onMode(tab.mode)}
        className={cn(
          'flex-1 items-center justify-center rounded-full',
          tab.mode === mode && 'bg-media-chrome-foreground/24',
        )}
      >
        <Text className="font-sans-semibold text-media-chrome-foreground text-sm" maxFontSizeMultiplier={1}>
          {t(tab.label)}
        </Text>
      </Pressable>
    ))}
  </View>
);
