/*
 * Draws the foods of a reading as a card of pressable rows, leaving out those whose state is
 * marked removed. Each row gets its name, amount, energy and assumption from itemView, which takes
 * the reading together with the corrections and answers, so a change shows as soon as new props
 * arrive. Nothing is stored here: a press only hands the food's id to onEdit. While a revision
 * runs, skeletons take the place of the figures and the name stays.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { Fragment } from 'react';
import { View } from 'react-native';
import type { ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { type ItemState, itemView, unitFor } from '@/domain/meals/amounts/itemAmounts';
import type { Answers, PickedFood } from '@/domain/meals/amounts/itemBases';
import { kcalSpoken } from '@/domain/meals/day/mealFigures';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { StaggerIn } from '@/ui/chrome/staggerIn';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { HANDOVER_BODY_DELAY_MS, mealTitleMaxFontScale } from '@/ui/meal/mealPage';
import type { MealPhotoReview } from './useMealPhotoReview';

/**
 * The names match those of the review, so the whole review can be spread in; onEdit is asked for
 * apart, as the review calls it edit.
 */
type MealItemsProps = Pick<
  MealPhotoReview,
  'items' | 'questions' | 'states' | 'answers' | 'pins' | 'revising'
> & { onEdit: (itemId: string) => void };

/** What was found, each food to a row that opens it. */
export function MealItems({ items, states, pins, onEdit, ...rest }: MealItemsProps) {
  // A food without an entry in states counts as kept. Filtering before the map makes place count
  // visible rows only: with the first of three foods removed, the second gets place 0, so no
  // separator stands above it and the stagger begins there.
  const kept = items.filter(({ id }) => !states[id]?.removed);
  return (
    <Card aria-label={t('app:nutrition.photo.itemsA11y')}>
      {kept.map((item, place) => (
        <Fragment key={item.id}>
          {place > 0 && <CardSeparator />}
          <StaggerIn delayMs={HANDOVER_BODY_DELAY_MS} index={place}>
            <ItemRow
              {...rest}
              item={item}
              state={states[item.id]}
              pin={pins[item.id]}
              onEdit={() => onEdit(item.id)}
            />
          </StaggerIn>
        </Fragment>
      ))}
    </Card>
  );
}

interface ItemRowProps {
  item: ReadingItem;
  /**
   * Undefined while the food has no correction of its own.
   */
  state: ItemState | undefined;
  /**
   * The questions of the whole reading, not just those about this food.
   */
  questions: readonly ReadingQuestion[];
  answers: Answers;
  /**
   * The food chosen in place of the one read, or undefined if the reading stands.
   */
  pin: PickedFood | undefined;
  /** The service works the amounts out anew. */
  revising: boolean;
  onEdit: () => void;
}

export function ItemRow({ item, state, questions, answers, pin, revising, onEdit }: ItemRowProps) {
  // With the accessibility layout the energy stands below the name, which may then run over as
  // many lines as it needs; otherwise they share a row and the name ends after two lines.
  const stacked = usesAccessibilityLayout(useFontScale());
  const { label, grams, kcal, assumption } = itemView(item, state, questions, answers, pin);
  // The amount is tested against null, so 0 is still written as a figure. False and empty parts
  // drop out, which keeps stray separators from the joined line: an unsure food of 150 without an
  // assumption gives two parts, the amount and the word for unsure. The spoken label is built from
  // the same parts.
  const details = [
    grams === null ? t('common:unknown') : `${isolateLtr(String(grams))} ${unitFor(item)}`,
    item.certainty === 'unsure' && t('app:nutrition.photo.unsure'),
    assumption,
  ].filter(Boolean);
  return (
    <PressRow
      accessibilityLabel={[label, ...details, kcal !== null && kcalSpoken(kcal)].filter(Boolean).join(', ')}
      accessibilityHint={t('common:actions.edit')}
      className="min-h-16 flex-row items-center gap-3 px-4 py-3"
      onPress={onEdit}
    >
      <View className={cn('min-w-0 flex-1', !stacked && 'flex-row items-center gap-3')}>
        <View className={stacked ? 'w-full' : 'min-w-0 flex-1'}>
          <Text
            numberOfLines={stacked ? undefined : 2}
            maxFontSizeMultiplier={mealTitleMaxFontScale('sm')}
            className="font-sans-semibold text-sm"
          >
            {label}
          </Text>
          <LoadingSwap fadeInContent loading={revising} skeleton={<Skeleton className="my-1 h-3 w-24" />}>
            <NumericText className="text-muted-foreground text-xs">{details.join(' · ')}</NumericText>
          </LoadingSwap>
        </View>
        <LoadingSwap fadeInContent loading={revising} skeleton={<Skeleton className="h-3.5 w-12" />}>
          {kcal !== null && (
            <NumericText className="text-muted-foreground text-sm">
              {`${isolateLtr(`~${kcal}`)} ${t('common:units.kcalShort')}`}
            </NumericText>
          )}
        </LoadingSwap>
      </View>
      <Icon as={CaretLeftIcon} size={14} className="text-muted-foreground" />
    </PressRow>
  );
}
