import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { daysBetween, todayOf } from '../../../days';
import type { Trainee } from '../../../trainee';
import type { Asked } from './answer';

export const number = (value: number): string => value.toLocaleString('he-IL', { maximumFractionDigits: 1 });

export const amounts = ({ kcal, proteinG }: Record<'kcal' | 'proteinG', number | null>): string =>
  `${number(Math.round(kcal ?? 0))} קלוריות ו־${number(Math.round(proteinG ?? 0))} גרם חלבון`;

export function daysAgo(dayKey: string, today: string): string {
  const days = daysBetween(dayKey, today);
  if (days <= 0) return 'היום';
  if (days === 1) return 'אתמול';
  return days === 2 ? 'שלשום' : `לפני ${days} ימים`;
}

/** The day that a question is about. */
export const dayAsked = ({ trainee, text }: Asked): string =>
  shiftDayKey(todayOf(trainee), text.includes('אתמול') ? -1 : 0);

/** The first that the coach hasn't spoken of yet: who asks again wants another one. */
export function untold<One extends { nameHe: string }>({ chat }: Trainee, choices: readonly One[]) {
  const messages = chat.conversations.flatMap((conversation) => conversation.messages);
  const said = messages.flatMap(({ direction, content }) => (direction === 'out' ? content : [])).join();
  return choices.find(({ nameHe }) => !said.includes(nameHe)) ?? choices[0];
}

/** A text with one name for all that it names of a kind: the examples can't have them all. */
export function withOneName(text: string, isNamed: (word: string) => boolean, name: string): string {
  const words = text.split(/[\s?!.,:]+/).map((word) => (isNamed(word) ? name : word));
  return words.filter((word, at) => word !== words[at - 1]).join(' ');
}
