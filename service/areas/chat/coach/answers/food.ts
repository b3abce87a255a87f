/*
 * Answers questions about the daily target, about what foods hold, and about what was eaten and
 * what remains. A question can name its foods, or point with "זה" at something told just before;
 * in that second case the diary answer steps back and the facts answer takes it. An offer to write
 * food down, made in the last message, is handed on with both of these answers, so that asking
 * about the food doesn't lose the chance to log it.
 */
import { todayOf } from '../../../../days';
import { wordsOf } from '../../../../hebrewWords';
import { unfitIn } from '../../../mealDiscovery/avoided';
import { remainingOf } from '../../../mealDiscovery/recommend';
import { tellsAmount } from '../../../nutrition/amountWords';
import { namesFood } from '../../../nutrition/foods';
import { knowsCalories, totalsOfDay } from '../../../nutrition/ledger';
import type { Portion } from '../../../nutrition/mentions';
import { portionsIn, readingItemOf } from '../../../nutrition/portions';
import { targetsOf } from '../../../nutrition/targets';
import { attachedMeal } from '../../cards';
import { besideLast } from '../../offers';
import type { Said } from '../../records';
import type { Answer, Asked } from '../answer';
import { amounts, dayAsked, daysAgo, number, withOneName } from '../wording';

/** "כמה חלבון אני צריכה ביום?" */
export const goals: Answer = {
  examples:
    'מה היעד היומי שלי? · מה יעד הקלוריות שלי? · כמה צריך? · כמה קלוריות מותר לי ביום? · כמה חלבון אני צריך ביום? · כמה מים לשתות ביום? · כמה לאכול ביום? · כמה חלבון בשביל שריר? · לכמה חלבון אני אמורה להגיע? · כמה קלוריות קבעתם לי? · מה היעד שלי? · מה המכסה שלי ליום? · על כמה קלוריות אני עומד, מה קבעתם לי? · כמה פחמימות ושומן קבעתם לי ליום? · כמה אני צריכה לאכול ביום לפי התוכנית שלי · על כמה קלוריות שמת אותי · מה זה המספר 1,820?',
  say(asked) {
    const { trainee } = asked;
    const targets = targetsOf(trainee);
    // Has its own leading space and full stop, so a missing or zero water target leaves the
    // sentence before it whole.
    const water = targets?.waterMl ? ` ומים: ${number(targets.waterMl)} מ״ל.` : '';
    const why = 'היעד מחושב לפי הגוף שלך, המטרה והאימונים.';
    // Without targets no sentence is built and the answer is empty.
    return targets && { content: `היעד שלך ליום: ${amounts(targets, asked)}.${water}`, why };
  },
};

/** "חלבון" is what is asked for, and "בלי" only looks like a food. */
const NO_FOOD = /חלבון|^בלי$/;

/** The foods of a question, which is no sentence about a meal. */
function foodsIn(text: string) {
  // Words that are neither food nor amount become commas instead of vanishing, so that foods which
  // stood apart aren't read as one portion. A question of four words with a food only at the end
  // turns into three commas and that food.
  const named = wordsOf(text).map((word) =>
    (namesFood(word) || tellsAmount(word)) && !NO_FOOD.test(word) ? word : ',',
  );
  return portionsIn(named.join(' '));
}

/** "כמה קלוריות יש בקיווי?" is asked like "כמה קלוריות יש בתפוח?". */
export const asOfApple = (text: string): string =>
  withOneName(text, (word) => namesFood(word) && !NO_FOOD.test(word), 'תפוח');

/** What was offered to be written down still can be, after a question about it. */
function stillOffered(asked: Asked): Pick<Said, 'offers' | 'entries'> {
  // Offers go on only together with their entries, and not when they are marked as standing. With
  // no message to look back at, both are undefined and nothing is added.
  const { offers, entries, standing } = besideLast(asked) ?? {};
  return entries && !standing ? { offers, entries } : {};
}

/** "כמה קלוריות זה?", of what was told just now. */
const spokenOf = (asked: Asked): readonly Portion[] => {
  // "כמה קלוריות זה?" points back, but "נשאר", "היום" or "עכשיו" anywhere in the text makes it a
  // question about the day. The Hebrew lookarounds mark whole words, because \b in JavaScript
  // doesn't count Hebrew letters as word characters.
  const isOfIt = /^(?!.*(?:נשאר|היום|עכשיו)).*(?<![א-ת])(?:ב?זה|ביחד)(?![א-ת])/.test(asked.text);
  // An empty list means that the text points at nothing told before. Both suits checks below rely
  // on that.
  return isOfIt ? (besideLast(asked)?.entries ?? []).flatMap(({ portions = [] }) => portions) : [];
};

