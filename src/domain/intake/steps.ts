import { KYC_STEPS, type KycStep } from '@/contracts/intake/steps';
import { t } from '@/session/i18n/t';

/** The pages of the flow, in its order. Addresses, texts and events know them by these ids, which neither sort nor count. */
export const STEP = {
  phone: '02',
  code: '03',
  consent: '04',
  chapters: 'chapters',
  goals: '06',
  name: '05',
  body: '07',
  targetWeight: '12',
  safety: '08',
  training: '10',
  week: '11',
  nutrition: '09',
  summary: '14',
} as const;
export type OnboardingStepId = (typeof STEP)[keyof typeof STEP];
export const STEP_IDS: readonly OnboardingStepId[] = Object.values(STEP);
export type ChapterId = 1 | 2 | 3;

/** Shown after the last step, and counted only in the progress of the last chapter. */
export const NOTIFICATION_PRE_ASK = 'notification-pre-ask';
type ProgressStep = OnboardingStepId | typeof NOTIFICATION_PRE_ASK;
const PROGRESS_ORDER: readonly ProgressStep[] = [...STEP_IDS, NOTIFICATION_PRE_ASK];

type Chapter = {
  id: ChapterId;
  title: string;
  steps: readonly OnboardingStepId[];
  /** Steps before the chapter that its progress counts as its own. */
  preSteps: readonly OnboardingStepId[];
};
export const CHAPTERS: readonly Chapter[] = [
  {
    id: 1,
    title: t('onboarding:chapters.1'),
    steps: [STEP.goals, STEP.name, STEP.body, STEP.targetWeight, STEP.safety],
    preSteps: [STEP.code, STEP.consent],
  },
  { id: 2, title: t('onboarding:chapters.2'), steps: [STEP.training, STEP.week], preSteps: [] },
  { id: 3, title: t('onboarding:chapters.3'), steps: [STEP.nutrition], preSteps: [] },
];

type OnboardingStepRecord = {
  id: OnboardingStepId;
  label: string;
  /** What the primary button says. */
  cta: string;
  chapter: ChapterId | null;
};

const stepRecord = (id: OnboardingStepId): OnboardingStepRecord => ({
  id,
  label: t(`onboarding:steps.${id}.label`),
  cta: t(`onboarding:steps.${id}.cta`),
  chapter: CHAPTERS.find(({ steps }) => steps.includes(id))?.id ?? null,
});
const FIRST_STEP = stepRecord(STEP.phone);
const STEPS = [FIRST_STEP, ...STEP_IDS.slice(1).map(stepRecord)];

/** The step of that name, as an address may give it, or else the first. */
export const onboardingStep = (id: string | null | undefined): OnboardingStepRecord =>
  STEPS.find((step) => step.id === id) ?? FIRST_STEP;

export const listOnboardingSteps = () => STEPS.map(({ id, label }) => ({ id, label }));

export const nextOnboardingStep = (id: OnboardingStepId): OnboardingStepId | null =>
  STEP_IDS[STEP_IDS.indexOf(id) + 1] ?? null;

export const previousOnboardingStep = (id: OnboardingStepId): OnboardingStepId | null =>
  STEP_IDS[STEP_IDS.indexOf(id) - 1] ?? null;

export const onboardingJumpDirection = (from: OnboardingStepId, to: OnboardingStepId) =>
  STEP_IDS.indexOf(to) >= STEP_IDS.indexOf(from) ? 'forward' : 'backward';

/** Behind consent lies only the code that was already used: going back there means leaving. */
export const isFlowExitStep = (id: OnboardingStepId): boolean => id === STEP.consent;

export const chapterForStep = (id: OnboardingStepId): ChapterId | null => onboardingStep(id).chapter;

export function currentChapterLabel(id: OnboardingStepId): string | null {
  const chapter = CHAPTERS.find(({ steps }) => steps.includes(id));
  return chapter ? t('onboarding:chapterLabel', { number: chapter.id, title: chapter.title }) : null;
}

/** One piece of a progress bar; `fill` runs from 0 to 1. */
export type ProgressSegment = {
  id: string | number;
  title: string;
  completed: number;
  total: number;
  fill: number;
};

export function chapterSegments(step: ProgressStep, preAskUpcoming = false): ProgressSegment[] {
  const here = PROGRESS_ORDER.indexOf(step);
  return CHAPTERS.map(({ id, title, steps, preSteps }) => {
    const isLast = id === CHAPTERS.length;
    const members: ProgressStep[] = [...preSteps, ...steps];
    if (isLast) members.push(STEP.summary);
    if (isLast && preAskUpcoming) members.push(NOTIFICATION_PRE_ASK);
    const completed = members.filter((member) => PROGRESS_ORDER.indexOf(member) < here).length;
    const isInside = members.includes(step);
    // The last chapter never looks full: the programme is still to come.
    const fill = isLast
      ? (completed + (isInside ? 1 : 0)) / (members.length + 1)
      : (completed + (isInside ? 0.5 : 0)) / members.length;
    return { id, title, completed, total: members.length, fill };
  });
}

export const KYC_STEP_TO_FLOW: Record<KycStep, OnboardingStepId> = {
  consent: STEP.consent,
  b01: STEP.goals,
  b02: STEP.name,
  b03: STEP.body,
  b04: STEP.targetWeight,
  b05: STEP.safety,
  t01: STEP.training,
  t02: STEP.week,
  n01: STEP.nutrition,
  summary: STEP.summary,
  handoff: STEP.summary,
};

/** Where a trainee goes on; null once the intake is complete. A step that only a newer app knows leads to the end. */
export function onboardingStepForKycStep(kycStep: string): OnboardingStepId | null {
  if (kycStep === 'complete') return null;
  const known = KYC_STEPS.find((step) => step === kycStep);
  return KYC_STEP_TO_FLOW[known ?? 'handoff'];
}

export type KycResumeSummary = {
  completed: { step: KycStep; label: string }[];
  nextStep: KycStep;
  nextLabel: string;
  /** Steps left, the next one included. */
  remaining: number;
};

const kycLabel = (step: KycStep) => t(`onboarding:kycLabels.${step}`);

/** How far a trainee came who returns to an open intake; null once it is complete. */
export function kycResumeSummary(kycStep: string): KycResumeSummary | null {
  if (kycStep === 'complete') return null;
  // The summary and the handoff share a page.
  const nextStep = KYC_STEPS.find((step) => step === kycStep && step !== 'handoff') ?? 'summary';
  const place = KYC_STEPS.indexOf(nextStep);
  return {
    completed: KYC_STEPS.slice(0, place).map((step) => ({ step, label: kycLabel(step) })),
    nextStep,
    nextLabel: kycLabel(nextStep),
    remaining: KYC_STEPS.length - place,
  };
}
