/*
 * Lets the trainee settle on a number with a stepper or a preset chip, both of which write the
 * same value, and sends it only on confirmation.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Stepper } from '@/ui/kit/stepper';
import { type MeasuredShape, NUMBER_LIMITS, numberAnswer, numberText, startingNumber } from './answers';
import { ClarifyConfirm } from './clarifyConfirm';

interface ClarifyNumberProps {
  shape: MeasuredShape;
  onAnswer: (answer: string) => void;
  onWrite: () => void;
}

/** Asks for grams, or for a number of pieces. */
export function ClarifyNumber({ shape, onAnswer, onWrite }: ClarifyNumberProps) {
  const { kind, guess, presets } = shape;
  // Worked out once, on mount. A new shape alone would not reset the number; the card remounts
  // this control for each question.
  const [value, setValue] = useState(() => startingNumber(shape));
  // The button says yes only while the value equals the service's guess; without a guess, null
  // matches no number and it always names the amount. What it shows and what it sends can differ:
  // a value that matches a preset is sent in that preset's words.
  return (
    <View className="gap-5">
      <Stepper
        {...NUMBER_LIMITS[kind]}
        testID="clarify-number"
        size="compact"
        value={value}
        onValueChange={setValue}
        label={kind === 'grams' ? t('app:nutrition.photo.clarifyGramsUnit') : undefined}
        decrementAccessibilityLabel={t('app:nutrition.photo.clarifyLess')}
        incrementAccessibilityLabel={t('app:nutrition.photo.clarifyMore')}
      />
      {presets.length > 0 && (
        <View className="flex-row gap-2">
          {presets.map((preset) => (
            <ChoiceChip
              key={preset.option}
              testID={`clarify-preset-${preset.value}`}
              analyticsId="clarify-preset"
              label={String(preset.value)}
              selected={preset.value === value}
              onSelectedChange={() => setValue(preset.value)}
              className="flex-1"
            />
          ))}
        </View>
      )}
      <ClarifyConfirm
        label={
          value === guess
            ? t('app:nutrition.photo.clarifyYes')
            : t('app:nutrition.photo.clarifySave', { answer: numberText(shape, value) })
        }
        onConfirm={() => onAnswer(numberAnswer(shape, value))}
        onWrite={onWrite}
      />
    </View>
  );
}
