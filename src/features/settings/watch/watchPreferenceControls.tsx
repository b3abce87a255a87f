/*
 * Draws the watch preferences as three sections: the counting switch, the feedback level with a
 * way into the preview, and one switch for each signal. It holds no state, so each control shows
 * what the preferences say and changes only once the owner passes new ones. Every edit goes
 * through one helper that merges the changed field into the current preferences and hands on the
 * complete object. The preview row ignores the disabled flag and stays open to presses.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { WatchIcon } from 'phosphor-react-native/src/icons/Watch';
import { WaveformIcon } from 'phosphor-react-native/src/icons/Waveform';
import { Fragment } from 'react';
import { View } from 'react-native';
import type { WatchPreferences } from '@/domain/settings/watchSettings';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { GlassSegmented } from '@/ui/kit/segmented';
import { Text } from '@/ui/kit/text/text';
import { SettingsSwitchRow } from '../settingsRow';

/**
 * The constant assertion keeps the keys as literal types, so a chosen segment fits feedbackLevel
 * without a cast. The preview sheet looks up its level label in this same list.
 */
export const LEVELS = [
  { key: 'off', label: t('app:watchSettings.levelOff') },
  { key: 'subtle', label: t('app:watchSettings.levelSubtle') },
  { key: 'noticeable', label: t('app:watchSettings.levelNoticeable') },
] as const;

/**
 * Each signal name is also the field it reads and writes in the signals of the preferences, and it
 * ends up in the row's testID. The order here is the order on screen, with a separator before
 * every row but the first.
 */
const SIGNALS = [
  { signal: 'rep', label: t('app:watchSettings.signalRep') },
  { signal: 'target', label: t('app:watchSettings.signalTarget') },
  { signal: 'startStop', label: t('app:watchSettings.signalStartStop') },
  { signal: 'pause', label: t('app:watchSettings.signalPause') },
  { signal: 'rest', label: t('app:watchSettings.signalRest') },
] as const;

interface WatchPreferenceControlsProps {
  preferences: WatchPreferences;
  /**
   * Stops the switches and the level from changing anything.
   */
  disabled: boolean;
  /** Takes all of them, with one changed. */
  update: (preferences: WatchPreferences) => void;
  onPreview: () => void;
}

/** Whether the watch counts, and when and how strongly it is felt. */
export function WatchPreferenceControls({
  preferences,
  disabled,
  update,
  onPreview,
}: WatchPreferenceControlsProps) {
  const { countReps, feedbackLevel, signals } = preferences;
  // The merge is shallow: a change to the level keeps countReps and signals as they are, but a
  // change to signals replaces that whole object. The signal switches therefore spread the current
  // signals first; turning rest off passes all five with only rest set to false.
  const change = (changed: Partial<WatchPreferences>) => {
    // Holds the rule in one place, even if a control still reports a change while it is disabled.
    if (!disabled) update({ ...preferences, ...changed });
  };
  return (
    <>
      <Section footer={t(countReps ? 'app:watchSettings.manualStart' : 'app:watchSettings.manualOnly')}>
        <SettingsSwitchRow
          testID="watch-count-reps"
          icon={WatchIcon}
          label={t('app:watchSettings.countReps')}
          note={t('app:watchSettings.countRepsNote')}
          checked={countReps}
          disabled={disabled}
          onCheckedChange={(on) => change({ countReps: on })}
        />
      </Section>
      <Section title={t('app:watchSettings.feedback')}>
        <View className="gap-3 px-4 py-3.5">
          <Text>{t('app:watchSettings.feedbackLevel')}</Text>
          <GlassSegmented
            options={LEVELS}
            value={feedbackLevel}
            disabled={disabled}
            onSelect={(level) => change({ feedbackLevel: level })}
          />
          <Text className="text-muted-foreground text-row-subtitle">
            {t('app:watchSettings.sharedLevel')}
          </Text>
        </View>
        <CardSeparator />
        <PressRow
          testID="watch-preview-open"
          accessibilityLabel={t('app:watchSettings.preview')}
          className="min-h-13 flex-row items-center gap-3 px-4 py-3"
          onPress={onPreview}
        >
          <Icon as={WaveformIcon} preset="tab" className="text-brand" />
          <Text className="min-w-0 flex-1 text-brand">{t('app:watchSettings.preview')}</Text>
          <Icon as={CaretLeftIcon} preset="compact" className="text-muted-foreground" />
        </PressRow>
      </Section>
      <Section title={t('app:watchSettings.signalsTitle')}>
        {SIGNALS.map(({ signal, label }, place) => (
          <Fragment key={signal}>
            {place > 0 && <CardSeparator />}
            <SettingsSwitchRow
              testID={`watch-signal-${signal}`}
              label={label}
              checked={signals[signal]}
              disabled={disabled}
              onCheckedChange={(on) => change({ signals: { ...signals, [signal]: on } })}
            />
          </Fragment>
        ))}
      </Section>
    </>
  );
}
