/*
 * Answers two small requests from fixed data, the openings for a chat and the preview of a link,
 * without reading the trainee's records. The preview goes by the exact hostname, so a subdomain of
 * the known host gets null as well.
 */
import { signedIn } from '../../procedures';
import { dishPhoto, photoUrl } from '../nutrition/photos';

const { chat: procedures } = signedIn;

/**
 * Each pair asks about one thing in two wordings.
 */
const OPENINGS = [
  ['מה כדאי לאכול לפני אימון?', 'מה לאכול לפני שמתאמנים?'],
  ['יש לי רק חצי שעה היום', 'אין לי הרבה זמן היום'],
  ['איך יודעים באיזה משקל להתחיל?', 'כמה משקל לשים בתרגיל חדש?'],
  ['קשה לי להתמיד', 'איך לא לוותר באמצע?'],
];

const openings = procedures.openings.handler(() => ({ status: 'ready' as const, openings: OPENINGS }));

/** No page is fetched from here: one host has a preview, so that it can be seen. */
const linkPreview = procedures.linkPreview.handler(({ input: { url }, context: { origin } }) =>
  new URL(url).hostname === 'example.com'
    ? {
        url,
        title: 'חמש ארוחות לפני אימון',
        description: 'מה לאכול, כמה, וכמה זמן לפני.',
        imageUrl: photoUrl(origin, dishPhoto('meal-yogurt-granola.webp')),
        siteName: 'example.com',
      }
    : null,
);

export const suggestions = { openings, linkPreview };
