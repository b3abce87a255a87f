import { useState } from 'react';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import { builderLines } from '@/domain/program/import/builderLines';
import { type DayPlace, type DaySection, NEW_DAY } from '@/domain/program/import/builderPlace';
import {
  dayMuscles,
  linesWithoutMuscle,
  sessionMuscles,
  withMuscles,
  withoutMuscles,
} from '@/domain/program/import/dayMuscles';
import { dayFocusName, isUpperBodyDay } from '@/domain/program/import/dayNames';
import type { OpenImport } from '@/domain/program/import/importFlow';
import { useProgramImport } from '@/domain/program/import/programImport';
import { generatedDayTitle } from '@/domain/program/programLabels';
import { useTraining } from '@/domain/program/useTraining';
import { sessionWeekdays } from '@/domain/program/week/sessionWeekdays';

const NO_VIEW = { draft: { sessions: [] }, candidates: [] } satisfies { draft: object; candidates: never[] };

/** "יום שלישי", whichever weekday that was, or "יום 2". */
const isGenerated = (title: string, dayIndex: number): boolean =>
  [...WEEKDAYS, null].some((weekday) => title === generatedDayTitle(weekday, String(dayIndex + 1)));

export type BuilderDay = ReturnType<typeof useBuilderDay>;

/** One day of the open draft, and what can be done with it. */
export function useBuilderDay(open: OpenImport | null, dayIndex: number) {
  const { actions, place, writes } = useProgramImport();
  const preferredDays = useTraining().data?.preferredTrainingDays ?? [];
  const trainingDays = place.trainingDays ?? preferredDays;
  const [isPicking, setPicking] = useState(false);

  const { draft, candidates } = open?.view ?? NO_VIEW;
  const session = draft.sessions[dayIndex];
  const lines = builderLines(draft, candidates, dayIndex);
  const day = place.days[dayIndex] ?? NEW_DAY;
  const trained = sessionMuscles(draft, candidates, dayIndex);
  const muscles = dayMuscles(day, trained);
  const weekday = sessionWeekdays(draft.sessions.length, trainingDays)[dayIndex] ?? null;

  const weekHasUpperDay = draft.sessions.some(
    (_, other) => other !== dayIndex && isUpperBodyDay(sessionMuscles(draft, candidates, other)),
  );
  const title = session?.rawTitle.trim() ?? '';
  const proposedName = session?.proposedTitle?.trim() || dayFocusName(muscles, weekHasUpperDay);
  /** The trainee hasn't named the day, so it goes by what it trains. */
  const followsMuscles =
    title !== day.ownName && (['', day.givenName].includes(title) || isGenerated(title, dayIndex));

  const change = (next: Partial<DayPlace>) => {
    const { place: now } = actions.state.get();
    const known = now.days[dayIndex] ?? NEW_DAY;
    actions.setPlace({ ...now, days: { ...now.days, [dayIndex]: { ...known, ...next } } });
  };

  /** Gives the day the name of what it trains by now. */
  function nameByMuscles(): ProgramImportFix[] {
    if (!followsMuscles || !proposedName || proposedName === title) return [];
    change({ givenName: proposedName });
    return [{ kind: 'renameSession', sessionIndex: dayIndex, rawTitle: proposedName }];
  }

  return {
    dayIndex,
    lines,
    muscles,
    weekday,
    title,
    minutes: session?.estimatedMinutes ?? null,
    proposedName,
    followsMuscles,
    section: day.section,
    /** The places of lines are being worked out. */
    isLocked: writes.isUnforeseen,
    isPicking,
    setPicking,

    /** Opens a section. Exercises whose muscles were all taken off go; a day without any begins to pick. */
    openSection(section: DaySection): void {
      const gone = section === 'exercises' ? linesWithoutMuscle(lines, candidates, day) : [];
      actions.write([
        ...gone.map((lineIndex) => ({ kind: 'removeLine' as const, sessionIndex: dayIndex, lineIndex })),
        ...nameByMuscles(),
      ]);
      change({ section });
      if (section === 'exercises' && gone.length === lines.length) setPicking(true);
    },

    /** The trainee turns to another page. */
    leave: () => actions.write(nameByMuscles()),

    toggleMuscles(members: readonly MuscleGroup[]): void {
      const isOn = members.some((member) => muscles.includes(member));
      change(isOn ? withoutMuscles(day, members) : withMuscles(day, members));
    },

    rename(name: string): void {
      const rawTitle = name.trim();
      if (!rawTitle) return;
      change({ ownName: rawTitle });
      if (rawTitle !== title) actions.write([{ kind: 'renameSession', sessionIndex: dayIndex, rawTitle }]);
    },

    /** Takes lines out, the last ones first, and then adds exercises. */
    changeExercises({ add, remove }: { add: readonly number[]; remove: readonly number[] }): void {
      const added = candidates.filter(({ index }) => add.includes(index));
      // Whoever picks an exercise wants its muscles too.
      change(withMuscles(day, [...new Set(added.flatMap((one) => one.muscles))]));
      actions.write([
        ...remove.map((lineIndex) => ({ kind: 'removeLine' as const, sessionIndex: dayIndex, lineIndex })),
        ...add.map((candidateIndex) => ({
          kind: 'addLine' as const,
          sessionIndex: dayIndex,
          candidateIndex,
        })),
      ]);
    },
  };
}
