import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { daysBetween, todayOf } from '../../../days';
import { AND } from '../../../hebrewNames';
import type { Trainee } from '../../../trainee';
import type { Asked } from './answer';

export const number = (value: number): string => value.toLocaleString('he-IL', { maximumFractionDigits: 1 });

type Nutrients = Record<'kcal' | 'proteinG' | 'carbsG' | 'fatG', number | null>;

/** Carbohydrates and fat are told to who asks about them. */
export function amounts({ kcal, proteinG, carbsG, fatG }: Nutrients, { text }: Asked): string {
  const all = [
    [kcal, 'קלוריות'],
    [proteinG, 'גרם חלבון'],
    [carbsG, 'גרם פחמימות'],
    [fatG, 'גרם שומן'],
  ] as const;
  const told = all.filter(([, unit], at) => at < 2 || text.includes(unit.slice(4, 9)));
  const words = told.map(([amount, unit]) => `${number(Math.round(amount ?? 0))} ${unit}`);
  return AND.format(words).replace(/ ו-(?=\d)/, ' ו־');
}

export function daysAgo(dayKey: string, today: string): string {
  const days = daysBetween(dayKey, today);
  if (days <= 0) return 'היום';
  if (days === 1) return 'אתמול';
  return days === 2 ? 'שלשום' : `לפני ${days} ימים`;
}

/** The day that a question is about. */
export const dayAsked = ({ trainee, text }: Asked): string =>
  shiftDayKey(todayOf(trainee), /שלשום(?!.*אתמול)/s.test(text) ? -2 : text.includes('אתמול') ? -1 : 0);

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
