/*
 * Shows the day's water against its goal over a picture, and brings up the entry sheet as soon as
 * it opens. One Water object feeds both sheets: the editor is built on it, its data fills the
 * total, and its saving and error states steer the dock's button and the entry sheet. That button
 * adds water, sends a failed entry again or reads the day again, depending on the state.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import type { Water } from '@/domain/today/water/useWater';
import { useWaterEditor } from '@/domain/today/water/useWaterEditor';
import { waterLitres } from '@/domain/today/water/waterWords';
import { t } from '@/session/i18n/t';
import { LTR_TEXT_STYLE } from '@/ui/kit/direction';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import { WaterEntrySheet } from './waterEntrySheet';

interface TodayWaterSheetProps {
  open: boolean;
  onClose: () => void;
  water: Water;
}

/** Today's water over a lake, with the number pad already on top of it. */
export function TodayWaterSheet({ open, onClose, water }: TodayWaterSheetProps) {
  const { data, saving, saveError, isError, retry, refetch, giveUp } = water;
  const editor = useWaterEditor(water);
  // Taken out of the editor so that the effect hangs on this function alone. It has to stay the
  // same between renders, or the pad would come up again right after being cancelled.
  const { show } = editor;
  useEffect(() => {
    if (open) show();
  }, [open, show]);

  // A failed entry goes before a failed reading, in the same order as in press. With both, the
  // message speaks of the entry and the button sends that again.
  const failure = saveError ? t('today:water.error') : isError ? t('today:water.readError') : null;
  const press = () => {
    if (saveError) retry();
    else if (isError) refetch();
    else show();
  };
  const close = () => {
    // The editor is closed too, so the pad doesn't count as open once this sheet has gone. The
    // parent hears last, when the entry has been dealt with.
    editor.close();
    giveUp();
    onClose();
  };
  // The pad needs both flags, open and editor.open: it leaves together with the sheet beneath it.
  return (
    <>
      <Sheet
        open={open}
        onClose={close}
        title={t('today:water.dashboard')}
        headerAlign="center"
        initialSize="large"
        bodyBleed
        chromeOverMedia
        dock={
          <View className="gap-3">
            {failure && (
              <Text
                aria-live="polite"
                className="self-center rounded-full bg-card px-4 py-1.5 text-center text-destructive text-sm"
              >
                {failure}
              </Text>
            )}
            <GlassPillButton
              variant="activity"
              tone="ink"
              testID="water-add"
              label={failure ? t('common:actions.retry') : t('today:water.title')}
              busy={saving || (!data && !failure)}
              onPress={press}
            />
          </View>
        }
      >
        <View className="flex-1">
          <WaterLandscape />
          <WaterTotal water={data} failed={failure !== null} />
        </View>
      </Sheet>
      <WaterEntrySheet editor={editor} open={open && editor.open} saving={saving} failed={saveError} />
    </>
  );
}

/**
 * Placed absolutely and before the total, so it fills the sheet without pushing the total, which
 * is drawn over it.
 */
const WaterLandscape = () => (
  <BlurImage
    source={useScheme() === 'dark' ? 'water-background-dark.webp' : 'water-background-light.webp'}
    className="absolute inset-0"
  />
);

/**
 * A total once read stays on show when a later reading fails; failed only chooses the words while
 * there is none.
 */
function WaterTotal({ water, failed }: { water: Water['data']; failed: boolean }) {
  // A target of 0 counts as no goal. Kept as 0, it would come out of the "goal &&" below as a bare
  // number, which React Native refuses outside a Text.
  const goal = water?.targetMl || null;
  return (
    <View className="flex-1 items-center justify-end gap-1 px-6 pb-44">
      {water ? (
        <Text
          testID="water-day-total"
          aria-live="polite"
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.6}
          className="text-center font-sans-bold text-water-amount text-water-ink"
          style={LTR_TEXT_STYLE}
        >
          {goal ? `${waterLitres(water.totalMl)} / ${waterLitres(goal)}` : waterLitres(water.totalMl)}
        </Text>
      ) : (
        <Text testID="water-day-total" aria-live="polite" className="text-center text-water-ink text-xl">
          {t(failed ? 'today:water.unread' : 'today:water.loading')}
        </Text>
      )}
      <Text className="text-center text-base text-water-ink">
        {t(goal ? 'today:water.progressCaption' : 'today:water.totalCaption')}
      </Text>
      {goal && (
        <Text testID="water-recommended" className="text-center text-sm text-water-ink/70">
          {t('today:water.recommended', { amount: waterLitres(goal) })}
        </Text>
      )}
    </View>
  );
}
