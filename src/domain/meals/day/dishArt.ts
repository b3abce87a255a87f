/** The app's own pictures of dishes, by the words that their names begin with. The first that fits is taken. */
const DISHES = {
  'meal-discovery/salmon.webp': [
    'סלמון',
    'דג',
    'דגים',
    'בקלה',
    'חריימה',
    'אמנון',
    'לברק',
    'דניס',
    'פילה דג',
    'פילה סלמון',
    'קציצות סלמון',
  ],
  'meal-discovery/tuna.webp': ['טונה'],
  'meal-discovery-home.webp': [
    'חביתה',
    'חביתת',
    'ביצה',
    'ביצים',
    'ביצת',
    'פריטטת',
    'מקושקשת',
    'שקשוקה',
    'חלבוני',
  ],
  'meal-chicken-rice-salad.webp': [
    'עוף',
    'פרגית',
    'פרגיות',
    'הודו',
    'שניצל',
    'ירכי',
    'ירכיים',
    'כרעיים',
    'חזה עוף',
    'חזה הודו',
    'שוקי עוף',
    'שיפודי עוף',
  ],
  'meal-discovery/meat.webp': ['בקר', 'בשר', 'המבורגר', 'קבב', 'סטייק סינטה', 'סטייק אנטריקוט', 'קציצות בקר'],
  'meal-discovery/pasta.webp': ['פסטה', 'ספגטי', 'פנה', 'לזניה'],
  'meal-discovery/hummus.webp': ['חומוס', 'פול'],
  'meal-yogurt-granola.webp': ['יוגורט', 'גרנולה'],
  'meal-discovery/cottage.webp': ['קוטג׳', 'בולגרית', 'לאבנה', 'גבינה', 'מוצרלה', 'חלומי', 'פטה'],
  'meal-discovery/toast.webp': ['טוסט', 'כריך', 'לחם'],
  'meal-discovery/salad.webp': ['סלט'],
} as const;

export type DishArt = keyof typeof DISHES;

const ART = Object.entries(DISHES) as [DishArt, readonly string[]][];

/** "A bowl of", "a plate of" and "a tray of" say nothing of the dish. */
const VESSELS = ['קערת', 'צלחת', 'מגש'];

/** The picture that fits a dish of this name. */
export function dishArtFor(name: string): DishArt | null {
  const words = name
    .replace(/[,.;:!?()]/g, ' ')
    .trim()
    .split(/\s+/);
  while (VESSELS.includes(words[0] ?? '')) words.shift();
  const dish = `${words.join(' ')} `;
  return ART.find(([, heads]) => heads.some((head) => dish.startsWith(`${head} `)))?.[0] ?? null;
}
