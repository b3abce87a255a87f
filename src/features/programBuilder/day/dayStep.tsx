/*
 * Lays out one training day as three steps that open in turn, with the drawer for picking
 * exercises beside them. It keeps no state itself: the open section, the lock and whether the
 * drawer is open all come from `day`, and changes go back through its methods. The muscles chosen
 * in the first step also decide which groups the drawer is given.
 */
import { View } from 'react-native';
import { groupLabels } from '@/domain/program/import/dayNames';
import type { OpenImport } from '@/domain/program/import/importFlow';
import { weekdayLabel } from '@/domain/program/programLabels';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { DayExercises } from './dayExercises';
import { DayNameStep } from './dayNameStep';
import { MuscleGrid } from './muscleGrid';
import type { BuilderDay } from './useBuilderDay';
import { VerticalSteps } from './verticalSteps';

/** A training day: its muscles, its exercises and its name. */
export function DayStep({ day, open }: { day: BuilderDay; open: OpenImport }) {
  const { candidates } = open.view;
  const { lines, muscles, title, weekday } = day;
  // A title that merely repeats the weekday does not count as a name, so the name step is not
  // marked as done for it.
  const isNamed = title !== '' && !(weekday && title === weekdayLabel(weekday));
  // Tells the drawer which candidates the day already holds, and on which line each stands. A line
  // whose exercise is not among the candidates is left out, so five lines with one unknown give
  // four entries.
  const placed = lines.flatMap(({ exerciseKey, lineIndex }) => {
    const candidate = candidates.find(({ nameEn }) => nameEn === exerciseKey);
    // `candidate.index` is the candidate's own number, which need not be its position in the
    // array.
    return candidate ? [{ candidateIndex: candidate.index, lineIndex }] : [];
  });
  // The heading prefers the weekday, then the title, and falls back to a general word if the day
  // has neither.
  return (
    <View className="gap-6">
      <StepHeading
        title={weekday ? weekdayLabel(weekday) : title || t('training:programImport.manual.dayFallback')}
      />
      <View>
        <VerticalSteps
          openId={day.section}
          onOpen={day.openSection}
          changeLabel={t('training:programBuilder.day.change')}
          steps={[
            {
              id: 'muscles',
              title: t('training:programBuilder.day.musclesTitle'),
              summary: groupLabels(muscles).join(' · '),
              hint: t('training:programBuilder.day.musclesHint'),
              done: muscles.length > 0,
              body: (
                <MuscleGrid
                  candidates={candidates}
                  selected={muscles}
                  // Muscles that are taken off take exercises with them.
                  locked={day.isLocked}
                  onToggle={day.toggleMuscles}
                />
              ),
            },
            {
              id: 'exercises',
              title: t('pages:workouts.exercises'),
              summary:
                lines.length > 0
                  ? t('common:selectedCount', { amount: lines.length, count: lines.length })
                  : t('training:programBuilder.day.noExercisesYet'),
              done: lines.length > 0,
              action: {
                label: t('training:programImport.manual.addExercises'),
                // Only sets a flag on `day`. The drawer itself is rendered outside the steps, so
                // it does not depend on which of them is open.
                onPress: () => day.setPicking(true),
              },
              body: <DayExercises day={day} view={open.view} />,
            },
            {
              id: 'name',
              title: t('training:programImport.manual.renameDay'),
              summary: title,
              done: isNamed,
              body: <DayNameStep day={day} />,
            },
          ]}
        />
      </View>
      <ExercisePickDrawer
        open={day.isPicking}
        onClose={() => day.setPicking(false)}
        candidates={candidates}
        groups={new Set(muscles)}
        placed={placed}
        dayMinutes={day.minutes}
        busy={day.isLocked}
        onCommit={day.changeExercises}
      />
    </View>
  );
}
