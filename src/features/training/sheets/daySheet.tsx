/*
 * Shows one day of the week in a sheet: its sessions, for today also the other entries of the log,
 * or a note if there is nothing. Each session becomes a row in the look of its state, followed by
 * a way to its recap or to moving it, where that is possible. The sheet holds no data of its own;
 * recap and move are handed to the caller.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { SkipForwardIcon } from 'phosphor-react-native/src/icons/SkipForward';
import { View } from 'react-native';
import { type LobbyWeekDay, type LobbyWeekSession, sessionsOfDay } from '@/domain/program/week/weekDays';
import { formatTraineeDayDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { LobbyPill } from '@/ui/scene/lobbyPill';
import { TONES } from '@/ui/scene/tones';
import { LogRow, minutesText } from '../controls/lobbyLog';
import { ToneRow } from '../controls/toneRow';
import type { LobbyLogEntry } from '../model/lobbyLog';

interface LobbyDaySheetProps {
  /** null closes it. */
  day: LobbyWeekDay | null;
  /** Today's. */
  log: readonly LobbyLogEntry[];
  /**
   * Asked only about sessions that are open and marked as movable, so it can narrow that choice
   * but not widen it.
   */
  canMove: (session: LobbyWeekSession) => boolean;
  onClose: () => void;
  onOpenRecap: (sessionId: string) => void;
  /**
   * Gets the day with the chosen session in its session field, even if the day holds several.
   */
  onMove: (day: LobbyWeekDay) => void;
}

/** What a day of the week held, or holds in store. */
export function LobbyDaySheet({ day, log, canMove, onClose, onOpenRecap, onMove }: LobbyDaySheetProps) {
  // The sheet's open state follows day, but its title and content follow this value, so the two
  // can differ once day is null.
  const shown = useLastShown(day);
  return (
    <Sheet
      open={day !== null}
      onClose={onClose}
      initialSize="fit"
      title={shown ? formatTraineeDayDate(shown.localDate) : ''}
      subtitle={shown ? subtitleOf(shown, extrasOf(shown, log).length > 0) : undefined}
      footer={
        <GlassPillButton
          variant="activity"
          testID="lobby-day-close"
          label={t('ui:sheet.close')}
          onPress={onClose}
        />
      }
    >
      <SheetScrollView>
        {shown && (
          <View testID="lobby-day-sheet" className="gap-2 pb-2">
            <DayContent
              day={shown}
              extras={extrasOf(shown, log)}
              onOpenRecap={(sessionId) => {
                // The sheet is told to close before the recap opens. A move goes straight to
                // onMove, so closing is then up to the caller.
                onClose();
                onOpenRecap(sessionId);
              }}
              canMove={canMove}
              onMove={onMove}
            />
          </View>
        )}
      </SheetScrollView>
    </Sheet>
  );
}

/** The day's own session stands for itself. */
const extrasOf = ({ today }: LobbyWeekDay, log: readonly LobbyLogEntry[]) =>
  today ? log.filter(({ kind }) => kind !== 'workout') : [];

/**
 * Today comes first, whatever it holds. A past day counts as a rest day only when it has neither a
 * session nor extras.
 */
function subtitleOf({ today, past, session }: LobbyWeekDay, hasExtras: boolean): string {
  if (today) return t('common:tabs.today');
  if (!past) return t('pages:workouts.lobby.dayWhatsPlanned');
  return session || hasExtras ? t('pages:workouts.lobby.dayWhatYouDid') : t('common:labels.restDay');
}

interface DayContentProps extends Pick<LobbyDaySheetProps, 'canMove' | 'onOpenRecap' | 'onMove'> {
  day: LobbyWeekDay;
  extras: readonly LobbyLogEntry[];
}

