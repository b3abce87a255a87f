/*
 * Draws the large panels that head the two views of a week: one with its totals, one with how far
 * it is from the recommended range. Both put their content into the same gradient panel and show
 * their main number in the same large figure. Everything is worked out from the props, without
 * state.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VolumeBoard } from '@/domain/program/import/volumeBoard';
import { t } from '@/session/i18n/t';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useBrandGradient } from '@/ui/kit/theme/useColors';

const ON_GRADIENT = 'text-brand-gradient-foreground';

/**
 * Two gradients lie behind the content, as they fill the panel absolutely and come before the
 * children. The first runs from corner to corner; the second lays the end colour over it from top
 * to bottom and is thinnest at 46% of the height, where the first shows through most.
 */
function HeroPanel({ children }: { children: ReactNode }) {
  const [start, end] = useBrandGradient('umo-green');
  return (
    <View className="gap-4 overflow-hidden rounded-3xl p-5">
      <LinearGradient
        colors={[start, end]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient
        colors={[withAlpha(end, 0.72), withAlpha(end, 0.38), withAlpha(end, 0.78)]}
        locations={[0, 0.46, 1]}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  );
}

/**
 * Takes a number and turns it into text itself, so callers must round beforehand, as
 * `InsightsHero` does.
 */
const Figure = ({ children }: { children: number }) => (
  <BidiText className={`font-sans-bold text-5xl ${ON_GRADIENT}`}>{String(children)}</BidiText>
);

interface WeekHeroProps {
  workouts: number;
  exercises: number;
  sets: number;
}

/**
 * The number of workouts is passed twice: as the large figure, and as `count` for the words beside
 * it, which do not contain the figure themselves.
 */
export const WeekHero = ({ workouts, exercises, sets }: WeekHeroProps) => (
  <HeroPanel>
    <View className="flex-row items-baseline gap-2">
      <Figure>{workouts}</Figure>
      <Text className={`font-sans-bold text-lg ${ON_GRADIENT}`}>
        {t('training:program.target.sessions_per_week', { count: workouts })}
      </Text>
    </View>
    <View className="flex-row gap-2.5">
      <HeroTile value={exercises} label={t('pages:workouts.exercises')} />
      <HeroTile value={sets} label={t('training:program.target.weekly_sets')} />
    </View>
  </HeroPanel>
);

/**
 * Equal flex gives the tiles in a row the same width, however long their labels are.
 */
const HeroTile = ({ value, label }: { value: number; label: string }) => (
  <View className="flex-1 rounded-2xl bg-brand-gradient-foreground/14 px-4 py-3">
    <BidiText className={`font-sans-bold text-2xl ${ON_GRADIENT}`}>{String(value)}</BidiText>
    <Text className={`text-sm ${ON_GRADIENT}`}>{label}</Text>
  </View>
);

/** How much the week lacks, and how many muscle groups get what does them good. */
export function InsightsHero({ board: { rows, offRange, shortTotal } }: { board: VolumeBoard }) {
  // Relies on `offRange` being a part of `rows`. Of 12 groups with 3 off, 9 are in range, and the
  // bar is divided 9 to 3. A part with no groups is not drawn at all, so it leaves no gap in the
  // bar.
  const inRange = rows.length - offRange.length;
  // Missing sets go before groups that have too many. A shortage of 7.6 shows 8 with `heroShort`,
  // even if other groups are over. Without a shortage, 2 groups off range show 2 with
  // `heroBeyond`, and none shows 0 with `heroClear`.
  const [count, caption] =
    shortTotal > 0
      ? ([Math.round(shortTotal), 'heroShort'] as const)
      : ([offRange.length, offRange.length > 0 ? 'heroBeyond' : 'heroClear'] as const);
  // The figure and its caption come from one choice above, so a count of groups cannot end up
  // beside words about sets.
  return (
    <HeroPanel>
      <View className="flex-row items-baseline gap-2">
        <Figure>{count}</Figure>
        <Text className={`min-w-0 flex-1 font-sans-bold text-lg ${ON_GRADIENT}`}>
          {t(`training:programBuilder.insights.${caption}`)}
        </Text>
      </View>
      <View className="gap-2">
        <View className="h-2 flex-row gap-0.75">
          {inRange > 0 && (
            <View className="rounded-full bg-brand-gradient-foreground" style={{ flex: inRange }} />
          )}
          {offRange.length > 0 && (
            <View
              className="rounded-full bg-brand-gradient-foreground/24"
              style={{ flex: offRange.length }}
            />
          )}
        </View>
        <View className="flex-row justify-between">
          <Text className={`text-sm ${ON_GRADIENT}`}>
            {`${inRange} ${t('training:programBuilder.insights.heroInRange')}`}
          </Text>
          {offRange.length > 0 && (
            <Text className={`text-sm ${ON_GRADIENT}`}>
              {`${offRange.length} ${t('training:programBuilder.insights.heroOffRange')}`}
            </Text>
          )}
        </View>
      </View>
    </HeroPanel>
  );
}
