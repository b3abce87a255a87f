import type { Journey } from '@/contracts/journey/journey';
import { type LocalDate, shiftLocalDate, weekStartLocalDate } from '@/session/days/dates';
import { daysBetween, monthLabel } from './labels';

/** The most weeks that are drawn. */
export const CONSISTENCY_WEEKS_DRAWN = 22;

/** 0 for a day without training, 3 for one of the heaviest third. */
export type Shade = 0 | 1 | 2 | 3;

interface ConsistencyCell {
  localDate: LocalDate;
  /** Before the trainee joined. */
  outsideMembership: boolean;
  shade: Shade;
}

export interface ConsistencyWeek {
  /** A Sunday. */
  startDate: LocalDate;
  cells: ConsistencyCell[];
  hasSession: boolean;
}

/** The last weeks up to the latest day, oldest first, and none from before the trainee joined. */
export function buildConsistencyWeeks(days: Journey['days'], memberSince: LocalDate): ConsistencyWeek[] {
  const byDate = new Map(days.map((day) => [day.localDate, day]));
  const latest = [...byDate.keys()].sort().at(-1);
  if (!latest) return [];
  const lastSunday = weekStartLocalDate(latest);
  const weeksJoined = daysBetween(weekStartLocalDate(memberSince), lastSunday) / 7 + 1;
  const count = Math.min(CONSISTENCY_WEEKS_DRAWN, Math.max(1, weeksJoined));
  const firstSunday = shiftLocalDate(lastSunday, -7 * (count - 1));

  const volumes = days.flatMap(({ localDate, volumeKg }) =>
    localDate >= firstSunday && volumeKg > 0 ? volumeKg : [],
  );
  const shadeOf = ({ sessions, volumeKg }: Journey['days'][number]): Shade => {
    if (sessions === 0) return 0;
    if (volumeKg === 0) return 1;
    const rank = volumes.filter((volume) => volume <= volumeKg).length / volumes.length;
    if (rank <= 1 / 3) return 1;
    return rank <= 2 / 3 ? 2 : 3;
  };
  const cellOf = (localDate: LocalDate): ConsistencyCell => {
    const day = byDate.get(localDate);
    const outsideMembership = localDate < memberSince;
    return { localDate, outsideMembership, shade: day && !outsideMembership ? shadeOf(day) : 0 };
  };
  return Array.from({ length: count }, (_, week) => {
    const startDate = shiftLocalDate(firstSunday, 7 * week);
    const cells = Array.from({ length: 7 }, (_, day) => cellOf(shiftLocalDate(startDate, day)));
    return { startDate, cells, hasSession: cells.some(({ shade }) => shade > 0) };
  });
}

/** "ינואר", "פבר׳": long names are cut. */
function railMonth(date: LocalDate): string {
  const month = monthLabel(date);
  return month.length < 6 ? month : `${month.slice(0, 3)}׳`;
}

/** The months over the weeks; each week belongs to that of its Sunday. */
export function buildMonthLabels(weeks: readonly ConsistencyWeek[]): { label: string; weekSpan: number }[] {
  const labels: { label: string; weekSpan: number }[] = [];
  for (const { startDate } of weeks) {
    const label = railMonth(startDate);
    const last = labels.at(-1);
    if (last?.label === label) last.weekSpan += 1;
    else labels.push({ label, weekSpan: 1 });
  }
  return labels;
}
