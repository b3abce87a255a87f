/*
 * Turns the progress of a reading into the sentences shown while it runs. The beats are built as a
 * fixed list in telling order, with an empty text for whatever hasn't happened, and the empty ones
 * are dropped at the end. It keeps no state: the same progress gives the same beats.
 */
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';
import { countedFoodName } from '../amounts/itemAmounts';
import type { SeenFood } from './flowPhases';

/** What is told of a reading, in the order in which it happens. */
export type ScanBeat = {
  key: 'received' | 'identified' | 'stated' | 'insight' | 'preparing' | 'asking' | 'answered';
  text: string;
};

export type ScanProgress = {
  seen: readonly SeenFood[];
  preparing: boolean;
  asking?: boolean;
  answered?: boolean;
  insight?: string | null;
};

/**
 * Joins the names into one Hebrew enumeration, with count and plural where a food has them.
 */
const named = (foods: readonly SeenFood[]) =>
  joinHebrew(foods.map(({ label, count, labelPlural }) => countedFoodName(label, count, labelPlural)));

/** Names what is certain, and counts the rest. */
function identified(visible: readonly SeenFood[]): string {
  // One certain food and one unsure give the sentence with its name plus the singular tail; two
  // unsure ones alone give the plural sentence without names.
  const certain = visible.filter(({ certainty }) => certainty === 'certain');
  const unsure = visible.length - certain.length;
  if (visible.length === 0) return '';
  if (certain.length === 0) {
    return t(
      unsure === 1 ? 'app:nutrition.photo.scan.unsureAloneOne' : 'app:nutrition.photo.scan.unsureAlone',
    );
  }
  const told = t('app:nutrition.photo.scan.identified', { foods: named(certain) });
  if (unsure === 0) return told;
  return (
    told + t(unsure === 1 ? 'app:nutrition.photo.scan.unsureTailOne' : 'app:nutrition.photo.scan.unsureTail')
  );
}

export function mealScanBeats({
  shots,
  seen,
  preparing,
  asking = false,
  answered = false,
  insight,
}: ScanProgress & { shots: number }): ScanBeat[] {
  // Foods known from the note alone get a beat of their own, so they are never claimed to be seen.
  const stated = seen.filter(({ visible }) => !visible);
  const beats: ScanBeat[] = [
    {
      key: 'received',
      text:
        shots === 1
          ? t('app:nutrition.photo.scan.receivedOne')
          : t('app:nutrition.photo.scan.received', { shots }),
    },
    { key: 'identified', text: identified(seen.filter(({ visible }) => visible)) },
    {
      key: 'stated',
      text: stated.length ? t('app:nutrition.photo.scan.stated', { foods: named(stated) }) : '',
    },
    { key: 'insight', text: insight ?? '' },
    { key: 'preparing', text: preparing ? t('app:nutrition.photo.scan.preparing') : '' },
    { key: 'asking', text: asking ? t('app:nutrition.photo.scan.questions') : '' },
    { key: 'answered', text: answered ? t('app:nutrition.photo.scan.answered') : '' },
  ];
  // An insight of null or '' disappears here too.
  return beats.filter(({ text }) => text !== '');
}
