import { areOneWord, formsOf, plain, type Spelling, spellingOf } from '../../../hebrewWords';
import type { Answer } from './answer';

// What the trainee wrote, compared with the phrases that the answers know.

/** They tell nothing of what a message is about, though a phrase may need them. */
const LITTLE_WORDS = new Set(
  [
    'כך אני אתה את אתם אנחנו הוא היא הם לי לך לנו לו לה להם אותי אותך אותו אותה אותם שלי שלך שלו שלה זה זאת זו הזה הזאת כזה של על עם בין',
    'אז גם או אם אבל כי כמו כדי אחרי לפני עד מול ליד יש אין לא אל בלי מה איך איזה איזו כמה מתי איפה למה האם מי כאן שם ככה אחד אחת',
    'אפשר כדאי צריך רוצה רציתי יכול תוכל מעדיף בא בקש תן תני תגיד תגידי תראה תמליץ בבקשה תודה היי שלום אחי אומו umo נו יאללה וואלה יא',
    'טירוף מטורף תקין נורמלי הגיוני נורא באמת בדיוק ממליץ בשביל עדיין דווקא תמיד בזמן אמר אומר אמרו קורה בעיה בשבילי אצלי אצלך בקיצור וגם ככה כאילו חחח לגבי כרגע בעצם מאז',
    'כלום כבר עוד הכי ממש קצת מאוד סתם פשוט בערך אולי בכלל שוב רק מדי כל הכל יותר עכשיו היום יום שבוע חודש זמן פעם מצב כן',
    'אחר אחרת עושים לעשות עשיתי עושה יודע לדעת חושב דעתך לוקח היה הייתה היו להיות יהיה משהו דבר מישהו בסדר טוב נכון חח ראשון שני שלישי רביעי חמישי שישי שבת',
  ]
    .join(' ')
    .split(' ')
    .map(plain),
);

/** "אל תקצר", "לא רוצה להחליף", "אני לא עייפה": an answer that knows only what is denied would say the opposite. */
const DENIES = /(?<![א-ת])ו?(לא|אל|בלי|ללא)((?: (?:רוצה|צריכה?|בא|לי|אוהבת?))*) ([א-ת]+)/;

type Typed = { written: string; forms: readonly Spelling[] };

const typedIn = (text: string): Typed[] =>
  (text.match(/[\p{L}\p{N}'׳"״]+/gu) ?? []).map((written) => ({
    written,
    forms: formsOf(plain(written)).map(spellingOf),
  }));

const isLittle = ({ written, forms }: Typed): boolean =>
  /^[א-ת]?\d+$/.test(written) ||
  forms.some(({ word, bare }) => LITTLE_WORDS.has(word) || LITTLE_WORDS.has(bare));

const isOf = ({ forms }: Typed, known: Spelling): boolean =>
  forms.some(
    (form) =>
      areOneWord(form, known) ||
      (known.word.length > 3 ? form.word.startsWith(known.word) : form.bare === known.word),
  );

type Phrase = readonly (readonly Spelling[])[];
const phraseOf = (phrase: string): Phrase =>
  phrase.split(' ').map((part) =>
    part.split('|').map((word) => {
      const known = spellingOf(plain(word));
      // Only verbs share a root with what is meant: "מחזור" has nothing to do with "חזרתי".
      return /^ל|תי$/.test(word) ? known : { ...known, root: '' };
    }),
  );

/** Tells at which places of a text any of the words stands. Each is looked for once. */
function finderIn(typed: readonly Typed[]): (words: readonly Spelling[]) => Set<number> {
  const found = new Map<string, number[]>();
  return (words) =>
    new Set(
      words.flatMap((known) => {
        const places = found.get(known.word) ?? typed.flatMap((one, at) => (isOf(one, known) ? at : []));
        found.set(known.word, places);
        return places;
      }),
    );
}

/** Whether all words of a phrase stand in a text, in any order. "|" is between those of which one suffices. */
export function says(text: string, ...phrases: readonly string[]): boolean {
  const find = finderIn(typedIn(text));
  return phrases.some((phrase) => phraseOf(phrase).every((part) => find(part).size > 0));
}

const ASKS =
  /\?|(?<![א-ת])(?:ו?מה|איך|כמה|מאיפה|איפה|איזה(?! כיף| יופי)|האם|אפשר|מותר|למה|מתי|צריך)(?![א-ת])/;

export const isQuestion = (text: string): boolean => ASKS.test(text);

