import { signedIn } from '../procedures';

/** What is done with the app is told, but nothing here asks for it. */
export const activity = {
  record: signedIn.activity.record.handler(({ input }) => ({ accepted: input.events.length, dropped: 0 })),
};
