/*
 * Shows the watch connection in three places: a warning card, a settings row, and a sheet that
 * explains the connection and can retry it. All three take their headline from the same summary,
 * so they agree on what is wrong. The card and the row only report a press, while the sheet runs
 * the retry through useWatchTry and shows the outcome under the list of synced things. Its button
 * needs a connection that is set up but not one that is reachable, so an offline watch can still
 * be tried.
 */
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { WatchIcon } from 'phosphor-react-native/src/icons/Watch';
import { View } from 'react-native';
import type { WatchConnectionStatus } from '@/domain/settings/watchSettings';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { RowCaret, RowContent } from '../settingsRow';
import { connectionHelp, isSetUp, preferencesNote, watchConnectionSummary } from './connection';
import { TryOutcome } from './tryOutcome';
import { useWatchTry } from './useWatchTry';

interface WatchConnectionProps {
  available: boolean;
  status: WatchConnectionStatus;
  onPress: () => void;
}

/** Stands over the page while the trainee has to do something about the connection. */
export function WatchConnectionWarning({ available, status, onPress }: WatchConnectionProps) {
  const { label, attention } = watchConnectionSummary(status, available);
  // Activating and offline come without attention, so they show no card here; the row in
  // WatchConnection still names them.
  if (!attention) return null;
  return (
    <Card className="border-warning/20 bg-warning/10">
      <PressRow
        testID="watch-connection-warning"
        accessibilityLabel={label}
        className="min-h-13 flex-row items-center gap-3 px-4 py-3"
        onPress={onPress}
      >
        <Icon as={WarningCircleIcon} preset="tab" className="text-warning" />
        <Text className="min-w-0 flex-1">{label}</Text>
        <Icon as={CaretLeftIcon} preset="compact" className="text-muted-foreground" />
      </PressRow>
    </Card>
  );
}

export function WatchConnection({ available, status, onPress }: WatchConnectionProps) {
  const { label, attention } = watchConnectionSummary(status, available);
  // Undefined when there is nothing to say about the preferences; the accessibility label is then
  // the headline alone, without a trailing comma.
  const note = preferencesNote({ available, status });
  // Applies only while no attention is needed. A reachable watch with an error still gets the
  // warning icon, because the row checks attention before it uses this glyph.
  const glyph = status.reachable ? CheckCircleIcon : ArrowsClockwiseIcon;
  return (
    <Section title={t('app:watchSettings.connection')} footer={t('app:watchSettings.automaticSync')}>
      <PressRow
        testID="watch-connection-open"
        accessibilityLabel={note ? `${label}, ${note}` : label}
        onPress={onPress}
      >
        <RowContent icon={attention ? WarningCircleIcon : glyph} label={label} note={note}>
          <RowCaret />
        </RowContent>
      </PressRow>
    </Section>
  );
}

/**
 * Translated once, when the module loads. The texts also serve as React keys in the sheet, so no
 * two of them may be equal.
 */
const SYNCED = [
  t('app:watchSettings.syncWorkout'),
  t('app:watchSettings.syncWalk'),
  t('app:watchSettings.syncFood'),
  t('app:watchSettings.syncComplications'),
];

interface WatchConnectionSheetProps extends Omit<WatchConnectionProps, 'onPress'> {
  open: boolean;
  onClose: () => void;
  /**
   * A promise that resolves to false and one that rejects look the same to the trainee:
   * useWatchTry turns a rejection into false.
   */
  retry: () => Promise<boolean>;
}

/** Explains the connection, and tries it again. */
export function WatchConnectionSheet({ open, onClose, available, status, retry }: WatchConnectionSheetProps) {
  // The try is tied to the open flag as text, "true" or "false". Closing the sheet therefore
  // clears the shown outcome and drops an answer still on its way, and reopening starts blank.
  const { isRunning, isDone, run } = useWatchTry(String(open));
  const { label } = watchConnectionSummary(status, available);
  // For some states, such as activating or a needed update, this is the very text of the headline;
  // the sheet then leaves the second line out.
  const help = connectionHelp({ available, status });
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:watchSettings.connectionTitle')}
      footer={
        <GlassPillButton
          testID="watch-connection-retry"
          variant="activity"
          tone="brand"
          label={t(isRunning ? 'app:watchSettings.checking' : 'app:watchSettings.retry')}
          busy={isRunning}
          disabled={!isSetUp({ available, status })}
          onPress={() => run(retry)}
        />
      }
    >
      <SheetScrollView contentContainerClassName="gap-5">
        <View className="items-center gap-2">
          <Icon as={WatchIcon} size={56} className="text-brand" />
          <Text variant="bodyStrong" className="text-center">
            {label}
          </Text>
          {help !== label && <Text className="text-center text-muted-foreground text-sm">{help}</Text>}
        </View>
        <View className="gap-3">
          {SYNCED.map((what) => (
            <View key={what} className="flex-row items-center gap-3">
              <Icon as={ArrowsClockwiseIcon} preset="compact" className="text-muted-foreground" />
              <Text className="min-w-0 flex-1 text-sm">{what}</Text>
            </View>
          ))}
        </View>
        <TryOutcome
          isDone={isDone}
          done={t('app:watchSettings.retryDone')}
          failed={t('app:watchSettings.retryFailed')}
        />
      </SheetScrollView>
    </Sheet>
  );
}
