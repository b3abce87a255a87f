/*
 * Asks a safety question with a single answer and, while that answer is an injury, opens a
 * follow-up right beneath it. The follow-up collects body regions and movements to avoid, and each
 * tap sends a complete new answer to the owner. The advisory reads that same answer, so its
 * wording changes along with the choices. Nothing is stored here; what is selected comes from the
 * props alone.
 */
import { ShieldCheckIcon } from 'phosphor-react-native/src/icons/ShieldCheck';
import { Fragment } from 'react';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import type { TraineeInjuryAnswers, TraineeSafetyFlag } from '@/contracts/intake/kyc';
import {
  INJURY_AVOIDANCES,
  INJURY_REGIONS,
  injuryAnswerParts,
  injuryAnswerSummary,
} from '@/domain/intake/injuryAnswer';
import { toggleIntakeMulti } from '@/domain/intake/intakeAnswers';
import { SAFETY_FLAG_OPTIONS } from '@/domain/intake/intakeOptions';
import { t } from '@/session/i18n/t';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * One object shared by all renders that have no details, so it must never be changed in place. The
 * toggles spread it into a new one instead.
 */
const NO_DETAILS: TraineeInjuryAnswers = { regions: [], avoid: [] };

interface SafetyBoundariesStepProps {
  /**
   * Null leaves every option unselected.
   */
  safety: TraineeSafetyFlag | null;
  onSafetyChange: (safety: TraineeSafetyFlag) => void;
  /**
   * Left undefined, it falls back to the empty details.
   */
  injury?: TraineeInjuryAnswers;
  onInjuryChange: (injury: TraineeInjuryAnswers) => void;
}

/**
 * The follow-up sits in the same fragment as its option, so it opens between that row and the
 * next. Choosing another answer sends only the new flag and removes the follow-up from view; the
 * injury details are not cleared, and show again when the injury is chosen once more. Pressing the
 * selected row sends the same flag again, so an answer can be replaced but not taken back.
 */
export const SafetyBoundariesStep = ({
  safety,
  onSafetyChange,
  injury = NO_DETAILS,
  onInjuryChange,
}: SafetyBoundariesStepProps) => (
  <View className="gap-7">
    <StepHeading
      title={t('onboarding:safetyBoundaries.title')}
      subtitle={t('onboarding:safetyBoundaries.subtitle')}
    />
    <FlowField field="safety" className="gap-3">
      {SAFETY_FLAG_OPTIONS.map(({ key, label }) => (
        <Fragment key={key}>
          <ChoiceTickRow
            testID={`safety-${key}`}
            density="comfortable"
            label={label}
            selected={safety === key}
            onSelectedChange={() => onSafetyChange(key)}
          />
          {key === 'injury' && safety === 'injury' && (
            <AnimatedView entering={FadeIn} className="gap-5 pt-2 pb-4">
              <InjuryFollowUp answer={injury} onChange={onInjuryChange} />
              <SafetyAdvisory injury={injury} />
            </AnimatedView>
          )}
        </Fragment>
      ))}
    </FlowField>
  </View>
);

interface InjuryFollowUpProps {
  answer: TraineeInjuryAnswers;
  /**
   * Expects the whole answer, both lists included, since the owner stores it as one field.
   */
  onChange: (answer: TraineeInjuryAnswers) => void;
}

/**
 * Each toggle changes one list and spreads the other along unchanged. With back and knee chosen, a
 * tap on back leaves the knee, and the movements to avoid stay as they were. Both lists accept
 * several choices, or none.
 */
const InjuryFollowUp = ({ answer, onChange }: InjuryFollowUpProps) => (
  <>
    <View className="gap-2.5">
      <View>
        <FieldLabel>{t('onboarding:injury.regionsTitle')}</FieldLabel>
        <Text className="text-muted-foreground text-sm">{t('onboarding:injury.hint')}</Text>
      </View>
      <View className="flex-row flex-wrap gap-2">
        {INJURY_REGIONS.map(({ key, label }) => (
          <ChoiceChip
            key={key}
            testID={`injury-region-${key}`}
            label={label}
            selected={answer.regions.includes(key)}
            onSelectedChange={() => onChange({ ...answer, regions: toggleIntakeMulti(answer.regions, key) })}
          />
        ))}
      </View>
    </View>
    <View className="gap-2.5">
      <FieldLabel>{t('onboarding:injury.avoidTitle')}</FieldLabel>
      {INJURY_AVOIDANCES.map(({ key, label }) => (
        <ChoiceTickRow
          key={key}
          multiple
          testID={`injury-avoid-${key}`}
          label={label}
          selected={answer.avoid.includes(key)}
          onSelectedChange={() => onChange({ ...answer, avoid: toggleIntakeMulti(answer.avoid, key) })}
        />
      ))}
    </View>
  </>
);

/**
 * With no region and no movement chosen there is nothing to list, so the general message is used.
 * As soon as either list has an entry, the detailed message names the choices, for instance back,
 * knee and no lifting overhead.
 */
const SafetyAdvisory = ({ injury }: { injury: TraineeInjuryAnswers }) => (
  <NoticeBanner
    tone="caution"
    icon={ShieldCheckIcon}
    title={t('onboarding:safetyAdvisory.title')}
    message={
      injuryAnswerParts(injury).length > 0
        ? t('onboarding:safetyAdvisory.detailedMessage', { limits: injuryAnswerSummary(injury) })
        : t('onboarding:safetyAdvisory.message')
    }
  />
);
