import { ScrollView, View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { impactLight } from '@/ui/kit/haptics';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { Text } from '@/ui/kit/text';
import type { Tone } from '@/ui/scene/tones';
import type { LobbyAction } from '../model/lobbyActions';
import { actionLook } from './actionLook';

/** A line with a word in its middle. */
export const LobbyDivider = ({ label }: { label: string }) => (
  <View className="flex-row items-center gap-3">
    <View className="h-px flex-1 bg-border" />
    <Text className="font-sans-medium text-muted-foreground text-xs">{label}</Text>
    <View className="h-px flex-1 bg-border" />
  </View>
);

interface LobbyChipProps {
  label: string;
  tone: Tone;
  icon: IconProps['as'];
  onPress: () => void;
  testID: string;
  /** Takes its share of free room. */
  grow?: boolean;
  busy?: boolean;
}

export const LobbyChip = ({
  label,
  tone,
  icon,
  onPress,
  testID,
  grow = false,
  busy = false,
}: LobbyChipProps) => (
  <Pressable
    testID={testID}
    role="button"
    aria-label={label}
    aria-busy={busy}
    className={cn(
      'h-11 max-w-72 shrink-0 flex-row items-center justify-center gap-2 rounded-full bg-secondary ps-1.5 pe-4 active:opacity-70',
      grow && 'grow',
    )}
    onPress={() => {
      if (busy) return;
      impactLight();
      onPress();
    }}
  >
    <View className={cn('size-8 items-center justify-center rounded-full', tone.solid)}>
      {busy ? (
        <Spinner size="small" className={tone.ink} />
      ) : (
        <Icon as={icon} size={15} weight="bold" className={tone.ink} />
      )}
    </View>
    <Text numberOfLines={1} className="shrink font-sans-semibold text-sm">
      {label}
    </Text>
  </Pressable>
);

interface LobbyChipsProps {
  actions: readonly LobbyAction[];
  isBusy: (action: LobbyAction) => boolean;
  orLabel: string;
  onPress: (action: LobbyAction) => void;
}

/** What could be done instead, in a row that reaches to the screen's edges. */
export const LobbyChips = ({ actions, isBusy, orLabel, onPress }: LobbyChipsProps) =>
  actions.length > 0 && (
    <View testID="lobby-others" className="gap-3">
      <LobbyDivider label={orLabel} />
      <ScrollView
        // Others begin at their first.
        key={actions.map(({ key }) => key).join('|')}
        horizontal
        showsHorizontalScrollIndicator={false}
        className="-mx-5"
        contentContainerClassName="grow gap-2 px-5"
      >
        {actions.map((action) => (
          <LobbyChip
            key={action.key}
            testID={`lobby-chip-${action.key}`}
            label={action.label}
            {...actionLook(action)}
            grow
            busy={isBusy(action)}
            onPress={() => onPress(action)}
          />
        ))}
      </ScrollView>
    </View>
  );
