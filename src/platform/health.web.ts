/*
 * Answers the calls of the phone's health store from one changeable object, which also hangs on
 * `globalThis`. Reads filter its lists by time and writes append to them, so a written record
 * shows up in the next read. Access and installation are only reported: no other call here checks
 * them first.
 */
import type {
  HealthAccess,
  HealthFilter,
  HealthRoutePoint,
  HealthSession,
  HealthTotal,
  HealthWeight,
  NewHealthSession,
} from './healthRecords';
import { type HealthAmount, sampleHealth } from './sampleHealth';

/** Browsers have no health store. Where the app is worked on, this one stands for it, until the page is left. */
const IS_LOCAL = Boolean(process.env.EXPO_PUBLIC_LOCAL_SERVICE);

type Store = {
  apiLevel: number | null;
  isInstalled: boolean;
  /** How the next question for access is answered. */
  refuses: boolean;
  granted: HealthAccess[];
  amounts: HealthAmount[];
  sessions: (NewHealthSession & { id: string })[];
  weights: HealthWeight[];
};

/**
 * What is found here is spread over the defaults last: a given field replaces the default one as a
 * whole, lists included.
 */
const given = globalThis as { appHealth?: Partial<Store> };

/** Tests and walks change it at any time; what stands there before the page loads is taken, too. */
export const appHealth: Store = {
  apiLevel: IS_LOCAL ? 36 : null,
  isInstalled: IS_LOCAL,
  refuses: false,
  granted: [],
  weights: [],
  ...(IS_LOCAL ? sampleHealth() : { amounts: [], sessions: [] }),
  ...given.appHealth,
};
// The same object goes back, not a copy, so a field changed from outside counts from the next call
// on.
given.appHealth = appHealth;

/**
 * The start belongs to the range and the end doesn't, so ranges that adjoin never share a time. A
 * time that can't be parsed gives NaN and lies in none.
 */
const isIn =
  ({ startTime, endTime }: HealthFilter) =>
  (time: string): boolean =>
    Date.parse(time) >= Date.parse(startTime) &&
    (endTime === undefined || Date.parse(time) < Date.parse(endTime));

/**
 * Sorts a copy, as `sort` would otherwise reorder the store's own list.
 */
const newestFirst = <Entry>(entries: Entry[], timeOf: (entry: Entry) => string): Entry[] =>
  [...entries].sort((one, other) => Date.parse(timeOf(other)) - Date.parse(timeOf(one)));

/** So that whoever reads page by page has to. */
const PAGE = 20;

export const health = {
  apiLevel: (): number | null => appHealth.apiLevel,
  prepare: async (): Promise<boolean> => appHealth.isInstalled,

  granted: async (): Promise<HealthAccess[]> => appHealth.granted,
  async request(wanted: readonly HealthAccess[]): Promise<void> {
    // A granted question replaces the whole list, it doesn't add to it; a refused one leaves it as
    // it was.
    if (!appHealth.refuses) appHealth.granted = [...wanted];
  },
  openSettings: async (): Promise<void> => {},

  async total(what: HealthTotal, startTime: string, endTime: string): Promise<number> {
    const isMeant = isIn({ startTime, endTime });
    // An amount is placed by its start alone: one that runs on past the end counts in full.
    const told = appHealth.amounts.filter((amount) => amount.what === what && isMeant(amount.at));
    // What two apps have told of the same minute counts once.
    const isToldAgain = ({ at, until }: HealthAmount) =>
      !until && told.some((one) => one.until && isIn({ startTime: one.at, endTime: one.until })(at));
    // A value told for 07:05 without `until` adds nothing beside one told from 07:00 to 08:00,
    // whichever of the two is larger.
    return told.reduce((sum, amount) => sum + (isToldAgain(amount) ? 0 : amount.value), 0);
  },

  async sessions(
    filter: HealthFilter,
    pageToken = '0',
  ): Promise<{ records: HealthSession[]; pageToken?: string }> {
    const isMeant = isIn(filter);
    const all = newestFirst(appHealth.sessions, ({ startTime }) => startTime).filter(({ startTime }) =>
      isMeant(startTime),
    );
    // The token is the index of the next entry as text. Of 45 sessions the pages start at 0, 20
    // and 40, and the third brings no token; with exactly 20 the first is already the last.
    const end = Number(pageToken) + PAGE;
    const isLast = end >= all.length;
    return { records: all.slice(Number(pageToken), end), pageToken: isLast ? undefined : String(end) };
  },

  async session(id: string): Promise<HealthSession & { route: HealthRoutePoint[] }> {
    const found = appHealth.sessions.find((session) => session.id === id);
    if (!found) throw new Error(`There is no session ${id}`);
    return found;
  },

  async weights(filter: HealthFilter, pageSize: number): Promise<HealthWeight[]> {
    const isMeant = isIn(filter);
    return newestFirst(appHealth.weights, ({ time }) => time)
      .filter(({ time }) => isMeant(time))
      .slice(0, pageSize);
  },

  async addSession(session: NewHealthSession): Promise<void> {
    // Numbered by the length before the push, so an empty list starts with "session-0".
    appHealth.sessions.push({ ...session, id: `session-${appHealth.sessions.length}` });
  },
  async addDistance(startTime: string, endTime: string, kilometres: number): Promise<void> {
    // Distances are summed in metres: 1.5 km is kept as 1500.
    appHealth.amounts.push({ what: 'Distance', at: startTime, until: endTime, value: kilometres * 1000 });
  },
};
