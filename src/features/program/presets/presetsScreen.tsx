/*
 * Lets the trainee choose days, answers, a split and a demand, and sends that choice to the
 * preview page as route parameters. usePresetWishes holds the days and answers, and what it
 * reports as changed feeds usePresetChoice, which returns the fitting splits, the chosen one and
 * its readout. So an edit to the week or the answers can change the list below it, and with it the
 * split that the slider and the readout speak of. Nothing here takes a programme; the button only
 * opens /program-preview.
 */
import { useRouter } from 'expo-router';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { answerFacts } from '@/domain/intake/trainingAnswers';
import { programPresetCopy } from '@/domain/program/presets/presetCopy';
import { PROGRAM_OFFLINE_COPY } from '@/domain/program/programCopy';
import { TrainingAnswersSheet } from '@/features/intake/trainingAnswersSheet';
import { profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { ProgramPage } from '../screen/programPage';
import { programAskParams } from './askParams';
import { DEMAND_MOTION, DemandReadout } from './demandReadout';
import { DemandSlider } from './demandSlider';
import { demandToStep } from './demandWords';
import { ProgramSectionHeading } from './sectionHeading';
import { usePresetChoice } from './usePresetChoice';
import { usePresetWishes } from './usePresetWishes';
import { ProgramWeekCard } from './weekCard';

/** Tries out ready programmes: which split, how hard, on which days. */
export function ProgramPresetsScreen() {
  const router = useRouter();
  // Goes both into the short facts on the week card and into the answers sheet, so the two speak
  // to the trainee in the same form.
  const address = profileCopyAddress(useBootstrap().data);
  const [editsAnswers, setEditsAnswers] = useState(false);
  // The days and answers are for display and include the stored ones, while changed carries only
  // what differs from them.
  const { changed, weekdays, setWeekdays, answers, setAnswers, isIncomplete } = usePresetWishes();
  // Reads only the count and the answers from changed. Swapping one weekday for another at the
  // same count therefore asks for no new list.
  const choice = usePresetChoice(changed);
  const { splits, split, demand, readout } = choice;
  // A null split covers both a list that hasn't come and one with nothing that fits. Incomplete
  // answers have to hold the button separately, because changed.answers is null for them, and the
  // preview would then be asked for as if no answer had been touched.
  const canPreview = split !== null && !isIncomplete;

  // Route parameters are text, so the demand goes as a string, and the preview page matches it
  // against the known demands. Only changes to the week and answers are added: with a demand of 1
  // and the stored days, just split and demand are sent; with Friday added to three days, days
  // becomes 4 and the weekdays go along.
  const preview = () =>
    split &&
    router.push({
      pathname: '/program-preview',
      params: {
        split,
        demand: String(demand),
        ...programAskParams(changed.count, changed.answers, changed.weekdays),
      },
    });
  // The list has separate states to keep apart. While splits is null the page says it is checking,
  // an empty array says that nothing fits, and a failure shows only the banner with its retry. The
  // slider needs a split, and the standing note also needs a demand above 0. The sheet is mounted
  // only once there are answers to edit.
  return (
    <>
      <ProgramPage
        title={t('training:programPresets.title')}
        subtitle={t('training:programPresets.subtitle')}
        footer={
          <GlassPillButton
            variant="activity"
            tone="brand"
            testID="program-presets-preview"
            label={t('training:programPresets.preview')}
            disabled={!canPreview}
            onPress={preview}
          />
        }
      >
        {choice.failed && (
          <NoticeBanner
            icon={InfoIcon}
            title={PROGRAM_OFFLINE_COPY.title}
            message={PROGRAM_OFFLINE_COPY.detail}
            action={<GlassPillButton label={t('common:actions.retry')} onPress={() => choice.retry()} />}
          />
        )}
        {weekdays && (
          <Part title={t('training:programPresets.week')}>
            <ProgramWeekCard
              weekdays={weekdays}
              onWeekdaysChange={setWeekdays}
              facts={answers && answerFacts(answers, address)}
              onOpenAnswers={() => setEditsAnswers(true)}
            />
            {isIncomplete && (
              <Text role="alert" className="px-1 text-destructive text-sm">
                {t('training:programPresets.answersIncomplete')}
              </Text>
            )}
          </Part>
        )}
        <Part
          title={
            splits?.length
              ? t('training:programPresets.fitting', { count: splits.length, amount: splits.length })
              : t('training:programPresets.structure')
          }
        >
          {splits?.map((one) => {
            // Tapping a row calls pick whatever the new selected value is, so tapping the chosen
            // row keeps it chosen.
            const { label, note } = programPresetCopy(one);
            return (
              <ChoiceTickRow
                key={one}
                testID={`program-preset-${one}`}
                label={label}
                supportingCopy={note}
                selected={one === split}
                onSelectedChange={() => choice.pick(one)}
              />
            );
          })}
          {!splits?.length && !choice.failed && (
            <Text aria-live="polite" className="px-1 text-muted-foreground text-sm">
              {splits ? t('training:programPresets.empty') : t('training:programPresets.checking')}
            </Text>
          )}
        </Part>
        {split && (
          <Part title={t('training:programPresets.effort')}>
            <DemandSlider
              demand={demand}
              onChange={choice.setDemand}
              label={t('training:programPresets.effort')}
            />
          </Part>
        )}
        {split && readout && <DemandReadout {...readout} step={demandToStep(demand)} />}
        {split && demand > 0 && <StandingNote />}
      </ProgramPage>
      {answers && (
        <TrainingAnswersSheet
          open={editsAnswers}
          onClose={() => setEditsAnswers(false)}
          draft={answers}
          onChange={setAnswers}
          address={address}
        />
      )}
    </>
  );
}

/**
 * Gives each question of the page the same heading and spacing.
 */
const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <View className="gap-3">
    <ProgramSectionHeading title={title} />
    {children}
  </View>
);

/** Holds for every hard programme. */
function StandingNote() {
  // With reduced motion an empty object is spread, so the note appears without the motion props.
  const still = useReducedMotionPref();
  return (
    <AnimatedView {...(still ? {} : DEMAND_MOTION)}>
      <Text className="px-1 text-muted-foreground text-xs">
        {t('training:programPresets.standingBefore')}
        <Text className="font-sans-bold text-xs">{t('training:programPresets.standingBold')}</Text>
      </Text>
    </AnimatedView>
  );
}
