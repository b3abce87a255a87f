/*
 * Lays out weight, calories, protein and weekly sessions as four cells of one card. The props are
 * first gathered into a list of facts, and one piece of markup then draws each of them as a
 * skeleton, a dash or a number. With ordinary text the cells share a row with separators between
 * them; with very large text they stack, with the label and the figure at opposite ends of a line.
 */
import { View } from 'react-native';
import { shortNumber } from '@/domain/progress/labels';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Skeleton } from '@/ui/kit/skeleton';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';

/** An en dash. */
const MISSING_VALUE = '–';

interface FactsStripProps {
  /**
   * Null means that there is no figure, and shows as a dash. Zero is a figure and shows as a
   * number.
   */
  weightKg: number | null;
  /**
   * A pending flag wins over its value: the skeleton stays until the flag drops, even if a number
   * is already there.
   */
  weightPending: boolean;
  kcal: number | null;
  proteinG: number | null;
  /**
   * Covers both calories and protein, which therefore leave their skeletons together.
   */
  targetsPending: boolean;
  sessionsPerWeek: number | null;
  sessionsPending: boolean;
}

/** The four figures that the coaching turns on. */
export function FactsStrip({
  weightKg,
  weightPending,
  kcal,
  proteinG,
  targetsPending,
  sessionsPerWeek,
  sessionsPending,
}: FactsStripProps) {
  const { accessibilityLayout, layoutKey } = useTextLayout();
  // The order here is the order of the cells. The sessions label is worded by its count, so 1
  // gives the singular; a null count is passed as undefined.
  const facts = [
    { name: 'weight', value: weightKg, label: t('app:profile.factWeightKg'), pending: weightPending },
    { name: 'kcal', value: kcal, label: t('app:settings.kcal'), pending: targetsPending },
    { name: 'protein', value: proteinG, label: t('app:settings.proteinG'), pending: targetsPending },
    {
      name: 'sessions',
      value: sessionsPerWeek,
      label: t('training:program.target.sessions_per_week', { count: sessionsPerWeek ?? undefined }),
      pending: sessionsPending,
    },
  ];
  // The layout key is part of each cell's key, so a new text scale mounts the cells anew and their
  // text is measured again. Separators come before every cell but the first, which makes three for
  // four facts.
  return (
    <Card className={accessibilityLayout ? 'gap-3 p-4' : 'flex-row py-4'}>
      {facts.map(({ name, value, label, pending }, index) => (
        <View
          key={`${name}-${layoutKey}`}
          className={accessibilityLayout ? undefined : 'min-w-0 flex-1 flex-row'}
        >
          {index > 0 && !accessibilityLayout && <CardSeparator vertical />}
          <View
            accessible
            className={cn(
              accessibilityLayout
                ? 'flex-row-reverse items-baseline justify-between gap-3'
                : 'min-w-0 flex-1 items-center gap-0.5 px-1.5',
            )}
          >
            {pending ? (
              <View testID="fact-skeleton" className="h-7 justify-center">
                <Skeleton pulse className="h-5 w-10" />
              </View>
            ) : (
              <BidiText
                testID={`fact-${name}`}
                numberOfLines={1}
                adjustsFontSizeToFit
                minimumFontScale={0.7}
                className="font-sans-bold text-lg"
              >
                {value === null ? MISSING_VALUE : shortNumber(value, name === 'weight' ? 1 : 0)}
              </BidiText>
            )}
            <Text
              numberOfLines={3}
              className={cn('shrink text-muted-foreground text-xs', !accessibilityLayout && 'text-center')}
            >
              {label}
            </Text>
          </View>
        </View>
      ))}
    </Card>
  );
}
