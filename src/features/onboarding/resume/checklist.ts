import type { KycStep } from '@/contracts/intake/steps';
import { numberWord } from '@/domain/intake/numberWord';
import type { KycResumeSummary } from '@/domain/intake/steps';
import { t } from '@/session/i18n/t';

/** Steps that read as one thing once all of them are done. */
const GROUPS: readonly { steps: readonly KycStep[]; label: string }[] = [
  { steps: ['consent', 'b01', 'b02', 'b03'], label: t('onboarding:resume.groups.basics') },
  { steps: ['b04', 'b05'], label: t('onboarding:resume.groups.targetSafety') },
  { steps: ['t01', 't02'], label: t('onboarding:resume.groups.training') },
];
/** As much of what is done as reminds a trainee of the last visit. */
const SHOWN = 2;

type Item = { label: string; detail: string };

/** The last things done, the latest one last. */
export function resumeCompleted({ completed }: KycResumeSummary): Item[] {
  const done = completed.map(({ step }) => step);
  const items = completed.flatMap(({ step, label }): Item[] => {
    const group = GROUPS.find(
      ({ steps }) => steps.includes(step) && steps.every((one) => done.includes(one)),
    );
    if (!group) return [{ label, detail: t('onboarding:resume.detailCompletedSingular') }];
    const isLastOfGroup = group.steps.at(-1) === step;
    return isLastOfGroup
      ? [{ label: group.label, detail: t('onboarding:resume.detailCompletedPlural') }]
      : [];
  });
  return items.slice(-SHOWN);
}

/** The summary and the handoff are no questions. */
const WITHOUT_QUESTION = 2;

export function resumeStatus({ nextStep, remaining }: KycResumeSummary): string {
  const questions = remaining - WITHOUT_QUESTION;
  if (nextStep === 'summary' || questions <= 0) return t('onboarding:resume.savedNoneLeft');
  if (questions === 1) return t('onboarding:resume.savedOneLeft');
  return t('onboarding:resume.savedManyLeft', { amount: numberWord(questions) });
}