function DayContent({ day, extras, canMove, onOpenRecap, onMove }: DayContentProps) {
  // A day can hold several sessions. Each is spread over the day below, replacing its session and
  // state, so SessionContent and the rows only ever deal with one.
  const sessions = sessionsOfDay(day);
  return (
    <>
      {sessions.map((one) => (
        <SessionContent
          key={one.session.attemptSessionId ?? one.session.index}
          // Each of several stands as if it were the only one.
          day={{ ...day, ...one }}
          canMove={canMove}
          onOpenRecap={onOpenRecap}
          onMove={onMove}
        />
      ))}
      {extras.map((entry) => (
        <LogRow key={entry.id} entry={entry} />
      ))}
      {sessions.length === 0 && extras.length === 0 && (
        <Text className="rounded-card bg-foreground/5 p-4 text-muted-foreground text-sm">
          {emptyNote(day)}
        </Text>
      )}
    </>
  );
}

function SessionContent({ day, canMove, onOpenRecap, onMove }: Omit<DayContentProps, 'extras'>) {
  const { session, state } = day;
  // A recap needs both a finished or partly finished state and an attempt's id; an id on an open
  // or skipped session offers none.
  const recapId = state === 'done' || state === 'partial' ? session?.attemptSessionId : null;
  return (
    <>
      {session && <WorkoutRow day={day} session={session} />}
      {recapId && (
        <LobbyPill
          ground="page"
          testID="lobby-day-recap"
          content={{
            title: t('pages:workouts.lobby.recapTitle'),
            detail: t('pages:workouts.lobby.recapDetail'),
            mark: 'caret',
          }}
          onPress={() => onOpenRecap(recapId)}
        />
      )}
      {state === 'open' && session?.movable && canMove(session) && (
        <LobbyPill
          ground="page"
          testID="lobby-day-move"
          content={{
            title: t('pages:workouts.lobby.dayMove'),
            detail: t('pages:workouts.lobby.dayMoveDetail'),
            mark: 'caret',
          }}
          onPress={() => onMove(day)}
        />
      )}
    </>
  );
}

/**
 * Used only when the day has neither sessions nor extras. Today is asked first, as for the
 * subtitle, so that it gets its own words.
 */
function emptyNote({ today, past }: LobbyWeekDay): string {
  if (today) return t('pages:workouts.lobby.dayEmptyToday');
  return past ? t('pages:workouts.lobby.dayEmptyPast') : t('pages:workouts.lobby.dayEmptyAhead');
}

function WorkoutRow({ day, session }: { day: LobbyWeekDay; session: LobbyWeekSession }) {
  const { title, minutes, attempt } = session;
  const row = { testID: 'lobby-day-workout', title };
  // A session that was cut short looks like a finished one; only the words from doneWords tell
  // them apart.
  if (day.state === 'done' || day.state === 'partial') {
    return (
      <ToneRow
        {...row}
        tone={TONES.done}
        icon={CheckIcon}
        lines={[doneWords(day.state, attempt?.time), minutesText(attempt?.minutes), attempt?.amount]}
      />
    );
  }
  if (day.state === 'skipped') {
    return (
      <ToneRow
        {...row}
        tone={TONES.skip}
        icon={SkipForwardIcon}
        lines={[t('pages:workouts.lobby.daySkipped')]}
      />
    );
  }
  // Any state not caught above is shown as open, on past days too; openWords then says how it
  // stands.
  return (
    <ToneRow
      {...row}
      tone={TONES.workout}
      icon={BarbellIcon}
      lines={[openWords(day, session), minutesText(minutes)]}
    />
  );
}

/**
 * A partial session ignores the time, even when there is one. A finished one without a time gets
 * the plain wording.
 */
function doneWords(state: 'done' | 'partial', time: string | null | undefined): string {
  if (state === 'partial') return t('pages:workouts.lobby.daySavedMid');
  return time ? t('pages:workouts.lobby.dayDoneAt', { time }) : t('pages:workouts.lobby.dayDone');
}

/**
 * The session's own condition goes before the calendar: one that was begun on a past day reads as
 * in progress, not as still open. Then comes before, and only after that whether the day is today,
 * past or ahead.
 */
function openWords({ today, past }: LobbyWeekDay, { before, begun }: LobbyWeekSession): string {
  if (begun) return t('pages:workouts.noteInProgress');
  if (before) return t('pages:workouts.lobby.dayBefore');
  if (today) return t('today:workouts.planned');
  return past ? t('pages:workouts.lobby.dayStillOpen') : t('training:program.weekStatePlanned');
}
