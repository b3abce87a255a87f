import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportFix, ProgramImportRemarks } from '@/contracts/training/programImport';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { PlanEditDiff } from '@/domain/program/import/planDiff';
import { volumeBoard } from '@/domain/program/import/volumeBoard';
import { t } from '@/session/i18n/t';
import { Segmented } from '@/ui/kit/segmented';
import type { ReviewTab } from '../builderAction';
import { PlanDiffCard } from '../notes/planDiffCard';
import { InsightsTab } from './insightsTab';
import { RemarksCards } from './remarksCards';
import { WeekTab } from './weekTab';

interface ReviewStepProps {
  view: ProgramImportView;
  /** Of an edit of the present programme. */
  diff: PlanEditDiff | null;
  /** Absent until the service has told them. */
  remarks: ProgramImportRemarks | undefined;
  weekdays: readonly TraineeWeekday[];
  tab: ReviewTab;
  onTabChange: (tab: ReviewTab) => void;
  onWrite: (fixes: readonly ProgramImportFix[]) => void;
}

/** The whole week before it becomes the trainee's: what it holds, and how it is balanced. */
export function ReviewStep({ view, diff, remarks, weekdays, tab, onTabChange, onWrite }: ReviewStepProps) {
  const { draft, candidates, band } = view;
  const board = band && volumeBoard(draft, candidates, band);
  return (
    <View className="gap-6 pt-4">
      {/* Above the balance it would leave nothing of that in view on a small phone. */}
      {diff && tab === 'week' && <PlanDiffCard diff={diff} weekdays={weekdays} />}
      <Segmented
        options={[
          { key: 'week', label: t('training:programBuilder.reviewTabs.week') },
          {
            key: 'insights',
            label: t('training:programBuilder.reviewTabs.insights'),
            count: board?.offRange.length || undefined,
          },
        ]}
        value={tab}
        onSelect={onTabChange}
      />
      {tab === 'week' ? (
        <>
          <WeekTab view={view} weekdays={weekdays} />
          <RemarksCards view={view} remarks={remarks} />
        </>
      ) : (
        <InsightsTab view={view} weekdays={weekdays} board={board} onWrite={onWrite} />
      )}
    </View>
  );
}
