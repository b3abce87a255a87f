/*
 * Lists the awards still to be earned as rungs, from the closest to the farthest, inside the
 * common awards page. The page supplies the awards and a select function; the list is filtered and
 * sorted before it reaches the ladder, which relies on that order and highlights whatever comes
 * first. A press on a rung selects its award.
 */
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { unearnedByProximity } from '@/domain/journey/awardOrder';
import {
  awardMeaning,
  awardName,
  awardRemainingPhrase,
  awardSpoken,
  awardUnitLabel,
} from '@/domain/journey/awardWords';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Pressable } from '@/ui/kit/press/pressable';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Text } from '@/ui/kit/text/text';
import { AwardOrb } from './awardOrb';
import { AwardsPage } from './awardsPage';

/** The awards still to come, the closest first. */
export const AwardLadderScreen = () => (
  <AwardsPage title={t('app:profile.awards.ladder.title')} home="/profile/awards">
    {({ awards }, select) => <AwardLadder awards={unearnedByProximity(awards)} onSelect={select} />}
  </AwardsPage>
);

/**
 * The awards must be unearned and already in order of closeness, as nothing is sorted or left out
 * from here on.
 */
interface AwardLadderProps {
  awards: readonly JourneyAward[];
  onSelect: (award: JourneyAward) => void;
}

function AwardLadder({ awards, onSelect }: AwardLadderProps) {
  // Nothing left to earn: a card says so instead of the introduction and the rungs.
  if (awards.length === 0) {
    return (
      <Card className="mx-5 p-5">
        <Text className="text-center">{t('app:profile.awards.ladder.empty')}</Text>
      </Card>
    );
  }
  // The arrow belongs to the rung below it, so the first has none: three awards give two arrows.
  // It is only decoration, and each rung speaks for itself.
  return (
    <View className="gap-2 px-5 pb-8">
      <Text className="px-4 text-muted-foreground text-sm">{t('app:profile.awards.ladder.intro')}</Text>
      {awards.map((award, place) => (
        <View key={award.key} className="gap-2">
          {place > 0 && (
            <Text {...DECORATIVE} className="text-center text-subtle-foreground">
              ↓
            </Text>
          )}
          <Rung award={award} next={place === 0} onPress={() => onSelect(award)} />
        </View>
      ))}
    </View>
  );
}

/**
 * The next flag changes only the looks, with a coloured border, background and phrase; what a
 * press does is the same for all rungs.
 */
interface RungProps {
  award: JourneyAward;
  /** The closest one. */
  next: boolean;
  onPress: () => void;
}

function Rung({ award, next, onPress }: RungProps) {
  // Progress may be missing. Then both the phrase about what remains and the bar are left out, and
  // the name and meaning stand alone.
  const { key, family, threshold, unit, progress } = award;
  const name = awardName(key);
  // The coin is drawn as unearned without looking at the award, which holds because only unearned
  // ones get here. Its unit label is given the threshold too, so that the wording can go with the
  // number.
  return (
    <Pressable
      role="button"
      aria-label={awardSpoken(award)}
      testID={`rung-${key}`}
      onPress={onPress}
      className="rounded-card active:opacity-60"
    >
      <Card className={cn('flex-row items-center gap-4 p-4', next && 'border-brand/38 bg-card-selected')}>
        <AwardOrb earned={false} tone={family} value={threshold} unit={awardUnitLabel(unit, threshold)} />
        <View className="min-w-0 flex-1 gap-1">
          {progress && (
            <Text className={cn('font-sans-bold text-xs', next ? 'text-brand' : 'text-muted-foreground')}>
              {awardRemainingPhrase(progress, unit, 'ladder')}
            </Text>
          )}
          <Text className="font-sans-bold">{name}</Text>
          <Text className="text-muted-foreground text-sm">{awardMeaning(key)}</Text>
          {progress && <ProgressBar value={progress.pct / 100} accessibilityLabel={name} className="mt-1" />}
        </View>
      </Card>
    </Pressable>
  );
}
