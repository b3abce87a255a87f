/*
 * Renders the intake page for weight, height, age and activity level as a controlled form. The
 * answers live with the caller: an edit goes out through a callback and comes back as a prop.
 * Local to the page are only the field being typed in, whose error is held back, and the input
 * handles that let the keypad's submit key move from one field to the next.
 */
import { useRef, useState } from 'react';
import { type TextInputInstance, View } from 'react-native';
import type { TraineeActivityLevel } from '@/contracts/intake/kyc';
import type { IntakeStats } from '@/domain/intake/intakeAnswers';
import { activityLevelOptions } from '@/domain/intake/intakeOptions';
import { figureIssue } from '@/domain/intake/requiredField';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { GlassSegmented } from '@/ui/kit/segmented';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { NumberField, NumberFieldGroup } from './numberField';

/**
 * The order here is both the order on the page and the order in which submit moves the focus.
 * Height and age omit `allowDecimal`, so the false set before the spread stands; weight overrides
 * it.
 */
const STATS = [
  { key: 'weight', label: t('common:labels.weight'), unit: t('common:units.kg'), allowDecimal: true },
  { key: 'height', label: t('onboarding:currentStats.heightLabel'), unit: t('common:units.cm') },
  { key: 'age', label: t('onboarding:currentStats.ageLabel') },
] as const;

interface CurrentStatsStepProps {
  address?: CopyAddress | null;
  stats: IntakeStats;
  activityLevel: TraineeActivityLevel | null;
  onStatChange: (key: keyof IntakeStats, text: string) => void;
  onActivityLevelChange: (level: TraineeActivityLevel) => void;
}

export function CurrentStatsStep({
  address = null,
  stats,
  activityLevel,
  onStatChange,
  onActivityLevelChange,
}: CurrentStatsStepProps) {
  const levels = activityLevelOptions(address);
  // The field whose error is held back. A blur clears it only if it still names that field, so
  // when weight's blur arrives after height's focus, height stays marked.
  const [typedIn, setTypedIn] = useState<keyof IntakeStats | null>(null);
  // A ref rather than state, since storing a handle need not cause another render.
  const inputs = useRef<Partial<Record<keyof IntakeStats, TextInputInstance | null>>>({});
  return (
    <View className="gap-7">
      <StepHeading
        title={t('onboarding:currentStats.title')}
        subtitle={t('onboarding:currentStats.subtitle')}
      />
      <FlowField field="stats">
        <NumberFieldGroup>
          {STATS.map(({ key, ...field }, index) => {
            // Undefined after the last entry: weight leads to height, height to age, and age shows
            // the done key and gives up the focus on submit.
            const next = STATS[index + 1]?.key;
            return (
              <NumberField
                allowDecimal={false}
                {...field}
                key={key}
                testID={`stat-${key}`}
                placeholder="0"
                autoFocus={key === 'weight' && stats.weight === ''}
                value={stats[key]}
                onChangeText={(text) => onStatChange(key, text)}
                // A number that is being typed is small at first.
                error={typedIn === key ? undefined : (figureIssue(key, stats[key]) ?? undefined)}
                onFocus={() => setTypedIn(key)}
                onBlur={() => setTypedIn((last) => (last === key ? null : last))}
                ref={(input) => {
                  inputs.current[key] = input;
                }}
                // One number after the other, without leaving the keypad.
                returnKeyType={next ? 'next' : 'done'}
                submitBehavior={next ? 'submit' : 'blurAndSubmit'}
                onSubmitEditing={() => next && inputs.current[next]?.focus()}
              />
            );
          })}
        </NumberFieldGroup>
      </FlowField>
      <FlowField field="activity" className="gap-2">
        <FieldLabel>{t('onboarding:currentStats.activityLabel')}</FieldLabel>
        <GlassSegmented
          options={levels}
          value={levels.find(({ key }) => key === activityLevel)?.key ?? ''}
          onSelect={onActivityLevelChange}
        />
      </FlowField>
    </View>
  );
}
