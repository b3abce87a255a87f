/*
 * Draws up to one column for each leg that podiumLegs returns: an orb with the record's value on
 * top of a tinted bar, and the titles and captions below. A press on a column hands its leg to the
 * parent. The order of the legs is taken as it comes, whereas heights go by key and colours by
 * tone, so a new key or tone needs an entry in the matching table.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { Journey } from '@/contracts/journey/journey';
import { type PodiumLeg, podiumLegs, type RecordTone, recordSpoken } from '@/domain/journey/podiumLegs';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { toTransparent, withAlpha } from '@/ui/kit/theme/colorText';
import { useSemanticColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { AwardOrb } from './awardOrb';

/** What it is that makes them differ, not how much: the middle one is always the tallest. */
const BAR_HEIGHT: Record<PodiumLeg['key'], number> = {
  busiestMonth: 112,
  longestStreak: 150,
  heaviestLift: 92,
};

interface AwardPodiumProps {
  records: Journey['records'];
  onSelect: (leg: PodiumLeg) => void;
}

/** The trainee's best month, streak and lift on a podium. */
export function AwardPodium({ records, onSelect }: AwardPodiumProps) {
  const legs = podiumLegs(records, useToday().movement);
  // Without a single leg the whole section goes, title and footer included.
  if (legs.length === 0) return null;
  // Bars and captions are two rows over the same legs. Both use equal flex and the same gap, so
  // the columns line up, and a caption that wraps doesn't lift its bar off the common ground line.
  return (
    <Section
      title={t('app:profile.awards.podium.title')}
      footer={t('app:profile.awards.podium.footer')}
      cardClassName="gap-3 px-3 pt-5 pb-4"
    >
      <View className="flex-row items-end gap-2">
        {legs.map((leg) => (
          <Column key={leg.key} leg={leg} onSelect={() => onSelect(leg)} />
        ))}
      </View>
      <View className="flex-row gap-2">
        {legs.map(({ key, title, caption }) => (
          <View key={key} className="min-w-0 flex-1">
            <Text className="text-center font-sans-medium text-xs">{title}</Text>
            <Text className="text-center text-muted-foreground text-xs">{caption}</Text>
          </View>
        ))}
      </View>
    </Section>
  );
}

/**
 * The negative margin lets the orb sink a little into the bar, and the z-index keeps it in front,
 * since the bar comes later and would otherwise cover it. The bar clips its gradient to the
 * rounded top.
 */
const Column = ({ leg, onSelect }: { leg: PodiumLeg; onSelect: () => void }) => (
  <Pressable
    role="button"
    aria-label={recordSpoken(leg)}
    testID={`podium-${leg.key}`}
    onPress={onSelect}
    className="min-w-0 flex-1 items-center active:opacity-70"
  >
    <View className="z-10 -mb-2.5">
      <AwardOrb earned tone={leg.tone} value={leg.value} unit={leg.unit} />
    </View>
    <View className="w-full overflow-hidden rounded-t-2xl" style={{ height: BAR_HEIGHT[leg.key] }}>
      <LinearGradient colors={useBarColors(leg.tone)} style={StyleSheet.absoluteFill} />
    </View>
  </Pressable>
);

/**
 * The colours of all three tones are read before one is picked. They come from hooks, which have
 * to run in the same order on every render, so they can't move behind a condition on the tone.
 */
function useBarColors(tone: RecordTone): [string, string] {
  const bars = {
    consistency: { color: useSemanticColor('info'), alpha: 0.2 },
    tenure: { color: useSemanticColor('warning'), alpha: 0.22 },
    strength: { color: useTraineeColor('intensity'), alpha: 0.2 },
  };
  const { color, alpha } = bars[tone];
  // The first colour is the top of the bar and the second its foot, as the gradient runs downwards
  // by default. For consistency it starts at an alpha of 0.2 and fades out.
  return [withAlpha(color, alpha), toTransparent(color)];
}
