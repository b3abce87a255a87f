/*
 * Lets the trainee change their goals and shows the daily targets beside them. The page shows the
 * stored goals until one is toggled, then a local edit, which lasts until it is saved or toggled
 * back. Saving first asks whether to keep or rebuild the plan, and leaving asks first while there
 * is an unsaved edit. The save button lies in a footer over the content, so the page measures that
 * footer to keep room below.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { EMPTY_GOAL_SET, goalSetMembers, type TraineeGoalSet } from '@/contracts/intake/goals';
import { GOAL_OPTIONS } from '@/domain/intake/intakeOptions';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import type { AnswerFact } from '@/domain/profile/answerFacts';
import { useIdentitySave } from '@/domain/profile/useIdentitySave';
import { mayReplaceProgram } from '@/domain/program/askToReplace';
import { shortNumber } from '@/domain/progress/labels';
import { weightLabel } from '@/domain/words/weightLabel';
import { GoalChecklist } from '@/features/intake/goalsStep';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { mayLeaveUnsaved } from '@/session/shell/mayLeaveUnsaved';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { FlowFooter, flowFooterClearance, ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Section } from '@/ui/chrome/section';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { QueryState } from '@/ui/kit/queryState';
import { useFontScale, withReadingText } from '@/ui/kit/text/textScale';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';
import { AnswersFacts } from '../answers/answersFacts';
import { SaveError } from '../saveError';
import { PregnancyCapSection } from './pregnancyCapSection';

const HOME = '/profile';

/**
 * Compares the chosen goals alone, as one joined string, so two sets with the same goals are equal
 * though they are different objects.
 */
const areSame = (one: TraineeGoalSet, other: TraineeGoalSet): boolean =>
  goalSetMembers(one).join() === goalSetMembers(other).join();

