/*
 * Lets someone leaf through the looks of an activity's sticker over a sample photo and copy, save
 * or share the one in front. The model is built from the entry and the route, and its list of
 * looks gives the carousel its pages. Each page puts its view into a list of refs, and the three
 * buttons act on the view at the current page's place. Copy, save and share all run through one
 * function that catches what they throw and reports it in a status line, which clears itself after
 * a while.
 */
import { CopyIcon } from 'phosphor-react-native/src/icons/Copy';
import { DownloadSimpleIcon } from 'phosphor-react-native/src/icons/DownloadSimple';
import { ShareNetworkIcon } from 'phosphor-react-native/src/icons/ShareNetwork';
import { useEffect, useMemo, useRef, useState } from 'react';
import { AccessibilityInfo, useWindowDimensions, View, type ViewInstance } from 'react-native';
import type { ActivityDetail } from '@/domain/walks/activityHistory';
import { copyViewAsPicture, keepViewAsPicture, shareViewAsPicture } from '@/platform/sharePicture';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { BannerCarousel } from '@/ui/kit/bannerCarousel';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { notifySuccess } from '@/ui/kit/press/haptics';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { brandColor } from '@/ui/kit/theme/schemeColors';
import { type StickerLook, stickerModel } from './stickerModel';
import { StickerView } from './stickerView';

/**
 * The size at scale 1. The photo frame and the carousel pages are both sized from it, so a sticker
 * stays centred over the photo.
 */
const PHOTO = { width: 268, height: 476 };
/** What the sheet needs besides the photo. */
const CHROME_HEIGHT = 330;
/**
 * Below this the photo shrinks no further, however low the window is; the floor is reached at a
 * height of about 520.
 */
const SMALLEST_SCALE = 0.4;
const STATUS_MS = 2400;
const BUTTON = 52;
const GREEN = brandColor('umo-green', 'dark');

const LOOK_NAMES: Record<StickerLook, TextKey> = {
  all: 'app:activity.sticker.lookAll',
  side: 'app:activity.sticker.lookSide',
  table: 'app:activity.sticker.lookTable',
  big: 'app:activity.sticker.lookBig',
  route: 'app:activity.sticker.lookRoute',
};

interface ActivityStickerSheetProps extends Pick<ActivityDetail, 'entry' | 'route'> {
  open: boolean;
  onClose: () => void;
}

