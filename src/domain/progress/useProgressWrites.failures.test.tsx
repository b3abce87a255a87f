import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { testEveryFailure } from '@/testing/everyFailure';
import { useProgressWrites } from './useProgressWrites';

const row = { seeds: ['trained' as const], useHands: useProgressWrites };

testEveryFailure('a weigh-in', {
  ...row,
  press: ({ logWeight }) => logWeight({ valueKg: 68.4 }),
  held: ({ weighIns }) => weighIns.flatMap(({ valueKg }) => (valueKg === 68.4 ? valueKg : [])),
  done: [68.4],
});

testEveryFailure('a round with the tape', {
  ...row,
  procedure: 'progress.recordMeasurement',
  async press({ saveRound }) {
    await saveRound([
      { site: 'waist', valueCm: 81.5 },
      { site: 'neck', valueCm: 36.5 },
    ]);
    return shell.get().toast === t('app:progress.saved.measurement');
  },
  held: ({ measurements }) =>
    measurements.flatMap(({ valueCm }) => ([81.5, 36.5].includes(valueCm) ? valueCm : [])).sort(),
  done: [36.5, 81.5],
});

testEveryFailure('a goal of steps', {
  ...row,
  procedure: 'progress.setStepsGoal',
  press: ({ setStepsGoal }) => setStepsGoal({ steps: 9500 }),
  held: ({ health }) => health.stepsGoal,
  done: 9500,
  elsewhere: {
    act: ({ health }) => {
      health.stepsGoal = 12_000;
    },
    done: 9500,
  },
});

testEveryFailure('the wish to measure oneself', {
  ...row,
  press: ({ setMeasurementTracking }) => setMeasurementTracking({ enabled: false }),
  held: ({ account }) => account.measurementTracking,
  done: 'declined',
});