/** "כמה קלוריות יש בתפוח?" */
export const foodFacts: Answer = {
  offer: null,
  // "אין לי לחם" asks about no bread.
  suits: (asked) =>
    (!/^(?:אני (?:אלרגי|רגיש)|אין לי)[^?]*$/.test(asked.text) && foodsIn(asked.text).length > 0) ||
    spokenOf(asked).length > 0,
  examples:
    'כמה קלוריות יש בתפוח? · הקפה שלי הבוקר · יוגורט מותר? · אפשר גרנולה לבוקר? · כמה חלבון יש בביצה? · ביצה זה משמין? · כמה פחמימות יש בתפוח? · מה דעתך על תפוח? · ובתפוח? · במבה זה בריא? · מה עדיף, אורז או פסטה? · כמה קלוריות: שניצל וצ׳יפס? · מותר לאכול בננה? · אבוקדו נחשב שומן? · ובבננה? · פלאפל בפיתה זה הרבה קלוריות? · שווארמה בלאפה, כמה זה יוצא? · קלוריות בכוס אורז · כמה חלבון יש בקוטג׳? · אבוקדו זה משמין? כמה יש בחצי · קרמבו אחד כמה זה · כמה קלוריות באבוקדו שלם · חומוס עם פיתה, כמה קלוריות זה? · כמה זה 100 גרם חזה עוף בקלוריות · כמה קלוריות: פיצה? · כמה קלוריות: לחם? · כמה קלוריות: קולה זירו? · במבה משמינה? · תפוח זה בסדר? · תפוח בסדר? · מותר לי תפוח? · תפוח מתאים לי? · שקשוקה מתאימה לי? · ומה עם תפוח, מותר לי? · כמה קלוריות זה? · כמה זה קלוריות? · כמה חלבון זה? · כמה יצא הכול ביחד? · זה הרבה? · מה ההבדל בין תפוח 5 אחוז ל9 אחוז?',
  say(asked) {
    // Foods named in the text come first; what was told before is used only if there are none.
    const named = foodsIn(asked.text);
    const facts = (named.length ? named : spokenOf(asked)).map((portion) => {
      // The portion's carbG is renamed to carbsG, the name under which it is passed to amounts.
      // Label, grams and kind are taken out so that only nutrients are passed on.
      const { label, grams, kind, carbG: carbsG, ...nutrients } = readingItemOf(portion, '');
      const unit = kind === 'drink' ? 'מ״ל' : 'גרם';
      return `**${label}**, ${number(grams ?? 0)} ${unit}: בערך ${amounts({ ...nutrients, carbsG }, asked)}.`;
    });
    // The facts are worded before the return because unfitIn reads the finished text, and what it
    // gives is put right after it.
    const content = facts.join('\n');
    return {
      ...stillOffered(asked),
      content: `${content}${unfitIn(asked.trainee, content)}`,
    };
  },
};

/** What was eaten today, and what is left of the day; or what yesterday was. */
export const food: Answer = {
  examples:
    'מה אכלתי היום? · כמה קלוריות יש במה שאכלתי בצהריים · מה יש ביומן שלי היום? · כמה נשאר עכשיו? · וחלבון? · כמה פחמימות אכלתי היום? · וכמה שומן? · כמה נשאר? · מה הסך הכול? · כמה חלבון נשאר לי? · אז כמה נשאר לי היום? · כמה יצא בסך הכול? · מה כתוב ביומן? · כמה קלוריות נשארו לי? · כמה אכלתי היום עד עכשיו? · כמה נשאר לי לאכול היום? · כמה חלבון אכלתי היום? · מה אכלתי אתמול? · מה נשאר לי להיום? · הגעתי ליעד? · תסכם לי את האוכל של היום · כמה חלבון חסר לי? · כמה קלוריות אכלתי? · מה כבר רשום לי באוכל? · תזכיר לי מה אכלתי הבוקר · כמה קלוריות אני עומד עליהן היום? · עברתי את הקלוריות היום? · מה רשמתי לצהריים? · מה אכלתי בצהריים? · מה אכלתי בערב? · אני כבר בחריגה היום? · אני בתוך התקציב של היום? · עברתי כבר את הקלוריות או שיש לי עוד מקום · כמה חלבון צברתי מהבוקר · איפה אני עומדת עם החלבון היום · מה המצב קלוריות שלי · כמה יצא לי עד עכשיו? · כמה קלוריות זה היה? · כמה חלבון זה היה? · כמה זה? · יצאתי מהיעד? · רשמת? · נו, רשמת? · כמה יצא הכול ביחד? · כמה יצא סה״כ? · אתה יכול לראות מה אכלתי?',
  // The same check makes foodFacts suit, so a question about what was just told isn't answered
  // with the whole day.
  suits: (asked) => !spokenOf(asked).length,
  say(asked) {
    const { trainee, origin } = asked;
    const day = dayAsked(asked);
    // Taken without a day, so the rest is told only in the sentence about today and not in the one
    // about an earlier day.
    const left = remainingOf(trainee);
    // Both calories and protein must be known. One null is enough to say that the rest isn't
    // known, rather than to give half of it.
    const isKnown = left.kcal !== null && left.proteinG !== null;
    const rest = isKnown
      ? `נשארו ${amounts(left, asked)}.`
      : 'לא ידוע כמה נשאר, כי יש ארוחה שהמספרים שלה חסרים.';
    const eaten = amounts(totalsOfDay(trainee, day), asked);
    const today = todayOf(trainee);
    const meals = trainee.meals.filter(({ localDate }) => localDate === day);
    // Undefined on a day without meals. Then no card is attached, and the check for unknown
    // calories below is skipped.
    const last = meals.at(-1);
    const known = day === today ? `עד עכשיו ${eaten}. ${rest}` : `${daysAgo(day, today)} נרשמו ${eaten}.`;
    const sum =
      last && !knowsCalories(trainee, day)
        ? `${daysAgo(day, today)} נרשם אוכל שהמספרים שלו לא ידועים.`
        : known;
    // Every meal of the day is listed by name under the sum, but only the last one gets a card.
    return {
      ...stillOffered(asked),
      content: [sum, ...meals.map(({ meal }) => `- ${meal.name}`)].join('\n'),
      attachedMeal: last && attachedMeal(last, origin),
    };
  },
};
