import type { PantryPhotoReading } from '@/contracts/nutrition/mealDiscovery';
import { errorCode, errorStatus } from '@/session/failures';
import { t } from '@/session/i18n/t';
import type { DinnerStep } from './dinnerChips';
import type { PantryRecipe } from './dinnerEntry';

/** What was asked for: the first dishes, others, or quicker ones. */
export type DinnerRound = 'first' | 'more' | 'faster';

const LEADS = {
  first: ['app:dinnerFlow.found.one', 'app:dinnerFlow.found.two', 'app:dinnerFlow.found.three'],
  more: ['app:dinnerFlow.found.moreOne', 'app:dinnerFlow.found.moreTwo', 'app:dinnerFlow.found.moreThree'],
} as const;

/** What the coach says over the dishes that they found. */
export function suggestionLine([best, ...others]: readonly PantryRecipe[], round: DinnerRound): string {
  if (!best) return emptyLine(round);
  const [one, two, more] = LEADS[round === 'first' ? 'first' : 'more'];
  const lead = t(others.length === 0 ? one : others.length === 1 ? two : more);
  const minutes = best.totalMinutes;
  const values = { minutes, protein: Math.round(best.nutrition.proteinG) };
  if (others.length === 0) return `${lead} ${t('app:dinnerFlow.onlyOne', values)}`;
  const isQuickest = others.every(({ totalMinutes }) => totalMinutes > minutes);
  return `${lead} ${t(isQuickest ? 'app:dinnerFlow.firstShortest' : 'app:dinnerFlow.firstBest', values)}`;
}

const EMPTY = {
  first: 'app:dinnerFlow.empty',
  more: 'app:dinnerFlow.noMore',
  faster: 'app:dinnerFlow.noFaster',
} as const;

export const emptyLine = (round: DinnerRound): string => t(EMPTY[round]);

/** What the coach made of a photo; without foods there is nothing to go on with. */
export function photoOutcome({ kind, items }: PantryPhotoReading): { line: string; items: string[] } {
  if (kind === 'not_food_storage') return { line: t('app:dinnerFlow.photo.notStorage'), items: [] };
  if (kind === 'unclear' || items.length === 0) return { line: t('app:dinnerFlow.photo.unclear'), items: [] };
  if (items.length === 1) return { line: t('app:dinnerFlow.photo.seenOne'), items };
  return {
    line: t(items.length < 5 ? 'app:dinnerFlow.photo.seenSome' : 'app:dinnerFlow.photo.seenMany'),
    items,
  };
}

/** After so many readings the service takes no more for a while. */
export function photoFailure(error: unknown): { line: string; step: DinnerStep } {
  return errorCode(error) === 'TOO_MANY_REQUESTS' || errorStatus(error) === 429
    ? { line: t('app:dinnerFlow.photo.limit'), step: 'photoLimit' }
    : { line: t('app:dinnerFlow.photo.failed'), step: 'photoRetry' };
}
