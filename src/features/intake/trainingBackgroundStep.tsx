/*
 * Lays out four questions on training: level, background, equipment and session length. It keeps
 * no state: each value comes in as a prop, and each tap calls the parent, which must pass the new
 * value back before the screen changes. The answers touch in two places, as the level picks the
 * hint under it and shapes the options offered for the background. A session length outside the
 * usual options is shown on the button below them, and that button asks the parent to open the
 * picker.
 */
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import type { TraineeEquipment } from '@/contracts/intake/kyc';
import type { TraineeTrainingBackground, TraineeTrainingLevel } from '@/contracts/intake/limits';
import {
  EQUIPMENT_OPTIONS,
  SESSION_LENGTH_OPTIONS,
  TRAINING_LEVEL_HINTS,
  trainingBackgroundOptions,
  trainingLevelOptions,
} from '@/domain/intake/intakeOptions';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassSegmented } from '@/ui/kit/segmented';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { FadeSwapText } from './fadeSwapText';

/**
 * Gives each length a spoken label with the minutes in a phrase, since the visible label is too
 * short to make sense when read aloud. The list is built once, when the module loads, so it keeps
 * the wording that t gives at that moment.
 */
const LENGTHS = SESSION_LENGTH_OPTIONS.map((option) => ({
  ...option,
  accessibilityLabel: t('onboarding:trainingBackground.customDurationSelected', { minutes: option.label }),
}));

interface TrainingBackgroundStepProps {
  /**
   * Handed to the level and background options, whose wording may depend on how the trainee is
   * addressed. Null when no form of address is given.
   */
  address?: CopyAddress | null;
  equipment: readonly TraineeEquipment[];
  /**
   * Null means unanswered, here and for the background and the length. The segmented controls get
   * an empty string in its place, so no option is marked.
   */
  trainingLevel: TraineeTrainingLevel | null;
  trainingBackground: TraineeTrainingBackground | null;
  /** In minutes. */
  sessionLength: string | null;
  /**
   * Gets the one item that was tapped, not the new list. The parent decides whether that adds or
   * removes it.
   */
  onToggleEquipment: (equipment: TraineeEquipment) => void;
  onTrainingLevelChange: (level: TraineeTrainingLevel) => void;
  onTrainingBackgroundChange: (background: TraineeTrainingBackground) => void;
  onSessionLengthChange: (minutes: string) => void;
  /**
   * Carries no value, as it only asks for the picker. The length chosen there comes back through
   * sessionLength.
   */
  onCustomDuration: () => void;
  /**
   * Set to false where the surroundings already have a title, as the answers sheet does.
   */
  showHeading?: boolean;
}

export function TrainingBackgroundStep({
  address = null,
  equipment,
  trainingLevel,
  trainingBackground,
  sessionLength,
  onToggleEquipment,
  onTrainingLevelChange,
  onTrainingBackgroundChange,
  onSessionLengthChange,
  onCustomDuration,
  showHeading = true,
}: TrainingBackgroundStepProps) {
  // Keys are compared as strings, so a length counts as usual only when it is written exactly like
  // an option's key. Suppose the options were '45' and '60': '50' would be custom, '60' would not,
  // and null never is, because nothing has been chosen yet. A custom length matches no segment, so
  // the button takes over: it drops the plus, turns to the brand colour and names the minutes.
  const isCustomLength =
    sessionLength !== null && !SESSION_LENGTH_OPTIONS.some(({ key }) => key === sessionLength);
  // The FlowField names 'level', 'background', 'equipment' and 'duration' identify the questions
  // to the flow around them. They differ from the prop names, so renaming a prop doesn't call for
  // renaming a field.
  return (
    <View className="gap-7">
      {showHeading && (
        <StepHeading
          title={t('onboarding:trainingBackground.title')}
          subtitle={t('onboarding:trainingBackground.subtitle')}
        />
      )}
      <FlowField field="level" className="gap-2">
        <QuestionLabel
          label={t('onboarding:trainingBackground.levelLabel')}
          explanation={t('onboarding:trainingBackground.levelExplanation')}
        />
        <GlassSegmented
          analyticsId="training-level"
          options={trainingLevelOptions(address)}
          value={trainingLevel ?? ''}
          onSelect={onTrainingLevelChange}
        />
        <FadeSwapText
          text={trainingLevel && TRAINING_LEVEL_HINTS[trainingLevel]}
          className="text-muted-foreground text-sm"
        />
      </FlowField>
      <FlowField field="background" className="gap-2">
        <QuestionLabel
          label={t('onboarding:trainingBackground.backgroundLabel')}
          explanation={t('onboarding:trainingBackground.backgroundExplanation')}
        />
        <GlassSegmented
          analyticsId="training-background"
          options={trainingBackgroundOptions(trainingLevel, address)}
          value={trainingBackground ?? ''}
          onSelect={onTrainingBackgroundChange}
        />
      </FlowField>
      <FlowField field="equipment" className="gap-2">
        <FieldLabel>{t('onboarding:trainingBackground.equipmentLabel')}</FieldLabel>
        <View className="flex-row flex-wrap gap-2">
          {EQUIPMENT_OPTIONS.map(({ key, label }) => (
            <ChoiceChip
              key={key}
              testID={`equipment-${key}`}
              analyticsId="equipment"
              label={label}
              selected={equipment.includes(key)}
              onSelectedChange={() => onToggleEquipment(key)}
            />
          ))}
        </View>
      </FlowField>
      <FlowField field="duration" className="gap-2">
        <FieldLabel>{t('onboarding:trainingBackground.sessionLengthLabel')}</FieldLabel>
        <GlassSegmented
          analyticsId="session-length"
          options={LENGTHS}
          value={sessionLength ?? ''}
          onSelect={onSessionLengthChange}
        />
        <Button
          variant="ghost"
          size="compact"
          testID="custom-duration-open"
          accessibilityLabel={t('onboarding:trainingBackground.customDuration')}
          icon={isCustomLength ? undefined : <Icon as={PlusIcon} preset="compact" weight="bold" />}
          className={isCustomLength ? 'bg-brand/10' : 'bg-muted'}
          textClassName={isCustomLength ? 'text-brand' : 'text-foreground'}
          onPress={onCustomDuration}
        >
          {isCustomLength
            ? t('onboarding:trainingBackground.customDurationSelected', { minutes: sessionLength })
            : t('onboarding:trainingBackground.customDuration')}
        </Button>
      </FlowField>
    </View>
  );
}

/**
 * For the questions whose label needs a sentence of explanation. Equipment and session length use
 * a plain FieldLabel instead.
 */
const QuestionLabel = ({ label, explanation }: { label: string; explanation: string }) => (
  <View>
    <FieldLabel>{label}</FieldLabel>
    <Text className="text-muted-foreground text-sm">{explanation}</Text>
  </View>
);
