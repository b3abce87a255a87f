/*
 * Shows one muscle group as a pressable row: a tick or an empty box, the name with a line of
 * words, and small cells for the sets. The zone of the row is turned into a tone once, and box,
 * words and cells all take their colours from it. A light flashes behind the row when the number
 * of sets changes after the first render.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import type { VolumeRow } from '@/domain/program/import/volumeBoard';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PressRow } from '@/ui/kit/press/pressRow';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { TONES, toneFor, type VolumeTone } from './tones';

interface GroupRowProps {
  /**
   * Figures that were worked out beforehand; the row only words and draws them.
   */
  row: VolumeRow;
  /**
   * The first row has no dividing line above it.
   */
  isFirst: boolean;
  /** It was off, and the trainee put it right. */
  isSettled: boolean;
  /** The least sets of the trainee's band. */
  floor: number;
  /**
   * A press anywhere on the row lands here; the box is no control of its own.
   */
  onPress: () => void;
}

/** A muscle group with its sets of the week. */
export function GroupRow({ row, isFirst, isSettled, floor, onPress }: GroupRowProps) {
  const { label, sets, zone } = row;
  const tone = toneFor(zone);
  // Worded once for both the screen and the accessibility label, so the two cannot differ.
  const line = lineOf(row, tone, isSettled);
  return (
    <View className={cn(!isFirst && 'border-border border-t')}>
      <Flash of={sets} />
      <PressRow
        testID={`program-builder-group-${row.group}`}
        accessibilityLabel={`${label}, ${line}`}
        onPress={onPress}
        className="flex-row items-center gap-3 px-4 py-3"
      >
        <CheckBox tone={tone} />
        <View className="min-w-0 flex-1">
          <Text className={cn('font-sans-semibold', isSettled && 'text-muted-foreground line-through')}>
            {label}
          </Text>
          <Text className={cn('text-xs', tone === 'ok' ? 'text-muted-foreground' : TONES[tone].text)}>
            {line}
          </Text>
        </View>
        <Ladder sets={sets} floor={floor} tone={tone} />
      </PressRow>
    </View>
  );
}

/**
 * Picks the words by tone: sets in all when over, sets missing when low, otherwise a plain count.
 * `isSettled` changes the wording only in the last case.
 */
function lineOf({ sets, shortBy }: VolumeRow, tone: VolumeTone, isSettled: boolean): string {
  // Rounded down so as not to claim a set that is not complete, while the cells round up: 7.5 sets
  // read as 7 beside 8 filled cells.
  const whole = Math.floor(sets);
  if (tone === 'over') return t('training:programBuilder.insights.rowBeyond', { sets: whole });
  if (tone === 'low') {
    // A gap of 2.5 reads as 2 missing. A gap of 0.5 comes to 0 and gets the words for almost
    // there, as "0 missing" would make no sense.
    const missing = Math.floor(shortBy);
    return missing > 0
      ? t('training:programBuilder.insights.rowShort', { sets: missing, count: missing })
      : t('training:programBuilder.insights.rowAlmost');
  }
  return isSettled
    ? t('training:programBuilder.insights.rowCovered', { sets: whole })
    : `${whole} ${t('common:labels.sets')}`;
}

/**
 * Ticked for the tone `ok` alone, whether or not the group was ever off.
 */
const CheckBox = ({ tone }: { tone: VolumeTone }) => (
  <View
    className={cn(
      'size-6 items-center justify-center rounded-lg',
      tone === 'ok' ? 'bg-brand' : `border-2 ${TONES[tone].missing}`,
    )}
  >
    {tone === 'ok' && <Icon as={CheckIcon} weight="bold" className="text-brand-foreground" />}
  </View>
);

/** A cell for each set that the band asks for. */
function Ladder({ sets, floor, tone }: { sets: number; floor: number; tone: VolumeTone }) {
  // With a floor of 10, 7.5 sets fill 8 cells and leave 2 outlined. 12.5 sets count as 13: all 10
  // cells are filled and "+3" follows. With a floor of 0 there are no cells, just the surplus.
  const count = Math.ceil(sets);
  const { text, fill, missing } = TONES[tone];
  return (
    <View {...DECORATIVE} className="shrink-0 flex-row items-center gap-0.75">
      {Array.from({ length: floor }, (_, place) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: cells are alike.
          key={place}
          className={cn('size-2 rounded-sm', place < count ? fill : `border ${missing}`)}
        />
      ))}
      {count > floor && (
        <BidiText className={cn('font-sans-bold text-2xs', text)}>{`+${count - floor}`}</BidiText>
      )}
    </View>
  );
}

/** Lights up when the value changes. */
function Flash({ of }: { of: number }) {
  const still = useReducedMotionPref();
  const light = useSharedValue(0);
  // Starts at the first value, so nothing flashes when the row appears.
  const last = useSharedValue(of);
  useEffect(() => {
    // The effect also runs when the motion preference changes; without this test that alone would
    // flash the row.
    if (last.get() === of) return;
    // Stored even when motion is reduced, so that a change made then does not flash later, once
    // motion is allowed again.
    last.set(of);
    // Rises in 160 ms and fades in 520 ms, ending at 0, so the layer is invisible between changes.
    if (!still) light.set(withSequence(withTiming(1, { duration: 160 }), withTiming(0, { duration: 520 })));
  }, [of, still, last, light]);
  const style = useAnimatedStyle(() => ({ opacity: light.get() }));
  return <AnimatedView className="pointer-events-none absolute inset-0 bg-brand/10" style={style} />;
}
