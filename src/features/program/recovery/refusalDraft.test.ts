/*
 * Pins the Hebrew message that programRefusalDraft puts together, so a change in the translations
 * fails here just as a change in the order of causes does.
 */
import type { ProgramRefusalReason } from '@/contracts/training/generation';
import { programRefusalDraft } from './refusalDraft';

const BODY = 'זה בגלל הפציעות והמגבלות שלי.';
const SAFETY = 'זה בגלל בדיקות הבטיחות.';
const TIME = 'הזמן שיש לי לא מספיק לאימון.';
const TIME_TOO = 'גם הזמן לא הספיק.';
const MORE = 'היו עוד כמה דברים שלא הסתדרו.';

// In the first row the body limits give the cause, which leaves the equipment and the time untold,
// so both extra sentences follow. In the second the same equipment check is itself the cause.
test.each<[ProgramRefusalReason, string[], string]>([
  [
    'validation_failed',
    ['safety_constraints', 'equipment_fit', 'session_duration'],
    `${BODY} ${TIME_TOO} ${MORE}`,
  ],
  ['validation_failed', ['equipment_fit'], SAFETY],
  ['sessions_per_week_unsupported', ['session_duration'], TIME],
  ['no_eligible_template', [], 'לא נמצאה תוכנית לציוד ולימים שלי.'],
  ['validation_failed', ['movement_balance'], 'משהו בתשובות שלי לא הסתדר.'],
])('the coach hears of %s %j', (reason, checks, told) => {
  expect(programRefusalDraft(reason, checks)).toBe(
    `היי Umo, לא הצלחת לבנות לי תוכנית. ${told} מה אפשר לעשות?`,
  );
});
