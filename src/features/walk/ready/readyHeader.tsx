import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { View } from 'react-native';
import { ACTIVITY_MODES, type ActivityMode, modeLabel } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';
import { usePageHeading } from '@/ui/kit/headedPages';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassSegmented } from '@/ui/kit/segmented';
import { Text } from '@/ui/kit/text/text';

const SIDE = 44;

interface ReadyHeaderProps {
  mode: ActivityMode;
  disabled: boolean;
  onSelect: (mode: ActivityMode) => void;
  /** Without it there is nothing to look back on. */
  onOpenHistory?: () => void;
}

/** Over the landscape: what is about to begin. */
export const ReadyHeader = ({ mode, disabled, onSelect, onOpenHistory }: ReadyHeaderProps) => (
  <View className="gap-4 px-5">
    <View className="flex-row items-center gap-2">
      {onOpenHistory ? (
        <GlassIconButton
          size={SIDE}
          accessibilityLabel={t('app:activity.history.open')}
          onPress={onOpenHistory}
          fallbackIcon={<Icon as={ClockCounterClockwiseIcon} preset="navigation" />}
        />
      ) : (
        <View style={{ width: SIDE }} />
      )}
      <Text
        ref={usePageHeading()}
        role="heading"
        aria-level={1}
        numberOfLines={2}
        className="flex-1 text-center font-sans-semibold text-xl"
      >
        {t('app:activity.beforeStart')}
      </Text>
      <View style={{ width: SIDE }} />
    </View>
    <GlassSegmented
      options={ACTIVITY_MODES.map((key) => ({ key, label: modeLabel(key) }))}
      value={mode}
      onSelect={onSelect}
      disabled={disabled}
    />
  </View>
);
