import { cardioOffer } from '../../../training/cardio';
import type { Answer } from '../answer';

/** Cardio in the place of a planned session. */
export const cardio: Answer = {
  words: ['אירובי|קרדיו', 'לרוץ|ריצה|הליכה|אופניים במקום'],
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
