import { type Figures, figuresIn } from './setWords';

/** "4 פעמים בשבוע" and "ראשון, שלישי וחמישי" tell when somebody trains. */
export const OF_A_WEEK =
  /ב(?:שבוע|חודש)|להתאמן|שבת|(?:ראשון|שני|שלישי|רביעי|חמישי),? ו?(?:שלישי|רביעי|חמישי|שישי)/;

/** What stands between two sets of a message: "10 על 40, 8 על 45 ואז 6 על 50". */
const NEXT =
  /(?:[,;\n]| ואז| ואחר כך| ואחרי זה|(?= ו?ב?ה?סט (?:ראשון|שני|שלישי|רביעי|אחרון)| ו[-־]?\d+ (?:חזרות )?(?:על|עם|ב)))\s+/;

/** Words around a set that tell nothing of it. */
const AROUND =
  /(?<![א-ת])(?:(?:עם |ב)אותו משקל|ו?(?:הבא|ראשון|שלישי|רביעי|אחרון|אז|אחר כך|אחרי זה|עכשיו)(?![א-ת]))/g;

const read = (text: string, repsBefore: number | undefined) =>
  figuresIn(
    text
      // "עוד אחד עם 32.5" and "עוד סט אחד" are like the set before.
      .replace(/^א?ח[דת](?= (?:עם |ב-?)\d)|^ו?עוד סט (?:אחד|נוסף)$/, `${repsBefore}`)
      // "20 כל יד 10 חזרות", "10 10 ו־8, כולם עם 30"
      .replace(/\d+(?= [בל]?כל יד\D*\d)|(?<=\d\D+)\d+(?= [בל]?כל יד)/, '$& קילו')
      .replace(/(?<=\d\D+עם )\d+(?![\d.]| (?:וחצי|חזר|פעמים|סטים|קילו|ק[״"]?ג))/, '$& קילו')
      .replace(AROUND, ''),
  );

/** The sets of a whole message, as people speak in the middle of a workout: those with one weight together. */
export function setsSpokenOf(text: string, repsBefore?: number): (Figures & { isAll: boolean })[] {
  if (OF_A_WEEK.test(text)) return [];
  const each = text
    .split(NEXT)
    .map((part) => read(part, repsBefore))
    .filter(({ reps }) => reps.length > 0);
  const areWhole = each.length > 1 && each.every(({ loadKg }) => loadKg !== undefined);
  return areWhole ? each : [read(text, repsBefore)];
}

/** Each set by itself. */
export const apart = (sets: readonly Figures[]): Figures[] =>
  sets.flatMap(({ reps, loadKg }) => reps.map((one) => ({ reps: [one], loadKg })));

/** Those that follow each other with one weight together. */
export function grouped(sets: readonly Figures[]): Figures[] {
  const groups: Figures[] = [];
  for (const { reps, loadKg } of sets) {
    const last = groups.at(-1);
    if (last && last.loadKg === loadKg) last.reps.push(...reps);
    else groups.push({ reps: [...reps], loadKg });
  }
  return groups;
}
