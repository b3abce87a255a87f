import { oc } from '@orpc/contract';
import { z } from 'zod';
import { count } from '../shared/terms';

export const traineeAppStatusSchema = z.object({
  /** Builds with a lower number must stop. */
  minimumBuild: count,
  /** Stops every build. */
  blocked: z.boolean(),
  message: z.string().nullable(),
});
export type TraineeAppStatus = z.infer<typeof traineeAppStatusSchema>;

export const traineeAppStatusContract = { current: oc.output(traineeAppStatusSchema) };