/** An activity as a sticker, to lay over a photo of one's own. */
export function ActivityStickerSheet({ entry, route, open, onClose }: ActivityStickerSheetProps) {
  // Trimming and fitting the route walks over all its points, so it is done again only when the
  // entry or the route changes, not at each turn of a page.
  const model = useMemo(() => stickerModel({ entry, route }), [entry, route]);
  const [page, setPage] = useState(0);
  // One place per carousel page, at the same index as model.looks. A place is null while its page
  // isn't mounted.
  const stickers = useRef<(ViewInstance | null)[]>([]);
  const { status, tell } = useStatus();
  const { height } = useWindowDimensions();
  // The room left after the other parts of the sheet, as a share of the photo's full height,
  // between 0.4 and 1. A window 600 high gives (600 - 330) / 476, about 0.57; from 806 upwards the
  // photo has its full size.
  const scale = Math.max(SMALLEST_SCALE, Math.min(1, (height - CHROME_HEIGHT) / PHOTO.height));
  // An index outside the list falls back to 'all', the look that every model has.
  const nameOf = (index: number) => t(LOOK_NAMES[model.looks[index] ?? 'all']);

  // Runs an action on the sticker in front. It does nothing if that page has no view, and it never
  // rejects because of the action: an error is logged and told in the status line. That is why the
  // buttons can call it without waiting for it.
  async function send(act: (sticker: ViewInstance) => Promise<void>): Promise<void> {
    const sticker = stickers.current[page];
    if (!sticker) return;
    try {
      await act(sticker);
    } catch (error) {
      console.error('[activity] the sticker did not leave', error);
      tell(t('app:activity.sticker.failed'));
    }
  }
  // The haptic and the message come at once, before the picture has been made. If copying then
  // throws, send puts the failure message in place of this one.
  const copy = () => {
    notifySuccess();
    tell(t('app:activity.sticker.copied'));
    send(copyViewAsPicture);
  };
  const save = () =>
    send(async (sticker) => {
      // A false result is no error: it comes back normally and is told as missing access to the
      // photos. Anything thrown goes to the catch in send instead.
      const isSaved = await keepViewAsPicture(sticker);
      if (isSaved) notifySuccess();
      tell(t(isSaved ? 'app:activity.sticker.saved' : 'app:activity.sticker.noPhotoAccess'));
    });
  // shareViewAsPicture takes a ref, while the other two actions take the view itself, so the view
  // is wrapped in an object with a current field.
  const share = () =>
    send((sticker) =>
      shareViewAsPicture(
        { current: sticker },
        { name: 'umo-sticker', folderName: 'activity-share', title: t('common:actions.share') },
      ),
    );

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:activity.sticker.title')}
      initialSize="large"
      scheme="dark"
      bodyBleed
      footer={
        <View className="gap-2">
          <StickerStatus message={status} />
          <View className="flex-row items-center gap-2">
            <View className="flex-1">
              <GlassPillButton
                testID="sticker-copy"
                variant="activity"
                tone="paper"
                icon={CopyIcon}
                label={t('app:activity.sticker.copy')}
                onPress={copy}
              />
            </View>
            <GlassIconButton
              size={BUTTON}
              accessibilityLabel={t('common:actions.save')}
              fallbackIcon={<Icon as={DownloadSimpleIcon} preset="utility" />}
              onPress={save}
            />
            <GlassIconButton
              size={BUTTON}
              accessibilityLabel={t('common:actions.share')}
              fallbackIcon={<Icon as={ShareNetworkIcon} preset="utility" />}
              onPress={share}
            />
          </View>
        </View>
      }
    >
      <View testID="sticker-sheet" className="flex-1 justify-center gap-3">
        <View>
          <View className="absolute inset-x-0 top-0 items-center">
            <View
              className="overflow-hidden rounded-card bg-card"
              style={{ width: PHOTO.width * scale, height: PHOTO.height * scale }}
            >
              <BlurImage
                source="activity/share-sticker-photo.webp"
                accessibilityLabel={t('app:activity.sticker.photoAlt')}
                className="size-full"
              />
            </View>
          </View>
          <BannerCarousel
            pages={model.looks.map((key) => ({ key }))}
            page={page}
            onPageChange={setPage}
            gutter={0}
            gap={0}
            getDotLabel={nameOf}
            activeDotColor={GREEN}
            renderPage={(index) => (
              <View className="items-center justify-center" style={{ height: PHOTO.height * scale }}>
                <View style={{ transform: [{ scale }] }}>
                  <StickerView
                    ref={(view) => {
                      // React calls this with null when the page unmounts, which empties the place
                      // again. The braces matter: without them the assignment would be returned,
                      // and React may take what a ref callback returns for a cleanup.
                      stickers.current[index] = view;
                    }}
                    model={model}
                    look={model.looks[index] ?? 'all'}
                  />
                </View>
              </View>
            )}
          />
        </View>
        <Text className="text-center font-sans-medium">{nameOf(page)}</Text>
      </View>
    </Sheet>
  );
}

/** A line that goes by itself. */
function useStatus() {
  const [status, setStatus] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer still running when the sheet unmounts is cancelled, so it can't set state on something
  // that is gone.
  useEffect(() => () => clearTimeout(timer.current), []);
  const tell = (message: string) => {
    // Without this, the timer of an earlier message would wipe out the new one too soon: after a
    // message at 0 ms and another at 2000 ms, the second would vanish at 2400 ms instead of 4400
    // ms.
    clearTimeout(timer.current);
    setStatus(message);
    // The line is gone again after a moment, so it is also spoken for those who use a screen
    // reader.
    AccessibilityInfo.announceForAccessibility(message);
    timer.current = setTimeout(() => setStatus(''), STATUS_MS);
  };
  return { status, tell };
}

/**
 * Stays mounted with an empty message as well, so the text component sees the change from one
 * message to the next. Touches pass through it.
 */
const StickerStatus = ({ message }: { message: string }) => (
  <View className="pointer-events-none">
    <StaggeredText
      text={message}
      unit="word"
      alignment="center"
      direction={-1}
      durationMs={420}
      staggerMs={0}
      debounceMs={0}
      travel={15}
      fontSize={12}
      lineHeight={20}
      fontFamily="GoogleSans_400Regular"
      color={GREEN}
    />
  </View>
);
