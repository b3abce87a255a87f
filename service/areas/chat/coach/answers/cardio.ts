import { cardioOffer } from '../../../training/cardio';
import type { Answer } from '../answer';

/** Cardio in the place of a planned session. */
export const cardio: Answer = {
  asks: 'אפשר אירובי במקום האימון?',
  words: 'אירובי|קרדיו במקום|להחליף|אפשר|רוצה|בא, לרוץ|ריצה|הליכה|אופניים|שחייה במקום|להחליף|תחליף|גשם|לשנות',
  say({ trainee }) {
    const offer = cardioOffer(trainee);
    if (offer.status !== 'ok' || !offer.options.length) return null;
    return {
      content: 'כל אחד מאלה יכול לבוא במקום האימון הבא.',
      cardioOffer: {
        kind: 'cardio_offer',
        active: true,
        planSessionIndex: offer.planSessionIndex,
        options: offer.options.map(({ templateId, titleHe, summaryHe, totalMinutes }) => ({
          templateId,
          titleHe,
          summaryHe,
          totalMinutes,
        })),
      },
    };
  },
};
