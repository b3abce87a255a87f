import { liveActivityModule } from '@/platform/liveActivity';
import { oneAtATime } from '@/session/oneAtATime';

type Card = NonNullable<typeof liveActivityModule>;

const inTurn = oneAtATime();

/** Once its turn has come: only then it is known whether the phone shows such cards. */
const ask = <Answer>(call: (card: Card) => Promise<Answer> | undefined): Promise<Answer | undefined> =>
  inTurn(async () => (liveActivityModule?.isSupported() ? call(liveActivityModule) : undefined));

/** The card on the locked screen, that of a workout and that of a walk. */
export const liveActivity = {
  isSupported: (): boolean => liveActivityModule?.isSupported() ?? false,
  start: (payload: object) => ask((card) => card.start(payload)),
  /** Answers false when there is no such card any more. */
  update: async (payload: object): Promise<boolean> => (await ask((card) => card.update(payload))) ?? false,
  end: () => ask((card) => card.end()),
  /** Ends what an earlier run of the app has left, but for the card of that id. */
  endOrphans: (idToKeep: string | null = null) =>
    ask((card) => {
      if (card.reconcile) return card.reconcile(idToKeep);
      return idToKeep === null ? card.endOrphans() : undefined;
    }),
  startWalkActivity: (payload: object) => ask((card) => card.startWalk?.(payload)),
  updateWalkActivity: (payload: object) => ask((card) => card.updateWalk?.(payload)),
  endWalkActivity: () => ask((card) => card.endWalk?.()),
};
