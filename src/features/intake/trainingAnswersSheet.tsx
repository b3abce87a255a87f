/*
 * Puts the training questions into a sheet and sends every edit up at once, so there is no draft
 * of its own to save or throw away. useTrainingFields turns the draft into props for two children:
 * the questions, and a second sheet for a custom session length. The finish button therefore just
 * closes. A warning stays under the questions for as long as completeAnswers rejects the draft.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { completeAnswers, type TrainingAnswersDraft } from '@/domain/intake/trainingAnswers';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { CustomDurationSheet } from './customDurationSheet';
import { TrainingBackgroundStep } from './trainingBackgroundStep';
import { useTrainingFields } from './useTrainingFields';

interface TrainingAnswersSheetProps {
  open: boolean;
  onClose: () => void;
  draft: TrainingAnswersDraft;
  onChange: (draft: TrainingAnswersDraft) => void;
  address: CopyAddress;
  /** In place of the button that closes the sheet. */
  footer?: ReactNode;
  /** What becomes of the answers. */
  note?: string;
  /**
   * While true, the sheet can neither be dismissed nor closed by its own control.
   */
  closeDisabled?: boolean;
}

/** Changes the answers that a programme is built from: time, equipment and experience. */
export function TrainingAnswersSheet({
  open,
  onClose,
  draft,
  onChange,
  address,
  footer,
  note = t('training:programPresets.answersNote'),
  closeDisabled = false,
}: TrainingAnswersSheetProps) {
  // The questions report only the fields that changed, and the parent expects a whole draft, so
  // the changes are laid over the current one: with a sessionLength of '45', a change to '60'
  // replaces that field and leaves the equipment and the rest alone.
  const { questions, lengthSheet } = useTrainingFields(draft, (changes) =>
    onChange({ ...draft, ...changes }),
  );
  // The custom length sheet is a sibling and not a child of the first sheet. Its open state comes
  // from the hook, so the questions stay open beneath it and are there again once a length is
  // confirmed.
  return (
    <>
      <Sheet
        open={open}
        onClose={onClose}
        title={t('training:programPresets.answers')}
        initialSize="large"
        dismissible={!closeDisabled}
        closeDisabled={closeDisabled}
        footer={
          footer ?? (
            <GlassPillButton
              variant="activity"
              tone="brand"
              testID="training-answers-done"
              label={t('common:actions.finish')}
              onPress={onClose}
            />
          )
        }
      >
        <SheetScrollView>
          <View className="gap-4 pb-4">
            <TrainingBackgroundStep {...questions} showHeading={false} address={address} />
            {!completeAnswers(draft) && (
              <Text role="alert" className="text-destructive text-sm">
                {t('training:programPresets.answersIncomplete')}
              </Text>
            )}
            <Text className="text-muted-foreground text-sm">{note}</Text>
          </View>
        </SheetScrollView>
      </Sheet>
      <CustomDurationSheet {...lengthSheet} />
    </>
  );
}
