/*
 * Lets the trainee set the number and choice of training days, and shows below it how the draft's
 * sets spread over the muscles. The card is controlled: it shows `week.days` and reports changes
 * to `week.choose`, which may refuse them. Nothing here calls `week.commit`, so that is left to
 * whoever renders the step.
 */
import { View } from 'react-native';
import { PROGRAM_IMPORT_MAX_SESSIONS } from '@/contracts/training/limits';
import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { exerciseCount } from '@/domain/program/import/lines';
import { muscleSetCounts, totalSets } from '@/domain/program/import/setCounts';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { WeeklyCommitmentCard } from '@/ui/plan/weeklyCommitmentCard';
import { MuscleBars } from '../list/muscleBars';
import { NoteCard } from '../notes/noteCard';
import type { WeekChoice } from './useWeekChoice';

interface WeekStepProps {
  week: WeekChoice;
  /**
   * Required here, whereas `week.draft` is null while no draft is open, so the caller has to
   * settle that first.
   */
  draft: ProgramImportDraft;
  candidates: readonly ProgramImportCandidate[];
}

/** How many training days the programme has, and which. */
export function WeekStep({ week, draft, candidates }: WeekStepProps) {
  // Days that already hold exercises set the lowest count the card allows. Of five sessions with
  // two filled, the minimum is 2; with none filled it is still 1.
  const built = draft.sessions.filter((session) => exerciseCount(session) > 0).length;
  // Used twice: the total decides whether the muscle card appears at all, and the bars draw the
  // same counts. A draft without sets shows no card.
  const counts = muscleSetCounts(draft.sessions, candidates);
  return (
    <View className="gap-6">
      <StepHeading
        title={t('training:programImport.manual.weekTitle')}
        subtitle={t('training:programImport.manual.weekIntro')}
      />
      <WeeklyCommitmentCard
        testID="program-import-manual-week"
        count={week.days.length}
        minSessions={Math.max(1, built)}
        maxSessions={PROGRAM_IMPORT_MAX_SESSIONS}
        decrementAccessibilityLabel={t('training:programImport.manual.removeDay')}
        incrementAccessibilityLabel={t('training:programImport.manual.addDay')}
        selectedDays={week.days}
        onSelectedDaysChange={week.choose}
      />
      {totalSets(counts) > 0 && (
        <NoteCard
          testID="program-week-muscles"
          title={t('training:programBuilder.week.muscleTitle')}
          note={t('training:programBuilder.week.muscleNote')}
        >
          <MuscleBars counts={counts} />
        </NoteCard>
      )}
    </View>
  );
}
