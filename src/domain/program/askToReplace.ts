import type { QueryClient } from '@tanstack/react-query';
import type { WorkoutProgram } from '@/contracts/training/records';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { heldTraining } from './heldTrainings';

/** What goes with a programme that is built anew; nothing of one that was built by the service. */
const LOST: Record<WorkoutProgram['source'], 'brought' | 'edited' | null> = {
  onboarding: null,
  coach: null,
  imported: 'brought',
  validated_existing: 'brought',
  user_edited: 'edited',
};

/** A programme that the trainee brought or changed can't be had back: they are asked before another takes its place. */
export async function mayReplaceProgram(queryClient: QueryClient): Promise<boolean> {
  const program = heldTraining(queryClient)?.program;
  const lost = program && LOST[program.source];
  return (
    !lost ||
    askToConfirm({
      title: t('training:program.replaceOwn.title'),
      body: t(`training:program.replaceOwn.${lost}`),
      confirm: t('training:program.replaceOwn.confirm'),
    })
  );
}
