/*
 * Shows a section with one of two cards: a pressable one for the given award, or a line of text
 * that can't be pressed when award is null. The phrase for what remains and the bar appear only if
 * the award has progress, so an award without it still shows its name and meaning. The bar is
 * given a fraction, hence the division: a pct of 40 becomes 0.4.
 */
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { awardMeaning, awardName, awardRemainingPhrase, awardSpoken } from '@/domain/journey/awardWords';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { Card } from '@/ui/kit/card';
import { Pressable } from '@/ui/kit/press/pressable';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Text } from '@/ui/kit/text/text';

interface AwardNextCardProps {
  /** null: all are earned. */
  award: JourneyAward | null;
  /**
   * Gets the very award that the card shows. It is never called with null, since the card for that
   * case has no press handler; what opens is up to the parent.
   */
  onSelect: (award: JourneyAward) => void;
}

/** The award that is closest. */
export const AwardNextCard = ({ award, onSelect }: AwardNextCardProps) => (
  <Section title={t('app:profile.awards.next.title')} surface="none">
    {award ? (
      <Card className="border-brand/30 bg-card-selected">
        <Pressable
          role="button"
          aria-label={awardSpoken(award)}
          testID="award-next"
          onPress={() => onSelect(award)}
          className="gap-2.5 p-4 active:opacity-60"
        >
          <View className="flex-row items-baseline gap-3">
            <Text className="min-w-0 flex-1 font-sans-bold">{awardName(award.key)}</Text>
            {award.progress && (
              <Text className="shrink-0 font-sans-semibold text-brand text-sm">
                {awardRemainingPhrase(award.progress, award.unit, 'next')}
              </Text>
            )}
          </View>
          {award.progress && (
            <ProgressBar value={award.progress.pct / 100} accessibilityLabel={awardName(award.key)} />
          )}
          <Text className="text-muted-foreground text-sm">{awardMeaning(award.key)}</Text>
        </Pressable>
      </Card>
    ) : (
      <Card className="p-5">
        <Text className="text-center">{t('app:profile.awards.next.allEarned')}</Text>
      </Card>
    )}
  </Section>
);
