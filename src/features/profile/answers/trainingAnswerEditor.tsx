/*
 * Two sheets for changing the training answers: one for time, equipment and experience, one for
 * the days of the week. Each keeps a draft of its own, begun from the stored answer, and hands it
 * to the shared saveAndClose, which closes the sheet only after the save has gone through. While a
 * save runs, neither sheet can be closed by its close control. Both use the same footer for the
 * error and the save button.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { completeAnswers, type TrainingAnswersDraft } from '@/domain/intake/trainingAnswers';
import { useTrainingAnswerSave } from '@/domain/profile/useTrainingAnswerSave';
import { TrainingAnswersSheet } from '@/features/intake/trainingAnswersSheet';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { WeeklyCommitmentCard } from '@/ui/plan/weeklyCommitmentCard';
import { SaveError } from '../saveError';

type Save = ReturnType<typeof useTrainingAnswerSave>;

/**
 * The step picks the type of the stored answer, and NonNullable leaves it to the caller to mount
 * an editor only where that answer exists.
 */
interface EditorProps<Step extends 't01' | 't02'> {
  stored: NonNullable<TraineeKycAnswers[Step]>;
  onClose: () => void;
}

/** Closes once everything that the answer changes has followed; a refused one stays open as it is. */
async function saveAndClose(save: Save, answer: Parameters<Save['mutateAsync']>[0], onClose: () => void) {
  // A second press during a running save sends nothing, so one draft isn't saved twice.
  if (save.isPending) return;
  try {
    // Rejects when the save fails, which skips the closing below and keeps the sheet and its
    // draft.
    await save.mutateAsync(answer);
    onClose();
  } catch (error) {
    // The result isn't needed here: the footer shows the error from the state of the save itself.
    heedFailure('profile', `save ${answer.step}`, error);
  }
}

/** Time, equipment and experience. */
export function TrainingBackgroundEditor({
  stored,
  address,
  onClose,
}: EditorProps<'t01'> & { address: CopyAddress }) {
  // State without a setter holds the answer as it was when the sheet opened, even if a newer one
  // is passed in later. It is sent along with the save as the base of the changes: if only
  // equipment was changed here while another phone set the session length to 75, both changes can
  // stay.
  const [before] = useState(stored);
  const [draft, setDraft] = useState<TrainingAnswersDraft>(before);
  const save = useTrainingAnswerSave();
  // Falsy while the draft lacks something, which disables the button; the press checks it again,
  // so an incomplete draft isn't sent.
  const answers = completeAnswers(draft);
  // Changes are ignored while a save is pending, so the sheet goes on showing what was sent.
  return (
    <TrainingAnswersSheet
      open
      onClose={onClose}
      address={address}
      draft={draft}
      onChange={(changed) => !save.isPending && setDraft(changed)}
      closeDisabled={save.isPending}
      note={t('app:profile.trainingEdit.consequence')}
      footer={
        <SaveFooter
          save={save}
          disabled={!answers}
          onPress={() => answers && saveAndClose(save, { step: 't01', answers, before }, onClose)}
        />
      }
    />
  );
}

/** How often a week, and on which days. */
export function TrainingDaysEditor({ stored, onClose }: EditorProps<'t02'>) {
  // Begun from the stored answer and not reset when that changes. Unlike the background editor,
  // this one sends its whole draft without the earlier answer.
  const [draft, setDraft] = useState(stored);
  const save = useTrainingAnswerSave();
  // A week of 0 sessions can't be saved. The count and the days each build on the latest draft, so
  // if the card reports both for one press, the second change doesn't undo the first.
  return (
    <Sheet
      open
      onClose={onClose}
      title={t('app:profile.factDays')}
      dismissible={!save.isPending}
      closeDisabled={save.isPending}
      footer={
        <SaveFooter
          save={save}
          disabled={draft.sessionsPerWeek === 0}
          onPress={() => saveAndClose(save, { step: 't02', answers: draft }, onClose)}
        />
      }
    >
      <SheetScrollView>
        <View className="gap-4">
          <WeeklyCommitmentCard
            testID="training-answer-days"
            count={draft.sessionsPerWeek}
            onCountChange={(sessionsPerWeek) => setDraft((known) => ({ ...known, sessionsPerWeek }))}
            selectedDays={draft.preferredDays}
            onSelectedDaysChange={(preferredDays) => setDraft((known) => ({ ...known, preferredDays }))}
            decrementAccessibilityLabel={t('onboarding:weeklyCommitment.decrement')}
            incrementAccessibilityLabel={t('onboarding:weeklyCommitment.increment')}
          />
          <Text className="text-muted-foreground text-sm">{t('app:profile.trainingEdit.consequence')}</Text>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

interface SaveFooterProps {
  save: Save;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The error stands above the button and leaves it usable, so the same draft can be sent again.
 */
const SaveFooter = ({ save, disabled, onPress }: SaveFooterProps): ReactNode => (
  <View className="gap-3">
    {save.isError && <SaveError>{t('app:profile.identity.saveFailed')}</SaveError>}
    <GlassPillButton
      variant="activity"
      tone="brand"
      testID="training-answer-save"
      label={t('common:actions.save')}
      busy={save.isPending}
      disabled={disabled}
      onPress={onPress}
    />
  </View>
);
