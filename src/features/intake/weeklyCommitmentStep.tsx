/*
 * Sets the weekly commitment card between a heading and a piece of advice, holding no state and
 * passing the count, the chosen days and their callbacks straight through.
 */
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { WeeklyCommitmentCard } from '@/ui/plan/weeklyCommitmentCard';

/**
 * Taken from the card's own props, so a change to their types there shows up here when types are
 * checked.
 */
type WeeklyCommitmentStepProps = Pick<
  ComponentProps<typeof WeeklyCommitmentCard>,
  'count' | 'onCountChange' | 'selectedDays' | 'onSelectedDaysChange'
>;

/**
 * The two spoken labels come after the spread and so have the last word over anything in week. The
 * field name 'days' covers the whole card, the count included.
 */
export const WeeklyCommitmentStep = (week: WeeklyCommitmentStepProps) => (
  <View className="gap-7">
    <StepHeading
      title={t('onboarding:weeklyCommitment.title')}
      subtitle={t('onboarding:weeklyCommitment.subtitle')}
    />
    <FlowField field="days">
      <WeeklyCommitmentCard
        {...week}
        decrementAccessibilityLabel={t('onboarding:weeklyCommitment.decrement')}
        incrementAccessibilityLabel={t('onboarding:weeklyCommitment.increment')}
      />
    </FlowField>
    <NoticeBanner
      tone="success"
      icon={CheckCircleIcon}
      title={t('onboarding:weeklyCommitment.adviceTitle')}
      message={t('onboarding:weeklyCommitment.adviceMessage')}
    />
  </View>
);
