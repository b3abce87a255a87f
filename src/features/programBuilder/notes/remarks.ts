/*
 * Works out the figures behind an advisory code from the current draft, and words a length of
 * time. Counts are taken anew at each call, so the line follows the draft and not the moment the
 * advice was given. A code without a case, or one with nothing to measure, gives null and no line
 * is shown.
 */
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import { muscleSetCounts, totalSets } from '@/domain/program/import/setCounts';
import { volumeBoard } from '@/domain/program/import/volumeBoard';
import { hoursAndMinutes } from '@/domain/words/elapsedTime';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

/**
 * Formatted and isolated as left to right, so a number keeps its order inside Hebrew text.
 */
const figure = (value: number) => isolateLtr(fmt(value));
const measured = (key: MeasuredKey, values: Record<string, string>) =>
  t(`training:programImport.advisoryMeasured.${key}`, values);
type MeasuredKey =
  'movementBalance' | 'weeklyWorkloadUnder' | 'sessionDuration' | 'sessionMuscleOver' | 'groupBelowFloor';

/** The numbers behind a remark, as the draft has them now; null where there are none to tell. */
export function measuredLine(code: string, { draft, candidates, band }: ProgramImportView): string | null {
  const { sessions } = draft;
  const week = muscleSetCounts(sessions, candidates);
  switch (code) {
    case 'movement_balance': {
      // A family missing from the week counts as 0, so the line appears as long as either side has
      // sets.
      const setsOf = (wanted: string) => week.find(({ family }) => family === wanted)?.sets ?? 0;
      const [push, pull] = [setsOf('chest'), setsOf('back')];
      return push + pull === 0
        ? null
        : measured('movementBalance', { push: figure(push), pull: figure(pull) });
    }
    case 'session_muscle_over': {
      // Each session is counted by itself, so a muscle with 8 sets on one day and 6 on another
      // gives 8, not 14. On a tie the first one found is named.
      const all = sessions.flatMap((session) => muscleSetCounts([session], candidates));
      const most = Math.max(0, ...all.map(({ sets }) => sets));
      const muscle = all.find(({ sets }) => sets === most)?.label;
      return most > 0 && muscle ? measured('sessionMuscleOver', { muscle, sets: figure(most) }) : null;
    }
    case 'group_below_floor': {
      // Without a band there is no board to compare against, hence no line.
      if (!band) return null;
      const { rows } = volumeBoard(draft, candidates, band);
      const fewest = Math.min(...rows.map(({ sets }) => sets));
      // Names all the muscles that share the lowest count: with 2, 2 and 5 sets, the first two are
      // joined.
      const muscle = joinHebrew(rows.flatMap(({ sets, label }) => (sets === fewest ? label : [])));
      return measured('groupBelowFloor', { muscle, sets: figure(fewest) });
    }
    case 'session_duration': {
      const minutes = sessions.flatMap(({ estimatedMinutes }) => estimatedMinutes ?? []);
      const longest = Math.max(...minutes);
      // Sessions without an estimate are already gone. For 40, 50 and 60 minutes the longest is 60
      // and the mean of the rest 45. Each session as long as the longest is taken out, so equal
      // lengths, a single session or none leave nothing to compare and give null.
      const rest = minutes.filter((one) => one !== longest);
      if (rest.length === 0) return null;
      const mean = rest.reduce((sum, one) => sum + one, 0) / rest.length;
      return measured('sessionDuration', { longest: figure(longest), rest: figure(mean) });
    }
    case 'weekly_workload_under': {
      const total = totalSets(week);
      return total === 0 ? null : measured('weeklyWorkloadUnder', { sets: figure(total) });
    }
    default:
      return null;
  }
}

/** "בערך שעתיים ו־5 דקות" */
export function approximateTime(minutes: number): string {
  // From an hour up, the time is split: 125 minutes becomes 2 hours and 5 minutes.
  if (minutes < 60) return t('training:programBuilder.day.approxMinutes', { minutes });
  return t('common:values.approx', { amount: hoursAndMinutes(Math.floor(minutes / 60), minutes % 60) });
}
