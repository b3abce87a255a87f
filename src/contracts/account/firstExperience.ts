import { oc } from '@orpc/contract';
import { z } from 'zod';
import { instant } from '../shared/terms';

/** When the trainee first reached each milestone. */
export const traineeFirstExperienceSchema = z.strictObject({
  enteredAt: instant.nullable(),
  programViewedAt: instant.nullable(),
  repliedAt: instant.nullable(),
  remindersConfirmedAt: instant.nullable(),
  celebratedAt: instant.nullable(),
});
export type TraineeFirstExperience = z.infer<typeof traineeFirstExperienceSchema>;

/** The milestones that the app reports; the service sees the others itself. */
export const traineeFirstExperienceBeatSchema = z.enum([
  'programViewedAt',
  'remindersConfirmedAt',
  'celebratedAt',
]);
export type TraineeFirstExperienceBeat = z.infer<typeof traineeFirstExperienceBeatSchema>;

export const traineeFirstExperienceContract = {
  claim: oc.input(z.strictObject({ beat: traineeFirstExperienceBeatSchema })).output(
    z.strictObject({
      /** False when the milestone had been reached before. */
      claimed: z.boolean(),
      firstExperience: traineeFirstExperienceSchema,
    }),
  ),
};
