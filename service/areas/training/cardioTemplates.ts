import type { CardioOption, CardioSegment, CardioTemplateId } from '@/contracts/training/cardio';

type Part = Pick<CardioSegment, 'nameHe' | 'minutes' | 'effortMin' | 'effortMax' | 'cueHe'> & {
  /** Its key in the catalogue. */
  exercise: string;
};

const WALK = 'Brisk Walk';
const INCLINE = 'Incline Treadmill Walk';
const BIKE = 'Stationary Bike';
const ELLIPTICAL = 'Elliptical Trainer';

const begin = (exercise: string): Part => ({
  exercise,
  nameHe: 'התחלה קלה',
  minutes: 5,
  effortMin: 2,
  effortMax: 3,
  cueHe: 'לנשום דרך האף ולתת לגוף להתחמם',
});
const end = (exercise: string): Part => ({
  exercise,
  nameHe: 'האטה',
  minutes: 5,
  effortMin: 1,
  effortMax: 2,
  cueHe: 'להוריד קצב בהדרגה',
});

export const CARDIO_TEMPLATES: Record<
  CardioTemplateId,
  Pick<CardioOption, 'titleHe' | 'summaryHe'> & { parts: Part[] }
> = {
  steady: {
    titleHe: 'הליכה בקצב קבוע',
    summaryHe: 'קצב אחד נוח, מההתחלה ועד הסוף',
    parts: [
      begin(WALK),
      {
        exercise: WALK,
        nameHe: 'קצב קבוע',
        minutes: 20,
        effortMin: 4,
        effortMax: 5,
        cueHe: 'אפשר לדבר במשפטים שלמים',
      },
      end(WALK),
    ],
  },
  combo: {
    titleHe: 'שלושה מכשירים',
    summaryHe: 'מחליפים מכשיר כל עשר דקות',
    parts: [
      { exercise: BIKE, nameHe: 'אופני כושר', minutes: 10, effortMin: 4, effortMax: 5, cueHe: 'קצב אחיד' },
      {
        exercise: ELLIPTICAL,
        nameHe: 'אליפטיקל',
        minutes: 10,
        effortMin: 5,
        effortMax: 6,
        cueHe: 'לעבוד גם עם הידיים',
      },
      { exercise: WALK, nameHe: 'הליכה מהירה', minutes: 10, effortMin: 3, effortMax: 4, cueHe: 'לסיים בנחת' },
    ],
  },
  incline_walk: {
    titleHe: 'הליכה בעלייה',
    summaryHe: 'שיפוע במקום מהירות',
    parts: [
      begin(INCLINE),
      {
        exercise: INCLINE,
        nameHe: 'עלייה',
        minutes: 15,
        effortMin: 5,
        effortMax: 7,
        cueHe: 'צעדים קצרים, גב זקוף',
      },
      end(INCLINE),
    ],
  },
  low_impact: {
    titleHe: 'אופניים בלי עומס על הרגליים',
    summaryHe: 'נעים לברכיים ולקרסוליים',
    parts: [
      begin(BIKE),
      {
        exercise: BIKE,
        nameHe: 'דיווש רגוע',
        minutes: 15,
        effortMin: 3,
        effortMax: 4,
        cueHe: 'התנגדות נמוכה וקצב חופשי',
      },
      end(BIKE),
    ],
  },
};
