import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { toggleIntakeMulti } from '@/domain/intake/intakeAnswers';
import { trainingBackgroundAfterLevel } from '@/domain/intake/intakeOptions';
import { completeAnswers, type TrainingAnswersDraft } from '@/domain/intake/trainingAnswers';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { CustomDurationSheet } from './customDurationSheet';
import { TrainingBackgroundStep } from './trainingBackgroundStep';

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
  const [picksLength, setPicksLength] = useState(false);
  const { equipment, trainingLevel, trainingBackground, sessionLength } = draft;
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
            <TrainingBackgroundStep
              showHeading={false}
              address={address}
              equipment={equipment}
              trainingLevel={trainingLevel}
              trainingBackground={trainingBackground}
              sessionLength={sessionLength}
              onToggleEquipment={(one) =>
                onChange({ ...draft, equipment: toggleIntakeMulti(equipment, one) })
              }
              onTrainingLevelChange={(level) =>
                onChange({
                  ...draft,
                  trainingLevel: level,
                  trainingBackground: trainingBackgroundAfterLevel(level, trainingBackground),
                })
              }
              onTrainingBackgroundChange={(background) =>
                onChange({ ...draft, trainingBackground: background })
              }
              onSessionLengthChange={(minutes) => onChange({ ...draft, sessionLength: minutes })}
              onCustomDuration={() => setPicksLength(true)}
            />
            {!completeAnswers(draft) && (
              <Text role="alert" className="text-destructive text-sm">
                {t('training:programPresets.answersIncomplete')}
              </Text>
            )}
            <Text className="text-muted-foreground text-sm">{note}</Text>
          </View>
        </SheetScrollView>
      </Sheet>
      <CustomDurationSheet
        open={picksLength}
        initialMinutes={Number(sessionLength)}
        onClose={() => setPicksLength(false)}
        onConfirm={(minutes) => {
          onChange({ ...draft, sessionLength: String(minutes) });
          setPicksLength(false);
        }}
      />
    </>
  );
}
