import { hashKey } from '@tanstack/react-query';
import type { SessionTools } from '@/session/sessionObject';
import { sendAgain } from './sendAgain';
import { mayStillGoThrough } from './wasLost';

/** By then the service has carried out, or dropped, what the phone gave up. */
export const LATEST_MS = 30_000;

/** What one save leaves at the service, and how to see what is there. */
export interface Standing {
  /** Names what it changes, where that is more than the thing saved: a whole list, say. */
  record?: string;
  /** What the save wants to stand there; asked once it has been sent. */
  wanted: () => unknown;
  read: (signal: AbortSignal) => Promise<unknown>;
  /** What an earlier run of the app wanted there, and may have sent. */
  before?: readonly unknown[];
  /** Has pages read anew what they may have shown meanwhile. */
  onRestored?: () => unknown;
}

export interface Late {
  thing: string;
  standing?: Standing;
}

/** Equal values have one name, in whatever order their fields stand. */
const nameOf = (value: unknown): string => hashKey([value]);

interface Watched<Save> {
  /** The saves of which a request was given up, by what each would leave there. */
  givenUp: Map<string, Save>;
  /** What has come through since, in its order. */
  landed: Save[];
  look?: ReturnType<typeof setTimeout>;
}

/**
 * A request that the phone gave up may still be carried out, after a newer one. So a while after that, this looks whether
 * the older value stands there, and hands over what is to be sent once more. What another phone has changed stays.
 */
export function createLateArrivals<Save extends Late>(
  { isCurrent }: Pick<SessionTools, 'isCurrent'>,
  line: { jobs: () => readonly Save[]; sendOnceMore: (save: Save) => void },
) {
  const watched = new Map<string, Watched<Save>>();
  const recordOf = ({ thing, standing }: Save) => standing?.record ?? thing;

  async function look(record: string, { givenUp, landed }: Watched<Save>): Promise<void> {
    const last = landed.at(-1);
    if (!last?.standing || !isCurrent()) return;
    const now = await sendAgain(last.standing.read).then(nameOf, (error: unknown) =>
      mayStillGoThrough(error) ? null : '',
    );
    // A newer one has come through meanwhile, and looks itself.
    if (!isCurrent() || landed.at(-1) !== last) return;
    // What stands there may be one that is still on its way.
    if (now === null || line.jobs().some((save) => recordOf(save) === record)) return lookLater(record);
    watched.delete(record);
    const late = givenUp.get(now);
    if (!late || now === nameOf(last.standing.wanted())) return;
    const undone = landed.slice(landed.indexOf(late) + 1);
    const isNewest = ({ thing }: Save, place: number) =>
      undone.findLastIndex((other) => other.thing === thing) === place;
    undone.filter(isNewest).forEach(line.sendOnceMore);
  }

  function lookLater(record: string): void {
    const known = watched.get(record);
    if (!known) return;
    clearTimeout(known.look);
    known.look = setTimeout(() => void look(record, known), LATEST_MS);
  }

  function watch(value: unknown, save: Save): void {
    const record = recordOf(save);
    const known = watched.get(record) ?? { givenUp: new Map(), landed: [] };
    watched.set(record, known);
    known.givenUp.set(nameOf(value), save);
  }

  return {
    /** A try of this one went without an answer. */
    givenUp(save: Save): void {
      if (save.standing) watch(save.standing.wanted(), save);
    },
    landed(save: Save): void {
      for (const value of save.standing?.before ?? []) watch(value, { ...save });
      const record = recordOf(save);
      const known = watched.get(record);
      if (!known) return;
      known.landed.push(save);
      lookLater(record);
    },
  };
}
