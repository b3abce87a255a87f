/*
 * Shows the share card in a sheet and sends it as a picture when the footer button is pressed. The
 * card reports back through onMapSettled whether its map was drawn, and until then the button is
 * marked busy. The same ref that mounts the card is handed to shareViewAsPicture, so what is on
 * screen is what goes out. A failure ends in the log and a toast, and the sheet stays open for
 * another try.
 */
import { useRef, useState } from 'react';
import { useWindowDimensions, View, type ViewInstance } from 'react-native';
import type { ActivityDetail } from '@/domain/walks/activityHistory';
import { shareViewAsPicture } from '@/platform/sharePicture';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { ActivityShareCard, CARD_WIDTH } from './activityShareCard';

/** At either side of the picture, at least. */
const MARGIN = 16;

interface ActivityShareSheetProps extends Pick<ActivityDetail, 'entry' | 'route'> {
  open: boolean;
  onClose: () => void;
}

/** Shows the picture that will be sent, once its map is drawn; where that doesn't come, it goes without one. */
export function ActivityShareSheet({ entry, route, open, onClose }: ActivityShareSheetProps) {
  const card = useRef<ViewInstance>(null);
  const [isSending, setIsSending] = useState(false);
  // A way needs two points to make a line; with fewer the state starts at 'none', so no map is
  // asked for and the button isn't held back. From 'drawing' the card moves it to 'drawn' or, if
  // the map fails, to 'none', which also takes hasMap away from the card.
  const [map, setMap] = useFreshOnOpen<'drawing' | 'drawn' | 'none'>(open, () =>
    route.length > 1 ? 'drawing' : 'none',
  );
  // The picture has its size on every phone; a small one shows it smaller.
  const scale = Math.min(1, (useWindowDimensions().width - 2 * MARGIN) / CARD_WIDTH);
  async function share() {
    setIsSending(true);
    try {
      await shareViewAsPicture(card, {
        name: `umo-${entry.mode}`,
        folderName: 'activity-share',
        title: t('common:actions.share'),
      });
    } catch (error) {
      console.error('[activity] the card did not leave', error);
      showToast(t('app:activity.shareFailed'), { tone: 'failure' });
    }
    // The catch above swallows the error, so this line is reached after a failure too and the
    // button can be pressed again.
    setIsSending(false);
  }
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('common:actions.share')}
      initialSize="fit"
      footer={
        <GlassPillButton
          testID="activity-share-send"
          variant="activity"
          tone="ink"
          label={t('app:activity.shareSend')}
          busy={isSending || map === 'drawing'}
          onPress={share}
        />
      }
    >
      <SheetScrollView>
        <View className="items-center py-2" style={{ transform: [{ scale }], transformOrigin: 'top' }}>
          <ActivityShareCard
            ref={card}
            entry={entry}
            route={route}
            hasMap={map !== 'none'}
            onMapSettled={(isDrawn) => setMap(isDrawn ? 'drawn' : 'none')}
          />
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
