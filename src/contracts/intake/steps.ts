/** The intake's steps in the order in which they are walked. */
export const KYC_STEPS = [
  'consent',
  'b01',
  'b02',
  'b03',
  'b04',
  'b05',
  't01',
  't02',
  'n01',
  'summary',
  'handoff',
] as const;
export type KycStep = (typeof KYC_STEPS)[number];

/** The step a trainee stands at; "complete" once the intake is done. */
export type TraineeKycState = KycStep | 'complete';

/** The steps that have a page. */
export const BUILT_KYC_STEPS: readonly KycStep[] = KYC_STEPS;

export const firstBuiltKycStep = (): KycStep => 'consent';

/** "complete" after the last step, and for whatever is no step. */
export const nextBuiltKycStep = (step: string): TraineeKycState =>
  BUILT_KYC_STEPS.find((_, place) => BUILT_KYC_STEPS[place - 1] === step) ?? 'complete';
