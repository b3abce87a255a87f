/*
 * Lists a question's options as rows that answer at once when pressed, followed by a row for the
 * trainee's own words. Each row is dressed from the question: an icon by the kind of option, the
 * energy it would bring to the plate, and a badge on the likeliest food.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import type { ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { t } from '@/session/i18n/t';
import { FOOD_ICONS } from '@/ui/icons/foodIcons';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { kcalOnPlate, offeredOptions } from './answers';
import { ClarifyOtherRow } from './clarifyConfirm';
import { foodKeyForName } from './foodKey';

/**
 * Keyed by the exact words for yes and no; a pair that is worded differently gets no icons.
 */
const PAIR_ICONS: Record<string, Glyph | undefined> = { כן: CheckIcon, לא: XIcon };

function iconOf(question: ReadingQuestion, option: string): Glyph | undefined {
  if (question.answerShape?.kind === 'pair') {
    // Looks at own keys only, so an option named like something every object inherits does not
    // pick that up as an icon.
    return Object.hasOwn(PAIR_ICONS, option) ? PAIR_ICONS[option] : undefined;
  }
  // Only options that say what the food is get a drawing; those about size or cooking stay without
  // one.
  if (!question.identityOptions?.includes(option)) return undefined;
  const key = foodKeyForName(option);
  // A food whose name matches no drawing still gets cutlery, so that rows of foods line up.
  return key ? FOOD_ICONS[key] : ForkKnifeIcon;
}

interface ClarifyRowsProps {
  question: ReadingQuestion;
  answer?: string;
  /**
   * Null when the weight is unknown; no row then shows any energy.
   */
  itemGrams: number | null;
  onAnswer: (answer: string) => void;
  onWrite: () => void;
}

export const ClarifyRows = ({ question, answer, itemGrams, onAnswer, onWrite }: ClarifyRowsProps) => (
  <View className="gap-2">
    {offeredOptions(question).map((option) => {
      // Null when either the weight or the option's energy is unknown. The note is left out for
      // null alone, so a food with 0 kcal still shows its figure.
      const kcal = kcalOnPlate(question, option, itemGrams);
      // The badge compares with the first option as the service sent it, before filtering. If that
      // one is the service's "something else", it has no row and no food is marked.
      const isFood = question.identityOptions?.includes(option) ?? false;
      return (
        <ClarifyFoodRow
          key={option}
          label={option}
          note={kcal === null ? undefined : t('app:nutrition.photo.clarifyOnPlate', { kcal })}
          icon={iconOf(question, option)}
          guess={isFood && option === question.options[0]}
          selected={answer === option}
          onPress={() => onAnswer(option)}
        />
      );
    })}
    <ClarifyOtherRow onPress={onWrite} />
  </View>
);

interface ClarifyFoodRowProps {
  label: string;
  note?: string;
  icon?: Glyph;
  /** The service takes it for the most likely one. */
  guess?: boolean;
  selected: boolean;
  onPress: () => void;
}

function ClarifyFoodRow({ label, note, icon, guess = false, selected, onPress }: ClarifyFoodRowProps) {
  // The text serves both the badge and the spoken label, where absent parts are dropped before
  // joining, so no stray commas are read out.
  const guessed = guess ? t('app:nutrition.photo.clarifyGuess') : undefined;
  return (
    <PressRow
      accessibilityLabel={[label, note, guessed].filter(Boolean).join(', ')}
      accessibilityState={{ checked: selected }}
      className={cn(
        'flex-row items-center gap-3 rounded-2xl border px-3.5 py-2',
        icon || note ? 'min-h-16' : 'min-h-13',
        selected ? 'border-brand bg-brand/10' : 'border-foreground/10 bg-foreground/5',
      )}
      onPress={onPress}
    >
      {icon && (
        <View className="size-10 items-center justify-center rounded-full bg-card">
          <Icon as={icon} size={19} className={selected ? 'text-brand' : 'text-foreground'} />
        </View>
      )}
      <View className="min-w-0 flex-1">
        <Text className="font-sans-semibold text-lg">{label}</Text>
        {note && <NumericText className="text-muted-foreground text-sm">{note}</NumericText>}
      </View>
      {guessed && (
        <View className="rounded-full bg-brand px-2 py-0.5">
          <Text className="font-sans-semibold text-2xs text-brand-foreground">{guessed}</Text>
        </View>
      )}
    </PressRow>
  );
}
