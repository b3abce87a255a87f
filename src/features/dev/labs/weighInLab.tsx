/*
 * Shows the moment that follows a change of weight for a set of hand-made changes, one button
 * each. A press puts the change of that case into the single piece of state, and
 * WeightChangeMoment gets it from there. Closing sets the state back to null, so the same case can
 * be opened again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { WeightChange } from '@/domain/progress/weightMoment';
import { WeightChangeMoment } from '@/features/progress/moment/weightChangeMoment';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/**
 * Makes a gain of a fixed 1.2 kg, so that `kg` and the two weights agree: from 70.7 it goes to
 * about 71.9, with the small remainder a float sum may leave. `span` is not worked out from
 * `gapDays`; the caller has to pass a pair that fits.
 */
const rise = (fromKg: number, gapDays: number, span: WeightChange['span']): WeightChange => ({
  direction: 'up',
  fromKg,
  toKg: fromKg + 1.2,
  kg: 1.2,
  gapDays,
  span,
  tone: 'counter',
});
/**
 * Base of the four far cases. They spread it into new objects and add training or intake, so it
 * stays as it is.
 */
const LONG_AGO = rise(71.2, 24, 'far');

/**
 * `kg` is the size of the change without a sign: 69.2 down to 68.4 is 0.8. The labels are also the
 * React keys of the buttons, so no two may read the same. They are translated once, when the
 * module loads.
 */
const CASES: { label: string; change: WeightChange }[] = [
  {
    label: t('dev:weighInLab.progress'),
    change: {
      direction: 'down',
      fromKg: 69.2,
      toKg: 68.4,
      kg: 0.8,
      gapDays: 7,
      span: 'near',
      tone: 'progress',
    },
  },
  { label: t('dev:weighInLab.counterClose'), change: rise(70.7, 2, 'close') },
  { label: t('dev:weighInLab.counterNear'), change: rise(70.9, 6, 'near') },
  {
    label: t('dev:weighInLab.counterFar'),
    change: { ...LONG_AGO, training: { done: 4, planned: 10 } },
  },
  {
    label: t('dev:weighInLab.counterFarFacts'),
    change: { ...LONG_AGO, training: { done: 4, planned: 10 }, intake: { logged: 18, over: 6 } },
  },
  {
    label: t('dev:weighInLab.counterFarInPlan'),
    change: { ...LONG_AGO, training: { done: 10, planned: 10 }, intake: { logged: 18, over: 0 } },
  },
  {
    label: t('dev:weighInLab.counterFarNone'),
    change: { ...LONG_AGO, training: { done: 0, planned: 10 } },
  },
  {
    label: t('dev:weighInLab.steady'),
    change: {
      direction: 'down',
      fromKg: 80.1,
      toKg: 79.5,
      kg: 0.6,
      gapDays: 9,
      span: 'near',
      tone: 'steady',
    },
  },
];

/** What follows a weigh-in, without one. */
export function WeighInLab() {
  // Null means that no moment is open. The component for it stays mounted beside the layout and
  // gets the null.
  const [change, setChange] = useState<WeightChange | null>(null);
  return (
    <>
      <ScreenLayout
        growContent
        header={(scroll) => <BackTitleHeader scroll={scroll} title={t('dev:weighInLab.title')} />}
      >
        <View className="flex-1 justify-center gap-4 px-5">
          <Text className="text-center text-muted-foreground text-sm">{t('dev:weighInLab.note')}</Text>
          {CASES.map((one) => (
            <Button key={one.label} onPress={() => setChange(one.change)}>
              {one.label}
            </Button>
          ))}
        </View>
      </ScreenLayout>
      <WeightChangeMoment change={change} onClose={() => setChange(null)} />
    </>
  );
}
