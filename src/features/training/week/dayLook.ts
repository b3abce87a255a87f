/*
 * Turns a day of the week into what is seen and what is spoken. `dayLook` picks one circle for the
 * whole day, while `dayLabel` names every session of it with its own state. Both let a session's
 * flags go before its plain state, so a new flag has to be ranked in both.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { SkipForwardIcon } from 'phosphor-react-native/src/icons/SkipForward';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type LobbyDaySession, type LobbyWeekDay, sessionsOfDay } from '@/domain/program/week/weekDays';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import type { IconProps } from '@/ui/kit/icon';
import { TONES, type Tone } from '@/ui/scene/tones';

interface DayLook {
  circle: string;
  icon: IconProps['as'];
  mark: string;
}

/**
 * Solid colour with ink on it, used for a finished session and a walk. The outlined form below
 * marks the states in between, so done and partial share tone and icon and differ only in the
 * filling.
 */
const filled = ({ solid, ink }: Tone, icon: IconProps['as']): DayLook => ({ circle: solid, icon, mark: ink });
const outlined = ({ ring, tint, text }: Tone, icon: IconProps['as']): DayLook => ({
  circle: cn('border-2', ring, tint),
  icon,
  mark: text,
});

/**
 * `satisfies` checks each look but keeps the exact keys, which is what lets `LOOKS[state]` be
 * checked by type.
 */
const LOOKS = {
  done: filled(TONES.done, CheckIcon),
  partial: outlined(TONES.done, CheckIcon),
  skipped: outlined(TONES.skip, SkipForwardIcon),
  open: outlined(TONES.workout, BarbellIcon),
  missed: {
    circle: 'border-2 border-foreground/25 border-dashed',
    icon: XIcon,
    mark: 'text-muted-foreground',
  },
  walk: filled(TONES.walk, PersonSimpleWalkIcon),
  rest: { circle: 'bg-foreground/5', icon: MoonIcon, mark: 'text-foreground/20' },
} satisfies Record<string, DayLook>;

export function dayLook(day: LobbyWeekDay): DayLook {
  const { state, session, walkMinutes = 0 } = day;
  // "empty" has no look of its own and has to be dealt with before the lookup below. 20 minutes of
  // walking give the walk, none or an absent value gives rest.
  if (state === 'empty') return walkMinutes > 0 ? LOOKS.walk : LOOKS.rest;
  // Comes before `missed`: a session from before the programme looks like rest, even if it is also
  // marked as missed.
  if (session?.before) return LOOKS.rest;
  return session?.missed ? LOOKS.missed : LOOKS[state];
}

/**
 * Naming every state is enforced by the type. The texts are looked up once, when the module loads.
 */
const STATE_WORDS: Record<LobbyWeekDay['state'], string | null> = {
  done: t('pages:workouts.lobby.dayDone'),
  partial: t('pages:workouts.lobby.daySavedMid'),
  skipped: t('pages:workouts.lobby.daySkipped'),
  open: t('pages:workouts.lobby.dayStillOpen'),
  empty: null,
};

/**
 * The first match wins: a session in progress says so whatever else is set, then comes one from
 * before the programme, then a missed one, and only then the state.
 */
function stateWords({ session, state }: LobbyDaySession): string | null {
  if (session.begun) return t('pages:workouts.noteInProgress');
  if (session.before) return t('pages:workouts.lobby.dayBefore');
  return session.missed ? t('pages:workouts.lobby.dayMissed') : STATE_WORDS[state];
}

/** What a day says to those who don't see it. */
export function dayLabel(day: LobbyWeekDay): string {
  // Goes through all sessions of the day, not only the one that decides the circle. A day without
  // any is left with its name alone, as null and empty parts are dropped before joining.
  const sessions = sessionsOfDay(day).flatMap((one) => [one.session.title, stateWords(one)]);
  return [day.name, ...sessions].filter(Boolean).join(', ');
}
