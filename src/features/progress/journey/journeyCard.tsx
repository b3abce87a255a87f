/*
 * Sums up the journey in a card: a headline from the totals, a line of the weigh-ins with its
 * dates, the first and current weight, and a closing sentence on the difference. The weigh-ins are
 * reduced to their values and scaled for the line, while the dates under it come from the same
 * points, so both describe the same span. The weights at the foot are read from their own fields,
 * not from the ends of the line.
 */
import { View } from 'react-native';
import type { Journey } from '@/contracts/journey/journey';
import { journeyDeltaLine, journeyHeadline } from '@/domain/journey/journeyWords';
import { lineDates, normalizeTrend } from '@/domain/progress/labels';
import { weightLabel } from '@/domain/words/weightLabel';
import { useToday } from '@/session/days/useToday';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Section } from '@/ui/chrome/section';
import { Card } from '@/ui/kit/card';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ChartDates } from '../chart/chartDates';
import { Sparkline } from '../chart/sparkline';

/**
 * The line keeps 6 points free above and below, so its values spread over 44.
 */
const SPARKLINE_HEIGHT = 56;

interface JourneyCardProps {
  /**
   * Never null here: whoever renders the card has to leave it out when there is no weight.
   */
  weight: NonNullable<Journey['weight']>;
  totals: Journey['totals'];
}

/** The weight since the first day. */
export function JourneyCard({ weight, totals }: JourneyCardProps) {
  // Keeps the order of the points, which the line expects to be oldest first.
  const values = weight.points.map(({ valueKg }) => valueKg);
  const deltaLine = journeyDeltaLine(weight.deltaKg);
  // useToday is a hook although it is called within the markup, so it must not move behind a
  // condition. A lone weigh-in lands at half height, y = 6 + 0.5 * 44 = 28, with ring and dot on
  // the same spot.
  return (
    <Section surface="none" title={t('app:profile.sectionJourney')}>
      <Card className="gap-3 p-4">
        <NumericText numberOfLines={2} className="font-sans-semibold text-sm">
          {journeyHeadline(totals.weeksObserved, totals.sessions)}
        </NumericText>
        <View className="gap-1 rounded-xl bg-group-card-2 p-3">
          <Sparkline
            // One weigh-in is a point in the middle.
            samples={values.length === 1 ? [0.5] : normalizeTrend(values)}
            height={SPARKLINE_HEIGHT}
            startDot
          />
          <ChartDates {...lineDates(weight.points, useToday().movement)} />
          <View className="flex-row justify-between">
            <FootReading label={t('app:profile.journeyStart')} valueKg={weight.startKg} />
            <FootReading label={t('app:profile.journeyNow')} valueKg={weight.currentKg} />
          </View>
        </View>
        {deltaLine && <NumericText className="text-2xs text-muted-foreground">{deltaLine}</NumericText>}
      </Card>
    </Section>
  );
}

/**
 * The label for screen readers joins name and weight in one phrase and words the weight through
 * weightLabel, apart from the short form on screen.
 */
const FootReading = ({ label, valueKg }: { label: string; valueKg: number }) => (
  <View
    {...READ_AS_ONE}
    aria-label={`${label}, ${weightLabel(valueKg)}`}
    className="flex-row items-baseline gap-1"
  >
    <Text className="text-2xs text-muted-foreground">{label}</Text>
    <BidiText className="font-sans-bold text-2xs">{kg(valueKg)}</BidiText>
  </View>
);
