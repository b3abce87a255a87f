import { PANTRY_MAX_ITEMS } from './limits';

/** Foods that people have at home, each with the words by which they call it. Answers keep this order. */
export const PANTRY_WORDS: Record<string, readonly string[]> = {
  ביצים: ['ביצה', 'ביצים', 'חביתה', 'חביתות'],
  לחם: ['לחם', 'פרוסה', 'פרוסות', 'טוסט', 'לחמנייה', 'לחמניה', 'לחמניות'],
  פיתה: ['פיתה', 'פיתות'],
  'קוטג׳': ['קוטג'],
  'גבינה צהובה': ['צהובה', 'גבינה צהובה'],
  'גבינה לבנה': ['גבינה לבנה'],
  גבינה: ['גבינה', 'גבינות'],
  יוגורט: ['יוגורט', 'יוגורטים'],
  טונה: ['טונה'],
  'חזה עוף': ['חזה עוף'],
  עוף: ['עוף', 'פרגית', 'פרגיות'],
  'חזה הודו': ['חזה הודו'],
  'בשר טחון': ['בשר טחון', 'טחון'],
  סלמון: ['סלמון'],
  פסטה: ['פסטה', 'ספגטי', 'מקרוני'],
  אורז: ['אורז'],
  קינואה: ['קינואה'],
  'שיבולת שועל': ['שיבולת שועל', 'קוואקר'],
  עגבנייה: ['עגבנייה', 'עגבניה', 'עגבניות'],
  מלפפון: ['מלפפון', 'מלפפונים'],
  אבוקדו: ['אבוקדו'],
  פלפל: ['פלפל', 'פלפלים'],
  בצל: ['בצל', 'בצלים'],
  גזר: ['גזר', 'גזרים'],
  'תפוחי אדמה': ['תפוחי אדמה', 'תפוח אדמה', 'תפוא'],
  בטטה: ['בטטה', 'בטטות'],
  חציל: ['חציל', 'חצילים'],
  קישוא: ['קישוא', 'קישואים'],
  פטריות: ['פטריות', 'פטרייה', 'פטריה'],
  תרד: ['תרד'],
  חומוס: ['חומוס'],
  עדשים: ['עדשים', 'עדשה'],
  שעועית: ['שעועית'],
  טופו: ['טופו'],
  טחינה: ['טחינה'],
  בננה: ['בננה', 'בננות'],
};

const QUOTES = /[׳״'"]/g;
/** Spelt out: not every phone's engine knows classes such as "letter". */
const BETWEEN_WORDS = /[^0-9A-Za-z\u00c0-\u024f\u05d0-\u05ea]+/;

const wordsOf = (text: string): string[] => text.replace(QUOTES, '').split(BETWEEN_WORDS).filter(Boolean);

const PREFIXES = 'והבלמשכ';
const MOST_PREFIXES = 2;

/** "ובלחם" is "לחם" as well. */
function isWord(written: string, word: string): boolean {
  const extra = written.length - word.length;
  if (extra < 0 || extra > MOST_PREFIXES || !written.endsWith(word)) return false;
  return [...written.slice(0, extra)].every((letter) => PREFIXES.includes(letter));
}

const holds = (words: readonly string[], phrase: readonly string[]): boolean =>
  words.some((_, start) => phrase.every((word, place) => isWord(words[start + place] ?? '', word)));

/** "עוף" says nothing new beside "חזה עוף". */
const withoutContained = (items: readonly string[]): string[] =>
  items.filter((item) => !items.some((other) => other !== item && holds(wordsOf(other), wordsOf(item))));

/** The foods that a text names. */
export function parsePantry(text: string): string[] {
  const words = wordsOf(text);
  const named = Object.entries(PANTRY_WORDS).filter(([, forms]) =>
    forms.some((form) => holds(words, wordsOf(form))),
  );
  return withoutContained(named.map(([item]) => item));
}

/** One list of both, as long as the service takes it. Each food keeps the spelling in which it came first. */
export function mergePantry(first: readonly string[], second: readonly string[]): string[] {
  const bySpelling = new Map<string, string>();
  for (const item of [...first, ...second]) {
    const spelling = wordsOf(item).join(' ');
    if (!bySpelling.has(spelling)) bySpelling.set(spelling, item);
  }
  return withoutContained([...bySpelling.values()]).slice(0, PANTRY_MAX_ITEMS);
}