/** What the trainee wants, and the daily targets that follow. */
export const GoalsScreen = withReadingText(() => {
  const account = useBootstrap();
  const stored = useKycAnswers(account.isSuccess);
  const answers = stored.data?.answers;
  const { layoutKey } = useTextLayout();
  const { saving, saveGoals, saveError } = useIdentitySave();
  const queryClient = useQueryClient();
  const router = useRouter();
  // Null means that nothing is edited and the page follows the stored goals. An edit hides
  // whatever arrives from elsewhere meanwhile.
  const [edited, setEdited] = useState<TraineeGoalSet | null>(null);
  const known = answers?.b01?.goals ?? EMPTY_GOAL_SET;
  const goals = edited ?? known;
  const isEmpty = goalSetMembers(goals).length === 0;
  // What didn't get through can be tried again, whatever of it has arrived.
  const isChanged = !areSame(goals, known);
  // With fat_loss stored and strength added, there is a change to save. If a save fails after the
  // goals themselves have arrived, the two sets are equal again, and the error alone keeps the
  // button usable. No goals at all can't be saved in either case.
  const canSave = !isEmpty && (isChanged || saveError !== null);

  function toggle(goal: keyof TraineeGoalSet) {
    if (saving) return;
    const next = { ...goals, [goal]: !goals[goal] };
    // Toggling back to the stored set ends the edit: with fat_loss stored, strength on and off
    // again gives null, so leaving asks nothing.
    setEdited(areSame(next, known) ? null : next);
  }

  async function save() {
    // The button is disabled or busy in these cases too; this guards the function itself.
    if (!canSave || saving) return;
    const chosen = await showDialog({
      title: t('app:profile.identity.confirmTitle'),
      body: t('app:profile.identity.confirmBody'),
      buttons: [
        { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
        { id: 'keep', label: t('app:profile.identity.keepPlanCta') },
        { id: 'rebuild', label: t('app:profile.identity.rebuildCta') },
      ],
    });
    // Keeping the plan saves at once, while rebuilding needs a second consent. Cancelling, or
    // refusing that consent, sends nothing and leaves the edit on the page.
    if (chosen === 'keep' || (chosen === 'rebuild' && (await mayReplaceProgram(queryClient)))) {
      const rebuildRequested = chosen === 'rebuild';
      // From then on the page follows what is changed elsewhere.
      saveGoals({ goals, rebuildRequested }, { onSuccess: () => setEdited(null) });
    }
  }

  const leave = async () => {
    if (await mayLeaveUnsaved()) leaveRoute(router, HOME);
  };
  // Undefined where nothing is unsaved, or while a save is running, so going back then asks
  // nothing. The header and the system's back get the same handler, so both ways out ask alike.
  const onBack = isChanged && !saving ? leave : undefined;
  useSystemBack(onBack);

  const safeArea = useStableBottomInset();
  const [overflows, setOverflows] = useState(false);
  const [footHeight, setFootHeight] = useState<number | null>(null);
  // An estimate of the footer's room, used until the footer has reported its height, so the
  // content has space below from the first render.
  const expected = flowFooterClearance(safeArea, useFontScale(), false);
  // The measured height includes the safe area, which is taken off here: a footer of 120 with a
  // safe area of 34 leaves 86.
  const footRoom = footHeight === null ? expected : footHeight - safeArea;
  const targets = account.data?.nutritionTargets;
  // A fact whose value isn't known is left out, not shown empty; with none at all, the section
  // below is dropped.
  const facts: AnswerFact[] = [
    ...(answers?.b04
      ? [
          {
            key: 'targetWeight',
            label: t('app:profile.goals.targetWeightTitle'),
            value: weightLabel(answers.b04.targetWeightKg),
          },
        ]
      : []),
    ...(targets
      ? [
          { key: 'kcal', label: t('app:settings.kcal'), value: shortNumber(targets.kcal) },
          { key: 'protein', label: t('app:settings.proteinG'), value: shortNumber(targets.proteinG) },
        ]
      : []),
  ];
  // The footer appears once there are answers, so nothing can be saved before the stored goals are
  // known. The rise of the scrim is added to the bottom room only where the content overflows, as
  // the scrim is shown only then.
  return (
    <ScreenLayout
      ambient="focused"
      bottomInset={footRoom + (overflows ? ONBOARDING_CTA_SCRIM_RISE : 0)}
      overflowSlack={ONBOARDING_CTA_SCRIM_RISE}
      onOverflowChange={setOverflows}
      header={(scroll) => (
        <BackTitleHeader scroll={scroll} title={t('app:profile.rowGoals')} home={HOME} onBack={onBack} />
      )}
      onRefresh={() => Promise.allSettled([account.refetch(), stored.refetch()])}
      overlay={
        answers && (
          <FlowFooter inset="px-5" showScrim={overflows} onHeightChange={setFootHeight}>
            {saveError && <SaveError>{saveError}</SaveError>}
            {isEmpty && <SaveError>{t('app:profile.goals.noneChosen')}</SaveError>}
            <GlassPillButton
              variant="activity"
              tone="brand"
              testID="goals-save"
              label={t('common:actions.save')}
              busy={saving}
              disabled={!canSave}
              onPress={save}
            />
          </FlowFooter>
        )
      }
    >
      <QueryState
        pending={account.isPending || stored.isPending}
        error={account.isError || stored.isError}
        refetchError={account.isRefetchError || stored.isRefetchError}
        hasData={Boolean(account.data && answers)}
      >
        <View className="gap-6 px-5">
          <Section
            title={t('app:profile.goals.chosenTitle')}
            footer={t('app:profile.goals.chosenFooter')}
            textLayoutKey={layoutKey}
            surface="none"
          >
            <GoalChecklist options={GOAL_OPTIONS} isSelected={(goal) => goals[goal]} onToggle={toggle} />
          </Section>
          {facts.length > 0 && (
            <Section
              title={t('app:profile.rowGoalsTargets')}
              footer={t('app:profile.goals.targetsFooter')}
              textLayoutKey={layoutKey}
              surface="none"
            >
              <AnswersFacts facts={facts} />
            </Section>
          )}
          <PregnancyCapSection textLayoutKey={layoutKey} />
        </View>
      </QueryState>
    </ScreenLayout>
  );
});
