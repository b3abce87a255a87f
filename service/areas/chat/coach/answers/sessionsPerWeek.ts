import { activateProgram, daysFor, storedBasis } from '../../../training/programs';
import { liveWorkout } from '../../../workoutSession/workouts';
import type { Answer } from '../answer';
import { proposal } from '../cards';
import { numberIn } from '../wording';

const times = (count: number) =>
  count === 1 ? 'פעם בשבוע' : count === 2 ? 'פעמיים בשבוע' : `${count} פעמים בשבוע`;

const COUNTS = { שלוש: 3, ארבע: 4, חמש: 5, שש: 6 };

/** "4 פעמים בשבוע", "פחות אימונים בשבוע" */
function countIn(text: string, before: number): number | null {
  if (text.includes('פעמיים')) return 2;
  const word = Object.entries(COUNTS).find(([name]) => text.includes(name));
  const change = /פחות|להוריד/.test(text) ? -1 : /יותר|עוד|להוסיף/.test(text) ? 1 : 0;
  return numberIn(text) ?? word?.[1] ?? (change ? before + change : null);
}

/** A programme of as many sessions as the trainee wishes. */
export const sessionsPerWeek: Answer = {
  words: [
    'רוצה שניים|שלושה|ארבעה|חמישה|שני אימונים|ימים',
    'עוד|להוסיף יום|ימים אימון|להתאמן',
    'רוצה|אפשר|יכול|תוכנית פעמיים|אימונים|ימים|פעם שבוע',
    'פחות|יותר|עוד|להוסיף|להוריד|לעלות|לרדת אימון|פעמים|פעם שבוע',
  ],
  say({ trainee, text }) {
    const { plan } = trainee.training;
    const { t02 } = trainee.answers;
    const before = plan?.program.sessionsPerWeek;
    if (!plan || !t02 || !before) return null;
    const wished = countIn(text, before);
    if (!wished || wished > 6 || wished === before) return null;
    return {
      content: `אפשר לבנות תוכנית של ${times(wished)}. האימונים שכבר נעשו נשארים בהיסטוריה.`,
      workoutProposal: proposal({
        scope: 'from_now_on',
        summaryHe: `תוכנית של ${times(wished)}`,
        beforeHe: times(before),
        afterHe: times(wished),
        why: wished < before ? 'תוכנית שמספיקים עובדת טוב יותר מתוכנית שמפספסים.' : null,
      }),
      ifApproved() {
        if (liveWorkout(trainee)) return 'יש אימון פתוח. אחרי שהוא ייגמר אפשר לבנות תוכנית חדשה.';
        const basis = storedBasis(trainee);
        const preferredDays = daysFor(trainee, wished);
        const answers = { ...basis.answers, t02: { sessionsPerWeek: wished, preferredDays } };
        const { status } = activateProgram(trainee, { ...basis, answers });
        return status === 'active' ? null : 'לא הצלחנו לבנות תוכנית כזאת.';
      },
    };
  },
};
