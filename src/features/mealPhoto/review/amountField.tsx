import { useState } from 'react';
import { t } from '@/session/i18n/t';
import { Input } from '@/ui/kit/input';
import { AMOUNT_MAX_DIGITS, amountText, isAmountInput, isCompleteAmount, repairAmount } from './amountRules';

interface AmountFieldProps {
  grams: number | null;
  /** The unit's word. */
  unit: string;
  /** What is measured. */
  label: string;
  onGrams: (grams: number) => void;
}

/** Reports every amount as it is typed. What isn't one yet waits until the trainee leaves the field. */
export function AmountField({ grams, unit, label, onGrams }: AmountFieldProps) {
  const [typed, setTyped] = useState({ grams, text: amountText(grams), pending: false });
  // An amount that changed elsewhere replaces what stands here, but "5." stays while it is typed.
  if (typed.grams !== grams) {
    const isOurs = Number(typed.text) === grams;
    setTyped({ grams, text: isOurs ? typed.text : amountText(grams), pending: false });
  }

  const change = (text: string) => {
    if (!isAmountInput(text)) return;
    const complete = isCompleteAmount(text);
    setTyped((now) => ({ ...now, text, pending: !complete }));
    if (complete) onGrams(Number(text));
  };
  const leave = () => {
    const value = typed.pending ? repairAmount(typed.text, grams) : grams;
    setTyped((now) => ({ ...now, text: amountText(value), pending: false }));
    if (typed.pending && value !== null) onGrams(value);
  };
  return (
    <Input
      testID="meal-item-amount"
      accessibilityLabel={`${label} ${unit}`}
      inputMode="decimal"
      keyboardType="decimal-pad"
      maxLength={AMOUNT_MAX_DIGITS}
      textDirection="ltr"
      placeholder={amountText(grams) || t('common:unknown')}
      value={typed.text}
      onChangeText={change}
      onBlur={leave}
      className="h-11 rounded-xl text-center font-sans-bold"
    />
  );
}
