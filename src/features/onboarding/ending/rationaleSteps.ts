/*
 * Turns the service's rationale into the ordered lines that the programme reveal shows one at a
 * time. After the profile, each line is added only if its part of the rationale holds something,
 * and the order of the pushes is the order on the screen.
 */
import type { ProgramRationale, ProgramRejectionReason } from '@/contracts/training/rationale';
import { t } from '@/session/i18n/t';

export type RationaleStep = {
  key: 'profile' | 'template' | 'constraints' | 'exercises' | 'targets';
  label: string;
};

/**
 * The reasons that make the constraints line speak of the body.
 */
const FOR_THE_BODY: readonly ProgramRejectionReason[] = [
  'protected_region',
  'contraindicated_pattern',
  'soften_compounds',
];

/** What the programme was built from, line by line; empty when the service gives no reasons. */
export function buildProgramSteps(rationale: ProgramRationale | null | undefined): RationaleStep[] {
  if (!rationale) return [];
  const { template, constraints, sessions, targets } = rationale;
  const steps: RationaleStep[] = [{ key: 'profile', label: t('training:programBuild.steps.profile') }];
  if (template) steps.push({ key: 'template', label: t('training:programBuild.steps.template') });
  if (constraints.length > 0) {
    // One such reason is enough: equipment_missing together with protected_region gives
    // bodyConstraints, equipment_missing alone gives constraints.
    const isForTheBody = constraints.some(({ reason }) => FOR_THE_BODY.includes(reason));
    steps.push({
      key: 'constraints',
      label: t(`training:programBuild.steps.${isForTheBody ? 'bodyConstraints' : 'constraints'}`),
    });
  }
  // Compared with null, since a count of 0 is an answer as well. One exercise in one session
  // suffices; no sessions give false.
  const wereConsidered = sessions.some(({ exercises }) =>
    exercises.some(({ consideredCount }) => consideredCount !== null),
  );
  if (wereConsidered) steps.push({ key: 'exercises', label: t('training:programBuild.steps.exercises') });
  if (targets.length > 0) steps.push({ key: 'targets', label: t('training:programBuild.steps.targets') });
  // The profile alone explains nothing.
  return steps.length > 1 ? steps : [];
}
