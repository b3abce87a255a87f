import type { LocalDate } from '@/session/days/dates';
import { keptState, useKeptState } from '@/session/keptState';

type OfferKind = 'review' | 'weighIn';
type Hidden = { localDate: LocalDate; offers: readonly unknown[] };

const NOTHING: Hidden = { localDate: '', offers: [] };

const hiddenOffers = keptState<Hidden>('hiddenTodayOffers', {
  initial: NOTHING,
  parse(stored) {
    const { localDate, offers } = stored as Partial<Hidden>;
    return typeof localDate === 'string' && Array.isArray(offers) ? { localDate, offers } : null;
  },
});

/** What the trainee has put away for the day. */
export function useHiddenOffers(localDate: LocalDate) {
  const [hidden, update, ready] = useKeptState(hiddenOffers);
  const offers = hidden.localDate === localDate ? hidden.offers : [];
  return {
    /** Before it is known, nothing shows that might have been put away. */
    isHidden: (offer: OfferKind): boolean => !ready || offers.includes(offer),
    hide: (offer: OfferKind): void =>
      update((now) => ({
        localDate,
        offers: now.localDate === localDate ? [...now.offers, offer] : [offer],
      })),
    ready,
  };
}
