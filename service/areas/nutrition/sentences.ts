import { amountsJoined, type Portion, portionsIn } from './portions';

/** What a sentence says about a meal that is known. */
export type Told = {
  removed: string[];
  /** Foods with their amounts, some in the place of another one, or on top of what there is. */
  put: { portion: Portion; instead?: string; more?: boolean }[];
  /** How much of the whole was eaten. */
  share: number;
};

/** "האורז הוא קוסקוס | והייתה גם ביצה | ואכלתי חצי" */
const NEXT_STATEMENT = /[,.;\n]|\s(?=אלא\s|ו(?:היה|הייתה|היו|גם|אכלתי)\s)/;
const DENIAL = /^ו?(?:זה |זאת |זו )?לא\s/;
const MORE = /^ו?(?:היה |היו |אכלתי )?עוד\s/;
const EQUATION = /\s(?:הוא|היא|היה|הייתה|זה)\s/;

/** "זה לא אורז, זה קוסקוס", "בלי סלט", "עוד 100 גרם עוף", "אכלתי חצי". */
export function toldIn(sentence: string): Told {
  const told: Told = { removed: [], put: [], share: 1 };
  let denied: string | undefined;
  for (const statement of amountsJoined(sentence)
    .split(NEXT_STATEMENT)
    .map((part) => part.trim())) {
    const [wanted = '', ...without] = statement.split('בלי');
    told.removed.push(...portionsIn(without.join(' ')).map(({ label }) => label));
    const [first, ...others] = portionsIn(wanted);
    if (!first) {
      if (wanted.includes('חצי')) told.share = 0.5;
    } else if (DENIAL.test(statement)) {
      denied = first.label;
      told.removed.push(denied);
    } else if (others[0] && EQUATION.test(wanted)) {
      told.put.push({ portion: others[0], instead: first.label });
    } else {
      const more = MORE.test(statement);
      told.put.push(
        { portion: first, instead: denied, more },
        ...others.map((portion) => ({ portion, more })),
      );
      told.removed = told.removed.filter((label) => label !== denied);
      denied = undefined;
    }
  }
  return told;
}

export const saysNothing = ({ removed, put, share }: Told): boolean =>
  removed.length + put.length === 0 && share === 1;

interface Ways<Item> {
  nameOf: (item: Item) => string | null;
  /** The food, in the place of an item where there is one. Without an amount of its own it takes that of the item. */
  make: (portion: Portion, place?: Item) => Item;
  scale: (item: Item, share: number) => Item;
}

/** The items as the sentence has them. */
export function heeding<Item extends { grams: number | null }>(
  { removed, put, share }: Told,
  items: Item[],
  ways: Ways<Item>,
): Item[] {
  const isCalled = (item: Item, label: string) => {
    const name = ways.nameOf(item) ?? '';
    return name === label || portionsIn(name)[0]?.label === label;
  };
  let next = items.filter((item) => !removed.some((label) => isCalled(item, label)));
  for (const { portion, instead = portion.label, more } of put) {
    const place = next.find((item) => isCalled(item, instead));
    const eaten = more && place ? onTopOf(place, portion) : portion;
    next = place
      ? next.map((item) => (item === place ? ways.make(eaten, place) : item))
      : [...next, ways.make(portion)];
  }
  return share === 1 ? next : next.map((item) => ways.scale(item, share));
}

const onTopOf = ({ grams }: { grams: number | null }, { count: _, ...portion }: Portion): Portion => ({
  ...portion,
  grams: (grams ?? 0) + (portion.grams ?? 0),
  stated: true,
});

/** What a food is put down with: the amount that was told, or else that of what it replaces. */
export const amountAt = (portion: Portion, place?: { grams: number | null }): Portion =>
  place && !portion.stated ? { ...portion, grams: place.grams } : portion;
