/*
 * Builds the choices with which the development tools show a check-in as due or drive the rest
 * timer. The rest choices only hand back actions, in the order in which they are to be applied;
 * nothing is dispatched here. The one thing kept between calls is a counter for the ids of started
 * rests.
 */
import { t } from '@/session/i18n/t';
import type { RestAction } from '@/session/shell/rest';
import type { CheckinPreview } from './checkinPreview';

export const devCheckinActions = (): { id: string; label: string; value: CheckinPreview }[] => [
  { id: 'dev-checkin:weigh-in', label: t('dev:checkin.weighIn'), value: 'weighIn' },
  { id: 'dev-checkin:measurements', label: t('dev:checkin.measurements'), value: 'measurements' },
  { id: 'dev-checkin:off', label: t('dev:checkin.off'), value: null },
];

const SECONDS = 90;
/**
 * A rest that starts at 12:00 belongs to a session that began at 11:36.
 */
const INTO_WORKOUT_MS = 24 * 60_000;

/**
 * Goes up with each start, so that a new rest isn't taken for the one before it.
 */
let rests = 0;

function startedRest(at: number): RestAction {
  rests += 1;
  return {
    type: 'START_REST',
    restId: `dev-rest-${rests}`,
    seconds: SECONDS,
    context: {
      exerciseName: 'דדליפט רומני על רגל אחת עם משקולות יד',
      setOrdinal: 2,
      setTotal: 4,
      sessionStartedAt: at - INTO_WORKOUT_MS,
    },
    at,
  };
}

/** Puts the rest timer in any of its states without a workout; `build` reads the clock as it is called. */
export const devRestActions = (): { id: string; label: string; build: () => RestAction[] }[] => [
  {
    id: 'dev-rest:start',
    label: t('dev:rest.start', { seconds: SECONDS }),
    build: () => [startedRest(Date.now())],
  },
  {
    id: 'dev-rest:nearly-done',
    label: t('dev:rest.nearlyDone'),
    // The timer never takes the last seconds away.
    build: () => [startedRest(Date.now()), { type: 'ADD_REST', sec: -1000, at: Date.now() }],
  },
  {
    id: 'dev-rest:pause',
    label: t('dev:rest.pause'),
    // Starts no rest of its own, and so acts on the one that is there.
    build: () => [{ type: 'PAUSE_RESUME_REST', at: Date.now() }],
  },
  {
    id: 'dev-rest:add',
    label: t('dev:rest.add', { seconds: 30 }),
    build: () => [{ type: 'ADD_REST', sec: 30, at: Date.now() }],
  },
  {
    id: 'dev-rest:done',
    label: t('dev:rest.done'),
    // Begun 90 seconds in the past, so that the rest is due to end just as REST_ELAPSED arrives.
    build: () => [startedRest(Date.now() - SECONDS * 1000), { type: 'REST_ELAPSED' }],
  },
  { id: 'dev-rest:skip', label: t('dev:rest.skip'), build: () => [{ type: 'END_REST' }] },
  { id: 'dev-rest:clear', label: t('dev:rest.clear'), build: () => [{ type: 'CLEAR_REST' }] },
];
