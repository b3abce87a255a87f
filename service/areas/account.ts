import { open, signedIn } from '../procedures';

export const appStatus = {
  current: open.appStatus.current.handler(() => ({ minimumBuild: 0, blocked: false, message: null })),
};

export const bootstrap = signedIn.bootstrap.handler(({ context }) => context.trainee.account);
