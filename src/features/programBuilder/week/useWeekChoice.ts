import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { daysOf, keepsWhatIsBuilt, weekFixes, weekOf, weekOnDays } from '@/domain/program/import/builderWeek';
import type { OpenImport } from '@/domain/program/import/importFlow';
import { predictFixes } from '@/domain/program/import/predictFix';
import { useProgramImport } from '@/domain/program/import/programImport';
import { useTraining } from '@/domain/program/useTraining';
import { t } from '@/session/i18n/t';

export type WeekChoice = ReturnType<typeof useWeekChoice>;

/** The training days of the open draft. A choice becomes part of the draft when the trainee goes on. */
export function useWeekChoice(open: OpenImport | null) {
  const { actions, place } = useProgramImport();
  const training = useTraining().data;
  const preferredDays = training?.preferredTrainingDays ?? [];

  const sessions = open?.view.draft.sessions ?? [];
  const base = weekOf({ sessions }, place.trainingDays ?? preferredDays);
  const next = place.weekdays ? weekOnDays(base, place.weekdays) : base;
  const days = daysOf(next);
  const fixes = weekFixes({ sessions }, base, next);

  return {
    days,
    /** The draft as it will be with these days. */
    draft: open && predictFixes(open.view.draft, fixes, open.view.candidates),

    choose(chosen: TraineeWeekday[]): void {
      const isPossible = keepsWhatIsBuilt({ sessions }, base, weekOnDays(base, chosen));
      actions.notify(isPossible ? null : t('training:programImport.manual.daysBelowBuilt'));
      if (isPossible) actions.setPlace({ ...place, weekdays: chosen });
    },

    /** Takes the days into the draft; answers how many there are. */
    commit(): number {
      actions.write(fixes);
      // What was decided of a day stays with it, wherever in the week it now stands.
      const kept = days.flatMap((day, index) => {
        const known = place.days[daysOf(base).indexOf(day)];
        return known ? [[index, known] as const] : [];
      });
      const isPreferred =
        days.length === preferredDays.length && days.every((day) => preferredDays.includes(day));
      // Days that were only guessed, because the trainee's own aren't here yet, must not take their place.
      const isChosen = training !== undefined || place.weekdays !== null;
      actions.setPlace({
        ...place,
        weekdays: null,
        days: Object.fromEntries(kept),
        trainingDays: isChosen && !isPreferred && days.length > 0 ? days : undefined,
      });
      return days.length;
    },
  };
}
