import { BRIEF_CATEGORY_ID, BRIEF_ID_PREFIX } from '@/domain/notifications/reminderData';
import { type LocalDate, localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { fireRingKey } from './coverageReport';
import { type DayTraining, isMovedAway, outcomeOn, sessionOn } from './dayTraining';
import { remindsOfGym } from './reminderCategories';
import { atLocalMinutes, minutesOfDay, type ReminderFire } from './reminderFires';

// The planned rings, shaped by what is known of the trainee's days.

type Session = NonNullable<ReturnType<typeof sessionOn>>;

/** 07:30 */
export const BRIEF_MINUTE = 450;
const NOON_MINUTE = 720;

interface ShapedFires {
  fires: ReminderFire[];
  /** They needn't ring, as something else stands for them; the phone has taken care of them all the same. */
  covered: ReminderFire[];
  /** Those for which the morning's brief stands. */
  briefed: ReminderFire[];
}

interface Day {
  fires: readonly ReminderFire[];
  now: Date;
  training: DayTraining | null;
  briefOn: boolean;
  /** What the briefs stand for that are scheduled or have rung, by `fireRingKey`. */
  briefedBefore: ReadonlySet<string>;
  /** The day on which the trainee last stood on the scales. */
  weighedOn: LocalDate | null;
}

/** Other words make another notification, which takes the old one's place. */
function hashOf(text: string): string {
  let hash = 5381;
  for (let place = 0; place < text.length; place += 1) {
    hash = (Math.imul(hash, 33) ^ text.charCodeAt(place)) >>> 0;
  }
  return hash.toString(36);
}

const withNotice = (fire: ReminderFire, notice: { title: string; body: string }): ReminderFire => ({
  ...fire,
  id: `${fire.id}#${hashOf(`${notice.title}|${notice.body}`)}`,
  notice,
});

const namedWorkoutNotice = ({ title, exercises: count, minutes }: Session) => ({
  title: t('app:reminderNotice.workoutNamedTitle', { name: title }),
  body:
    minutes === null
      ? t('app:reminderNotice.workoutNamedBodyNoMinutes', { count })
      : t('app:reminderNotice.workoutNamedBody', { count, minutes }),
});

/** Names the gym's reminders after their sessions, and drops those of what is done. */
function named({ fires, now, training, weighedOn }: Day): Omit<ShapedFires, 'briefed'> {
  const shaped: Omit<ShapedFires, 'briefed'> = { fires: [], covered: [] };
  for (const fire of fires) {
    const date = localDateOf(fire.at);
    const isGym = remindsOfGym(fire);
    const session = isGym ? sessionOn(training, date) : undefined;
    const outcome = training && isGym ? outcomeOn(date, training, session, now) : 'plain';
    const isWeighed = date === weighedOn && fire.kind === 'weigh_in';
    if (outcome === 'drop' || isWeighed || (isGym && isMovedAway(training, date))) shaped.covered.push(fire);
    else
      shaped.fires.push(session && outcome === 'name' ? withNotice(fire, namedWorkoutNotice(session)) : fire);
  }
  return shaped;
}

/** Training, and what belongs to the morning. What is due before the brief would come too late with it. */
function belongsInBrief(fire: ReminderFire): boolean {
  const minutes = minutesOfDay(fire.at);
  if (minutes < BRIEF_MINUTE) return false;
  return (
    remindsOfGym(fire) || ((fire.kind === 'weigh_in' || fire.kind === 'supplement') && minutes < NOON_MINUTE)
  );
}

/** It rings in its own words though the day has a session: that was done on an earlier day. */
const isOfDoneSession = (fire: ReminderFire, training: DayTraining | null): boolean =>
  remindsOfGym(fire) && !fire.notice && sessionOn(training, localDateOf(fire.at)) !== undefined;

function workoutWords(session: Session | undefined): string {
  if (!session) return t('app:morningBrief.workout');
  const { title, minutes } = session;
  return minutes === null ? title : t('app:morningBrief.titleMinutes', { title, minutes });
}

/** "A, B, וC." */
export function briefBody(parts: readonly string[]): string {
  if (parts.length === 0) return '';
  const last = parts.length - 1;
  return `${parts.map((part, place) => (place > 0 && place === last ? `ו${part}` : part)).join(', ')}.`;
}

function briefOf(date: LocalDate, at: Date, group: readonly ReminderFire[], session?: Session): ReminderFire {
  const body = briefBody([
    ...(group.some(remindsOfGym) ? [workoutWords(session)] : []),
    ...(group.some(({ kind }) => kind === 'weigh_in') ? [t('app:morningBrief.weighIn')] : []),
    ...(group.some(({ kind }) => kind === 'supplement') ? [t('app:morningBrief.supplements')] : []),
  ]);
  const fire: ReminderFire = {
    id: BRIEF_ID_PREFIX + date,
    reminderId: 'morning-brief',
    kind: 'other',
    label: null,
    at,
    categoryId: BRIEF_CATEGORY_ID,
    brief: true,
  };
  return withNotice(fire, { title: t('app:morningBrief.title'), body });
}

/** With the morning's brief, one ring at half past seven stands for the day's training and the morning's duties. */
export function shapeDayFires(day: Day): ShapedFires {
  const { fires, covered } = named(day);
  if (!day.briefOn) return { fires, covered, briefed: [] };
  const { now, training, briefedBefore } = day;
  const groups = new Map<LocalDate, ReminderFire[]>();
  // The brief has nothing to say of what is done, and the evening neither.
  const briefed = fires.filter((one) => belongsInBrief(one) && isOfDoneSession(one, training));
  for (const fire of fires.filter((one) => belongsInBrief(one) && !briefed.includes(one))) {
    const date = localDateOf(fire.at);
    groups.set(date, [...(groups.get(date) ?? []), fire]);
  }
  const briefs: ReminderFire[] = [];
  for (const [date, group] of groups) {
    const at = atLocalMinutes(group[0]?.at ?? now, BRIEF_MINUTE);
    if (at > now) {
      briefs.push(briefOf(date, at, group, sessionOn(training, date)));
      briefed.push(...group);
    } else {
      // What was set since then has never been announced.
      briefed.push(...group.filter((fire) => briefedBefore.has(fireRingKey(fire))));
    }
  }
  return {
    fires: [...fires.filter((fire) => !briefed.includes(fire)), ...briefs].sort(
      (one, other) => one.at.getTime() - other.at.getTime(),
    ),
    covered: [...covered, ...briefed],
    briefed,
  };
}
