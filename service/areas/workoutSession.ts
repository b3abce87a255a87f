import { signedIn } from '../procedures';

export const workoutSession = {
  active: signedIn.workoutSession.active.handler(() => ({ session: null })),
};
