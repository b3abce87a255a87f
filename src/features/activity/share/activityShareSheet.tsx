import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { ActivityDetail } from '@/domain/walks/activityHistory';
import { shareViewAsPicture } from '@/platform/sharePicture';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { ActivityShareCard } from './activityShareCard';

interface ActivityShareSheetProps extends Pick<ActivityDetail, 'entry' | 'route'> {
  open: boolean;
  onClose: () => void;
}

/** Shows the picture that will be sent: its map has to be drawn before it can be taken. */
export function ActivityShareSheet({ entry, route, open, onClose }: ActivityShareSheetProps) {
  const card = useRef<ViewInstance>(null);
  const [isSending, setIsSending] = useState(false);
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
          busy={isSending}
          onPress={share}
        />
      }
    >
      <SheetScrollView>
        <View className="items-center py-2">
          <ActivityShareCard ref={card} entry={entry} route={route} />
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