const IS_TOLD =
  /(?<![א-ת])ו?(?:אכלתי|אכלנו|שתיתי|שתינו|ת?רשו?ם|ת?רשמי|[הת]וסי?(?:ף|פי)|לרשום|להוסיף)(?![א-ת])/;
/** What was only wished or left out is not written down, nor what was long ago. */
const WAS_NOT = /(?<![א-ת])ו?ש?(?:לא|אם|בלי|כמעט|רוצה|רציתי|אולי|שלשום|שבוע|חודש|פעם)(?![א-ת])/;

export const tellsWhatWas = (text: string): boolean =>
  IS_TOLD.test(text) && !WAS_NOT.test(text) && !isQuestion(text);

export type Reading = {
  answer: Answer;
  /** Enough of the message is about it. */
  isClear: boolean;
  /** It speaks of the same thing. */
  isNear: boolean;
  nearness: number;
};

/** What no answer knows may be a name, or what it is all about. */
const STRANGE = 0.5;
/** A word that may only stand beside those of an answer tells less of it. */
const BESIDE = 0.5;

/** Between two likely answers that differ by less, the trainee chooses. */
const ABOUT_AS_NEAR = 0.2;

/** A phrase begins with what it speaks of, little words aside. */
const subjectsOf = ({ words }: Answer): Spelling[] =>
  words.split(', ').flatMap(
    (phrase) =>
      phraseOf(phrase)
        .map((part) => part.filter(({ word }) => !LITTLE_WORDS.has(word)))
        .find((part) => part.length > 0) ?? [],
  );

/** Reads a text as each of the answers would, the nearest first. */
export function readingWith(answers: readonly Answer[]): (text: string) => Reading[] {
  const topics = answers.map((answer) => {
    const asks = typeof answer.asks === 'string' ? answer.asks.replace(/[?!.,]/g, '') : '';
    const phrases = [...answer.words.split(', '), asks].filter(Boolean).map(phraseOf);
    return { answer, phrases, vocabulary: phrases.flat(2), subjects: subjectsOf(answer) };
  });
  return (text) => {
    const typed = typedIn(text);
    const find = finderIn(typed);
    const known = topics.map(({ vocabulary }) => find(vocabulary));
    const takers = [...new Set(answers.map(({ takes }) => takes))];
    const taken = new Map(takers.map((takes) => [takes, typed.map(({ written }) => takes?.(written))]));
    // What many know tells little.
    const weights = typed.map((word, at) => {
      const knowing = known.filter((places) => places.has(at)).length;
      return isLittle(word) ? 0 : knowing ? 1 / Math.cbrt(knowing) : STRANGE;
    });
    const [, no = '', wish = '', what] = text.match(DENIES) ?? [];
    const denial = `${no}${wish}`.split(' ');
    const denied = typed.findIndex(({ written }) => written === what);
    return topics
      .map(({ answer, phrases, vocabulary, subjects }, topic) => {
        let [about, left, strange] = [0, 0, 0];
        for (const [at, weight] of weights.entries()) {
          if (known[topic]?.has(at)) about += weight;
          else if (taken.get(answer.takes)?.[at]) about += weight * BESIDE;
          else {
            left += weight;
            strange += Math.min(weight, STRANGE);
          }
        }
        const fits = phrases.filter((phrase) => phrase.every((part) => find(part).size > 0));
        const fit = Math.max(0, ...fits.map(({ length }) => length));
        const isDenied =
          known[topic]?.has(denied) &&
          !denial.every((word) => vocabulary.some((one) => one.word === plain(word)));
        const speaksOf = typeof answer.asks === 'function' && taken.get(answer.takes)?.includes(true);
        const isSaid = fit > 0 && !isDenied;
        return {
          answer,
          fit,
          isClear: isSaid && (answer.isExact ? left === 0 : about >= left),
          // What others know of the rest counts no more than what nobody does, if none of them is as near.
          isLikely: isSaid && !answer.isExact && about >= strange,
          isNear: fit > 0 || speaksOf || find(subjects).size > 0,
          nearness: about + Math.max(fit, speaksOf ? 1 : 0) / 5,
        };
      })
      .sort((one, other) => other.nearness - one.nearness)
      .map(({ fit, isLikely, ...reading }, _, all) => {
        const rivals = all.filter((one) => one.fit > 0 && one.answer.asks && one.answer !== reading.answer);
        const isAlone = rivals.every(({ nearness }) => reading.nearness - nearness > ABOUT_AS_NEAR);
        return { ...reading, isClear: reading.isClear || (isLikely && isAlone) };
      });
  };
}
