import { View } from 'react-native';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { isWalkTooShort } from '@/domain/walks/walkTotals';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { ACTIVITY_LIVE_COPY } from './activityLiveCopy';

interface WalkEndSheetProps {
  mode: ActivityMode;
  open: boolean;
  /** An ISO time. */
  startedAt: string | null;
  /** The phone has a store in which the activity will be kept. */
  hasStore: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/** One press in a pocket doesn't end an activity. */
export function WalkEndSheet({ mode, open, startedAt, hasStore, onClose, onConfirm }: WalkEndSheetProps) {
  const copy = ACTIVITY_LIVE_COPY[mode];
  // The store gets no activity that was over at once, so none is promised.
  const [isLong] = useFreshOnOpen(
    open,
    () => startedAt !== null && !isWalkTooShort(new Date(startedAt), new Date()),
  );
  return (
    <Sheet
      open={open}
      onClose={onClose}
      initialSize="fit"
      title={t(copy.confirm)}
      subtitle={hasStore && isLong ? t('app:walk.endConfirmBody') : undefined}
      footer={
        <View className="gap-2">
          <GlassPillButton
            testID="activity-finish-confirm"
            variant="activity"
            tone="destructive"
            label={t(copy.finish)}
            onPress={onConfirm}
          />
          <GlassPillButton variant="activity" label={t(copy.keep)} onPress={onClose} />
        </View>
      }
    />
  );
}
