/*
 * Suggests a single dish, with its recipe attached. Candidates made of what the trainee has at
 * home are tried first, and the wider dishesAsked only when those yield nothing; untold reduces
 * either list to one dish or none. Which list the dish came from also shapes the reply, since only
 * a dish from home gets the opening with the ingredients, the note on what is missing and the
 * button for another idea.
 */
import { AND } from '../../../../hebrewNames';
import { unfitIn } from '../../../mealDiscovery/avoided';
import { dishesAsked, dishesAtHome } from '../../../mealDiscovery/dishesAsked';
import { attachedRecipe } from '../../cards';
import type { Answer } from '../answer';
import { number, untold } from '../wording';

/** A dish for now; for "יש לי ביצים, גבינה ועגבניות" one of that, as the dinner talk finds it. */
export const recipe: Answer = {
  examples:
    'מה כדאי לאכול עכשיו? · מה להכין לארוחת ערב? · לא בא לי לבשל היום · אין לי זמן לבשל · אין לי כוח לבשל · יש משהו מהסופר? · תבנה לי תפריט למחר · תעשה לי תפריט ליום · מתכון לפנקייק חלבון · מתכון לעוגיות · מה אפשר להכין? · מה לאכול בערב? · יש לך מתכון? · אני רעבה · תן לי רעיון לארוחה · בא לי עוד משהו קטן. מה יתאים עכשיו? · מה אוכלים בצהריים? · משהו מהיר לבוקר · מתכון צמחוני · מה לקחת לעבודה? · ארוחה קלה לערב · תן רעיון לנשנוש · משהו מלוח · נשנוש קטן · לא אכלתי כלום היום · משהו שלא צריך לבשל · יש משהו בלי בישול? · מה לבשל לילדים? · מתכון עם עדשים · עוד רעיון · משהו בלי גלוטן · מה לאכול? · משעמם לי אותו אוכל · נמאס לי מאותו אוכל · בא לי לגוון באוכל · תציע לי משהו לארוחת צהריים · אין לי רעיון מה לבשל · המקרר ריק, מה אוכלים? · מה עושים לצהריים? · מה יש לאכול שעושים בחמש דקות? · בא לי משהו משביע, מה אתה מציע? · המקרר מלא ואין לי רעיון לארוחת ערב · יש לי טונה קוטג׳ ועגבניות מה עושים מזה · רעבה, תן רעיון למשהו מהיר שיתאים לי · אני רעב מה להכין · תן רעיון לארוחת ערב מהירה · תציע לי ארוחת בוקר עם הרבה חלבון · יש רעיון לצהריים בעבודה · מתחשק לי משהו חם וקל מה תמליץ · מה לאכול בערב, משהו בלי לבשל · אין לי קוטג׳ בבית, מה עוד? · מה להכין מביצים ועגבניות? · יש לי בבית עדשים גזר ובצל · יש לי ביצים, גבינה ועגבניות, מה עושים? · נשארו לי במקרר אורז ועוף · מה אפשר להכין עם טונה ותירס? · יש לי רק יוגורט ואגוזים · איך מכינים שקשוקה? · יש מתכון לשקשוקה? · תחליף לי את ארוחת הצהריים · רעב מת · אני מת מרעב · משהו קטן עד 150 קלוריות · ארוחה עד 400 קלוריות · מה אפשר לאכול ב300 קלוריות? · רעיון לארוחה עם 30 גרם חלבון · תמליצי על חטיף · תביא לי קינוח בריא · משהו מתוק ובריא · ארוחת ערב? · ארוחת בוקר? · אני רעבה בלילה, מה לאכול? · תמליץ לי על נשנוש',
  say(asked) {
    const { trainee, origin } = asked;
    const { items, dishes } = dishesAtHome(asked);
    // Kept apart from dish because the wording below depends on whether this source succeeded.
    const fromHome = untold(trainee, dishes);
    // The right side of ?? is evaluated only when nothing from home was found, so dishesAsked
    // isn't called needlessly.
    const dish = fromHome ?? untold(trainee, dishesAsked(asked));
    if (!dish) {
      const content = 'עוד אין לי מתכון שמתאים לזה. בלשונית התזונה אפשר לראות את כל המתכונים.';
      // Joined without a separator, so any text from unfitIn has to bring its own leading space.
      return { content: `${content}${unfitIn(trainee, asked.text)}` };
    }
    // The prefix letter is glued to the first item: eggs and cheese open the sentence with
    // "מביצים".
    const opening = fromHome ? `מ${AND.format(items)} אפשר להכין ` : '';
    // A dish from dishesAsked leaves fromHome undefined, and one with everything at hand has a
    // length of 0. Both give no note.
    const missing = fromHome?.missing.length ? ` חסר: ${AND.format(fromHome.missing)}.` : '';
    return {
      content: `${opening}**${dish.nameHe}**, ${dish.totalMinutes} דקות ו־${number(dish.nutrition.kcal)} קלוריות.${missing}`,
      attachedRecipe: attachedRecipe(dish, origin),
      presses: fromHome && [`עוד רעיון עם ${AND.format(items)}`],
      why: 'בחרתי לפי מה שסיפרת לי על האוכל שלך, ולפי מה שנשאר להיום.',
    };
  },
};
