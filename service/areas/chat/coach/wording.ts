import { daysBetween } from '../../../days';

export const number = (value: number): string => value.toLocaleString('he-IL', { maximumFractionDigits: 1 });

export function daysAgo(dayKey: string, today: string): string {
  const days = daysBetween(dayKey, today);
  if (days <= 0) return 'היום';
  if (days === 1) return 'אתמול';
  return days === 2 ? 'שלשום' : `לפני ${days} ימים`;
}
