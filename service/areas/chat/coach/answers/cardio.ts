/*
 * Offers cardio instead of the next session, as a card built from what `cardioOffer` finds for the
 * trainee.
 */
import { cardioOffer } from '../../../training/cardio';
import type { Answer } from '../answer';

/** Cardio in the place of a planned session. */
export const cardio: Answer = {
  examples:
    'אפשר אירובי במקום האימון? · אפשר ללכת במקום להתאמן? · אפשר קרדיו? · בא לי לרוץ היום במקום משקולות · אפשר להחליף את האימון בהליכה? · רוצה אופניים היום · אפשר לשחות במקום האימון? · יורד גשם, אפשר אירובי? · בא לי לעשות אופניים היום ולא את המשקולות, זה בסדר? · אם אלך לשחות היום במקום חדר כושר זה בסדר?',
  say({ trainee }) {
    const offer = cardioOffer(trainee);
    // An 'ok' with an empty list is refused too, so no card appears without something to choose.
    if (offer.status !== 'ok' || !offer.options.length)
      return { content: 'עכשיו אין אימון שאפשר להחליף. אירובי מתחילים בלשונית האימונים.' };
    return {
      content: 'כל אחד מאלה יכול לבוא במקום האימון הבא.',
      cardioOffer: { kind: 'cardio_offer', active: true, ...offer },
    };
  },
};
