/*
 * Lets one signal be picked, shows it on a drawn watch face and asks the watch to play it at the
 * current feedback level. The picked signal lives in this sheet, while the level comes from the
 * preferences and can't be changed here. Playing goes through useWatchTry, which allows one
 * request at a time and forgets its answer once the sheet, the signal or the level changes. The
 * note under the level explains why the button is disabled, or what to expect when it isn't.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { useState } from 'react';
import { View } from 'react-native';
import type { PreviewSignal, WatchConnectionStatus, WatchPreferences } from '@/domain/settings/watchSettings';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { TextScaleProvider } from '@/ui/kit/text/textScale';
import { chooseFromMenu } from '../choiceMenu';
import { TryOutcome } from './tryOutcome';
import { useWatchTry } from './useWatchTry';
import { LEVELS } from './watchPreferenceControls';

/**
 * Here start and stop are separate entries, while the preference switches join them as startStop.
 * The dots are how many are drawn on the watch face: one for rep, three for target and two for the
 * others.
 */
const SIGNALS: readonly { id: PreviewSignal; title: string; dots: number }[] = [
  { id: 'rep', title: t('app:watchSettings.signalRep'), dots: 1 },
  { id: 'target', title: t('app:watchSettings.signalTarget'), dots: 3 },
  { id: 'start', title: t('app:watchSettings.signalStart'), dots: 2 },
  { id: 'stop', title: t('app:watchSettings.signalStop'), dots: 2 },
  { id: 'pause', title: t('app:watchSettings.signalPause'), dots: 2 },
  { id: 'rest', title: t('app:watchSettings.signalRest'), dots: 2 },
];

interface WatchPreviewSheetProps {
  open: boolean;
  onClose: () => void;
  available: boolean;
  preferences: WatchPreferences;
  status: WatchConnectionStatus;
  /**
   * Resolves to whether it worked; a rejection counts as a failure too.
   */
  preview: (signal: PreviewSignal) => Promise<boolean>;
}

/** Lets the trainee feel a signal before choosing it. */
export function WatchPreviewSheet({
  open,
  onClose,
  available,
  preferences: { feedbackLevel },
  status: { reachable },
  preview,
}: WatchPreviewSheetProps) {
  // Outlives closing and reopening as long as the component stays mounted, so the last picked
  // signal is still there.
  const [signal, setSignal] = useState<PreviewSignal>('rep');
  // Everything an answer depends on is joined into one string. With the sheet open it may read
  // "true rep subtle"; picking stop makes it "true stop subtle", which clears the outcome and
  // discards a late answer about rep.
  const { isRunning, isDone, run } = useWatchTry(`${open} ${signal} ${feedbackLevel}`);
  // The lookup may be undefined as far as the types know, hence the fallbacks to an empty label
  // and no dots.
  const shown = SIGNALS.find(({ id }) => id === signal);
  const isOff = feedbackLevel === 'off';
  // Names the first obstacle in order: an update that is needed, then feedback turned off, then a
  // watch out of reach. With feedback off and the watch offline, the trainee reads about the
  // feedback, since coming into reach alone would not enable the button.
  const note = () => {
    if (!available) return t('app:watchSettings.updateRequired');
    if (isOff) return t('app:watchSettings.previewOff');
    return t(reachable ? 'app:watchSettings.previewNote' : 'app:watchSettings.previewOffline');
  };
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:watchSettings.previewTitle')}
      footer={
        <GlassPillButton
          testID="watch-preview-play"
          variant="activity"
          tone="brand"
          icon={PlayIcon}
          label={t(isRunning ? 'app:watchSettings.previewSending' : 'app:watchSettings.preview')}
          busy={isRunning}
          disabled={!available || isOff || !reachable}
          onPress={() => run(() => preview(signal))}
        />
      }
    >
      <SheetScrollView contentContainerClassName="items-center gap-4">
        <WatchFace label={shown?.title ?? ''} dots={shown?.dots ?? 0} />
        <PressRow
          testID="watch-signal-picker-open"
          accessibilityLabel={`${t('app:watchSettings.chooseSignal')}, ${shown?.title}`}
          className="min-h-11 flex-row items-center gap-2 px-4"
          onPress={async () => {
            // The menu is awaited outside of any try, so a preview may still be running while it
            // is open.
            const id = await chooseFromMenu(t('app:watchSettings.chooseSignal'), SIGNALS);
            // Looking the result up in the list narrows it to a PreviewSignal, and a result that
            // matches no entry leaves the current signal as it was.
            const chosen = SIGNALS.find((one) => one.id === id);
            if (chosen) setSignal(chosen.id);
          }}
        >
          <Text className="font-sans-semibold text-brand">{t('app:watchSettings.chooseSignal')}</Text>
          <Icon as={CaretLeftIcon} preset="compact" className="text-brand" />
        </PressRow>
        <View className="gap-1">
          <Text className="text-center text-sm">
            {t('app:watchSettings.previewLevel', {
              level: LEVELS.find(({ key }) => key === feedbackLevel)?.label,
            })}
          </Text>
          <Text className="text-center text-muted-foreground text-sm">{note()}</Text>
        </View>
        <TryOutcome
          isDone={isDone}
          done={t('app:watchSettings.previewDone')}
          failed={t('app:watchSettings.previewFailed')}
        />
      </SheetScrollView>
    </Sheet>
  );
}

/** As wide as the dots that stand for its beats. */
const WatchFace = ({ label, dots }: { label: string; dots: number }) => (
  <TextScaleProvider value="dense">
    <View
      accessible
      role="img"
      aria-label={t('app:watchSettings.previewWatchLabel')}
      className="h-44 w-36 rounded-[40px] bg-input-strong p-2"
    >
      <View className="flex-1 items-center justify-center gap-3 rounded-[32px] bg-media-chrome px-3">
        <Text className="text-center font-sans-semibold text-media-chrome-foreground text-sm">{label}</Text>
        <View className="flex-row gap-1.5">
          {Array.from({ length: dots }, (_, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: one dot is like another.
            <View key={place} className="size-1.5 rounded-full bg-brand" />
          ))}
        </View>
      </View>
    </View>
  </TextScaleProvider>
);
