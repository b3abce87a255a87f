import { word } from '../../../../hebrewWords';
import { NAMED_SET } from '../../../workoutSession/setWords';
import type { Remark } from '../../records';
import { DID } from './deeds';

// What a message does to what was offered or written down before.

/** With how many more, if that is told. */
const AGAIN =
  /^(?:ו?עוד (?:(א?ח[דת]|שני+ם|שתי+ם|שני|שלושה|\d(?= סטים))(?: סטים| כאלה)?|סט|פעם|כז[הו]|כזאת)|(?:שוב )?אותו דבר|כמו מ?קודם|כזה|כנ[״"]?ל| )+$/;
const MORE =
  /(?<![א-ת])ו?(?:שכחתי(?: גם)?(?: את)?|עוד|גם|ת?וסי(?:ף|פי)(?!$))(?![א-ת])|^ו(?=[א-ת]{3})(?!ו|יסקי|ניל|(?:עכשיו|היום|אתמול|שלשום)\??$|ה\S+ (?:היה|הייתה|היו) )|^(?:בעצם )?עם (?=[א-ת])/;

const DELETES = word(
  'ת?מחקי?|למחוק|לא עשיתי את (?:זה|הסט)|(?:תורידי?|תבטלי?) את (?:זה|הרישום|הסט)|(?:לבטל|תבטלי?|ביטול)(?: את (?:זה|הרישום))?\\??$',
);
export const MISTAKE = word('טעות|טעיתי|התבלבלתי|לא (?:רשמת )?נכון');
/** "לא, 3", "3 בעצם", "8 ולא 10", "כן אבל 3", "לא אכלתי בננה אלא תפוח" */
const INSTEAD = [
  /^.*?(?<![א-ת])(?:תיקון|[לת]?תק(?:ן|ני)|תשנ[הי]|תחלי(?:ף|פי)|תעדכ(?:ן|ני))(?: את)?(?![א-ת])/,
  MISTAKE,
  /^(?:סליחה|רגע|שניי?ה(?= לא)|אה+|אוי|סתם|עזו?בי?)(?=[\s,.]+\S)/,
  word('אופס|בעצם|האמת|דווקא|התכוונתי'),
  /^(?=(?:ו?ה|בסט )\S+ (?:\S+ ){0,3}?(?:היה|הייתה|היו) |(?:אכלתי|שתיתי) (?:רק )?חצי$)/,
  /^תורידי?(?= את ה)/,
  /^לא (?:[^,]+ אלא |(?!\S+תי)\S+, (?=\S)|(?:אכלתי|שתיתי)(?:[^,]*$| [^,]+, (?=אכלתי|שתיתי)))/,
  /^(?:לא(?! \S+תי(?![א-ת]))|זה(?: היה)?|כן,? (?:אבל|רק))(?![א-ת])|^כן,? ו(?=\S+ )/,
  /(?<=\S)\s+ו?לא \S+$/,
];

const without = (text: string, sign: RegExp): string =>
  text.replace(sign, ' ').replace(/^(?:[\s,.!]|[בל]-?(?=\d))+|[\s,.!?]+$/g, '');

/** What somebody answers to a question about something wrong corrects it, in whatever words. */
export function remarkIn(written: string, isInQuestion: boolean): Remark {
  const text = written
    .replace(/^(?:תבטלי?|תוציאי?)(?= את ה(?!אימון|סט|רישום))/, 'תוריד')
    // Nobody speaks a comma.
    .replace(/(?<=לא (?:אכלתי|שתיתי) [^,]+) (?=(?:אכלתי|שתיתי) )/, ', ');
  const again = text.match(AGAIN);
  if (again) return { kind: 'again', text, told: again[1] ?? '' };
  const isInstead = INSTEAD.some((sign) => sign.test(text));
  const corrected = isInstead ? [...INSTEAD, NAMED_SET, DID].reduce(without, text) : text;
  if (DELETES.test(text)) return { kind: 'deletion', text, told: without(corrected, DELETES) };
  if (MORE.test(text)) return { kind: 'more', text, told: without(corrected.replace(DID, ''), MORE) };
  return { kind: isInstead || isInQuestion ? 'correction' : 'detail', text, told: corrected };
}
