/*
 * Explains a weight move in two layers: a card with the change and both weights, which is always
 * there, and a row beneath it that unfolds the reasons. The parent hands in a finished move, and
 * nothing here works out a weight. The same props go on whole to the details, so both layers speak
 * of the same move. The one piece of state is whether the details are unfolded. Wording and icons
 * follow from the move's direction and from the kind and tensions of the goal combination.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { EqualsIcon } from 'phosphor-react-native/src/icons/Equals';
import { LightningIcon } from 'phosphor-react-native/src/icons/Lightning';
import { RulerIcon } from 'phosphor-react-native/src/icons/Ruler';
import { TargetIcon } from 'phosphor-react-native/src/icons/Target';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import type { GoalCombination } from '@/contracts/intake/goals';
import type { WeightMove } from '@/domain/intake/targetWeightRules';
import { healthyWeightLine } from '@/domain/intake/weightCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface ExplainerProps {
  heightCm: number;
  /**
   * The single source for the summary, both weights and the height line. Pass one move rather than
   * separate numbers, or the parts could contradict each other.
   */
  shown: WeightMove;
  /**
   * Narrowed to the two fields that are read, so a caller with a full GoalCombination can pass it
   * as it is.
   */
  combination: Pick<GoalCombination, 'kind' | 'tensions'>;
}

/** The way from today's weight to the first milestone, and why it is this long. */
export function TargetWeightExplainer(props: ExplainerProps) {
  // Starts folded, and is lost when the component unmounts. The details are mounted only while
  // this is true, so their fade-in plays again each time the row is opened. The row also reports
  // it as its expanded state, since the caret alone tells a screen reader nothing.
  const [open, setOpen] = useState(false);
  // The direction becomes the last part of a translation key, so a new direction needs its own
  // text under app:weightGoal.summary. With 'hold' an equals sign stands between the two weights;
  // any other direction gets the arrow. That sign is marked decorative because the sentence above
  // already says which way the weight goes.
  const { direction, deltaKg, fromKg, kg } = props.shown;
  const about = t('app:weightGoal.aboutTarget');
  return (
    <View className="gap-1">
      <View className="gap-3 rounded-card border border-brand/16 bg-brand/5 p-4">
        <NumericText className="font-sans-semibold">
          {t(`app:weightGoal.summary.${direction}`, { delta: deltaKg })}
        </NumericText>
        <View className="flex-row flex-wrap gap-x-4 gap-y-2">
          <Weight label={t('app:weightGoal.today')} kg={fromKg} />
          <View className="flex-row items-center gap-4">
            <View {...DECORATIVE}>
              <Icon
                as={direction === 'hold' ? EqualsIcon : ArrowLeftIcon}
                preset="tab"
                className="text-muted-foreground"
              />
            </View>
            <Weight label={t('app:weightGoal.firstMilestone')} kg={kg} className="text-brand" />
          </View>
        </View>
        <Text className="text-muted-foreground text-sm">{t('app:weightGoal.adjustHint')}</Text>
      </View>
      <PressRow
        testID="target-weight-explanation"
        accessibilityLabel={about}
        accessibilityState={{ expanded: open }}
        className="min-h-12 flex-row items-center gap-2 px-1"
        onPress={() => setOpen(!open)}
      >
        <Text className="min-w-0 flex-1 font-sans-medium text-sm">{about}</Text>
        <Icon as={open ? CaretUpIcon : CaretDownIcon} preset="field" className="text-muted-foreground" />
      </PressRow>
      {open && <TargetWeightDetails {...props} />}
      <Text className="px-1 text-muted-foreground text-xs">{t('app:weightGoal.notMedicalAdvice')}</Text>
    </View>
  );
}

/**
 * A caption over a weight. The className comes last in cn, so a caller can add to the base style,
 * as the milestone does with its brand colour, while today's weight keeps the default.
 */
const Weight = ({ label, kg, className }: { label: string; kg: number; className?: string }) => (
  <View>
    <Text className="text-muted-foreground text-xs">{label}</Text>
    <NumericText className={cn('font-sans-bold text-title', className)}>{weightLabel(kg)}</NumericText>
  </View>
);

/**
 * Builds up to three rows: the focus of the goal, the energy limit when tensions holds
 * 'energy_caps_the_cut', and the height context, which is there for every goal. The kind is put
 * into both a title key and a body key, so a new kind needs two texts.
 */
function TargetWeightDetails({ heightCm, shown, combination: { kind, tensions } }: ExplainerProps) {
  // The prefix test takes in every kind of recomposition at once: 'recomposition_limited' gets the
  // barbell here and, through the exact comparison further down, two extra lines on nutrition and
  // choice. A kind that is neither strength nor recomposition gets the target icon.
  const isStrength = kind === 'strength' || kind.startsWith('recomposition');
  return (
    <AnimatedView entering={FadeIn} testID="target-weight-details" className="gap-4 px-1 pb-3">
      <ExplanationRow
        icon={isStrength ? BarbellIcon : TargetIcon}
        title={t(`app:weightGoal.focus.title.${kind}`)}
      >
        <Text className="text-muted-foreground text-sm">{t(`app:weightGoal.focus.body.${kind}`)}</Text>
        {kind === 'recomposition_limited' && (
          <>
            <Text className="text-sm">{t('app:weightGoal.limitedNutrition')}</Text>
            <Text className="text-muted-foreground text-sm">{t('app:weightGoal.limitedChoice')}</Text>
          </>
        )}
      </ExplanationRow>
      {tensions.includes('energy_caps_the_cut') && (
        <ExplanationRow icon={LightningIcon} title={t('app:weightGoal.energyTitle')}>
          <Text className="text-muted-foreground text-sm">{t('app:goals.tension.energy_caps_the_cut')}</Text>
        </ExplanationRow>
      )}
      <View {...DECORATIVE}>
        <CardSeparator />
      </View>
      <ExplanationRow icon={RulerIcon} title={t('app:weightGoal.heightContextTitle')}>
        <NumericText className="text-muted-foreground text-sm">
          {healthyWeightLine(heightCm, shown)}
        </NumericText>
      </ExplanationRow>
    </AnimatedView>
  );
}

interface ExplanationRowProps {
  icon: Glyph;
  title: string;
  children: ReactNode;
}

/**
 * The icon is decorative, so the title has to carry the meaning by itself. It is a level 3
 * heading, which lets a screen reader move from one reason to the next. The min-w-0 lets long text
 * wrap beside the icon instead of pushing the row wider.
 */
const ExplanationRow = ({ icon, title, children }: ExplanationRowProps) => (
  <View className="flex-row gap-3">
    <View {...DECORATIVE} className="size-9 items-center justify-center rounded-icon bg-brand/10">
      <Icon as={icon} preset="field" className="text-brand" />
    </View>
    <View className="min-w-0 flex-1">
      <Text role="heading" aria-level={3} className="font-sans-semibold text-sm">
        {title}
      </Text>
      {children}
    </View>
  </View>
);
