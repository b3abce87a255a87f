import { t } from '@/session/i18n/t';

// How hard the trainee wants to train, from -2 to 2, stands on the five steps of the effort scale.

const LABELS = {
  '-2': t('training:programPresets.demand.minus2'),
  '-1': t('training:programPresets.demand.minus1'),
  0: t('training:programPresets.demand.zero'),
  1: t('training:programPresets.demand.plus1'),
  2: t('training:programPresets.demand.plus2'),
};

export const demandLabel = (demand: number): string =>
  (LABELS as Record<number, string | undefined>)[demand] ?? LABELS[0];

export const demandToStep = (demand: number): number => demand + 3;
export const stepToDemand = (step: number): number => Math.min(2, Math.max(-2, Math.round(step) - 3));

export const DEMAND_SCALE = {
  easyEnd: t('training:programPresets.effortEasy'),
  hardEnd: t('training:programPresets.effortHard'),
  wordOf: (step: number) => demandLabel(stepToDemand(step)),
};
