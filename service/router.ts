import { appStatus, bootstrap } from './areas/account';
import { auth } from './areas/auth';

/** The procedures that this service carries out; calls of others answer "NOT_FOUND". */
export const router = {
  trainee: { appStatus, auth, bootstrap },
};
