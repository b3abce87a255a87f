/*
 * Tells how many sessions a week the programme has, or proposes one with another number. The say
 * method compares the present count with the wish that countIn reads from the text, and daysFor
 * supplies the days to show. The programme is replaced only in ifApproved, which puts the new
 * count and days into the stored answers and passes them to activateProgram.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { AND, PROGRAM_WEEKDAY_NAMES } from '../../../../hebrewNames';
import { numberOf } from '../../../nutrition/amountWords';
import { storedBasis } from '../../../training/basis';
import { activateProgram, daysFor } from '../../../training/programs';
import { ownDayOfSession } from '../../../training/trainingWeek';
import { liveWorkout } from '../../../workoutSession/workouts';
import { proposal } from '../../cards';
import type { Answer } from '../answer';

/**
 * One and two have Hebrew forms of their own. From 3 on the lookup is undefined and the digit is
 * used.
 */
const times = (count: number) => ['', 'פעם', 'פעמיים'][count] ?? `${count} פעמים`;

const on = (days: readonly TraineeWeekday[]): string =>
  days.length ? `: ${AND.format(days.map((day) => PROGRAM_WEEKDAY_NAMES[day]))}` : '';

/** "4 פעמים בשבוע", "פחות אימונים בשבוע" */
function countIn(text: string, before: number): number | null {
  if (text.includes('פעמיים')) return 2;
  // Tested before numbers are read: in "תוריד לי אימון אחד בשבוע" the one is what to take off, so
  // 4 becomes 3 and not 1.
  if (/^(?:אפשר )?ל?(?:תוריד|הוריד)/.test(text)) return before - 1;
  // "ל־3 ימים ולא 5"
  const wish = text.replace(/(?:ו?לא|במקום) \S+/g, '').replace(/[א-ת]־?(?=\d)/g, '');
  // The first number left after the removals wins: "במקום 4 אימונים אני רוצה 3" loses its 4 and
  // gives 3.
  const [said] = wish.split(' ').flatMap((word) => numberOf(word) ?? []);
  // Without a number, fewer or more means a step of one from the present count. A text with
  // neither gives null.
  return said ?? (text.includes('פחות') ? before - 1 : /יותר|וסי(?:ף|פי)/.test(text) ? before + 1 : null);
}

/** A programme of as many sessions as the trainee wishes. */
export const sessionsPerWeek: Answer = {
  examples:
    'אני רוצה לשנות את מספר האימונים בשבוע · כמה אימונים יש בתוכנית שלי · כמה פעמים בשבוע אני מתאמנת? · כמה אימונים יש לי בשבוע? · באילו ימים אני מתאמנת? · איזו תוכנית אני עושה עכשיו? · באיזה ימים יש לי אימון? · אני רוצה להתאמן 4 פעמים בשבוע · אפשר פחות אימונים בשבוע? · תוריד לי אימון אחד בשבוע · אפשר להוסיף עוד יום אימון? · אני רוצה להוסיף יום אימון · תוכנית של 3 ימים ולא 5 · אני יכול רק פעמיים בשבוע · רוצה להתאמן יותר ימים · אפשר לעבור לשלושה אימונים? · במקום 4 אימונים אני רוצה 3 · אפשר לעבור ל3 אימונים בשבוע במקום 4? · התחלתי לימודים, אני יכולה רק יומיים בשבוע מעכשיו · אני רוצה לעבור מ3 אימונים ל4 בשבוע · 4 אימונים בשבוע זה יותר מידי בשבילי תוריד ל3 · התחלתי עבודה חדשה ויכולה רק פעמיים בשבוע, תעדכן',
  say({ trainee, text }) {
    const { sessionsPerWeek: before, source, sessions = [] } = trainee.training.plan?.program ?? {};
    if (!before) return null;
    // Questions are settled before countIn, so asking how many sessions there are never turns into
    // a proposal.
    if (/^(?:כמה|באילו|ב?איז)/.test(text)) {
      const days = sessions.flatMap((_, index) => ownDayOfSession(trainee, index) ?? []);
      return { content: `התוכנית שלך היא של ${times(before)} בשבוע${on(days)}.` };
    }
    const wished = countIn(text, before);
    // Also catches 0, which a programme of one session reaches when fewer are asked for. From 6,
    // one more makes 7 and is refused.
    if (!wished || wished > 6) return null;
    if (wished === before) return { content: `התוכנית שלך כבר של ${times(before)} בשבוע.` };
    const preferredDays = daysFor(trainee, wished);
    // A programme from any other source gets a warning in the proposal that it can't be brought
    // back.
    const isBuilt = source === 'onboarding' || source === 'coach';
    const lost = isBuilt ? '' : ' היא תבוא במקום התוכנית שלך, ואי אפשר יהיה להחזיר אותה.';
    return {
      content: `אפשר לבנות תוכנית של ${times(wished)} בשבוע${on(preferredDays)}.${lost} האימונים שכבר נעשו נשארים בהיסטוריה.`,
      workoutProposal: proposal({
        scope: 'from_now_on',
        summaryHe: `תוכנית של ${times(wished)} בשבוע`,
        beforeHe: `${times(before)} בשבוע`,
        afterHe: `${times(wished)} בשבוע`,
        why: wished < before ? 'תוכנית שמספיקים עובדת טוב יותר מתוכנית שמפספסים.' : null,
      }),
      ifApproved() {
        // Checked on approval, as a workout may have been started since the proposal.
        if (liveWorkout(trainee)) return 'יש אימון פתוח. אחרי שהוא ייגמר אפשר לבנות תוכנית חדשה.';
        // Read at this moment, so answers changed in the meantime are kept and only t02 is
        // replaced. The days are still those shown in the proposal.
        const basis = storedBasis(trainee);
        const t02 = { sessionsPerWeek: wished, preferredDays };
        const { status } = activateProgram(trainee, { ...basis, answers: { ...basis.answers, t02 } });
        return status === 'active' ? null : 'לא הצלחנו לבנות תוכנית כזאת.';
      },
    };
  },
};
