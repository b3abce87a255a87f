/*
 * Shows the told answers as a list of facts, for one topic or for all, once both the account and
 * the answers have loaded. On the training topic a press on a fact goes through edit, which opens
 * one of two editor sheets or leads to the page for missing details. That topic also shows what a
 * plan that no longer fits calls for, and a way to the program presets. The banner for answering
 * anew stands below on every topic.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { type AnswersTopic, profileFacts, profileFactsForTopic } from '@/domain/profile/answerFacts';
import { useToldAnswers } from '@/domain/profile/useToldAnswers';
import { useStalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import { StalePlanBanner } from '@/features/program/offers/stalePlanBanner';
import { TrainingSafetyNotices } from '@/features/program/safety/trainingSafetyNotices';
import { deviceToday } from '@/session/days/dates';
import { profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/press/button';
import { QueryState } from '@/ui/kit/queryState';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { AnswersFacts } from './answersFacts';
import { RetakeBanner } from './retakeBanner';
import { TrainingBackgroundEditor, TrainingDaysEditor } from './trainingAnswerEditor';

/**
 * Without a topic the last line gives the general title, as it does for a topic that has no case
 * of its own.
 */
const titleOf = (topic?: AnswersTopic): string => {
  if (topic === 'personal') return t('app:profile.rowPersonal');
  if (topic === 'nutrition') return t('app:profile.rowNutrition');
  return t(topic === 'training' ? 'app:profile.rowTraining' : 'app:profile.answersRow');
};

interface AnswersScreenProps {
  /** All of them, where none is given. */
  topic?: AnswersTopic;
}

/** What the trainee has told. The answers about training are changed here, all others by answering anew. */
export const AnswersScreen = withReadingText(({ topic }: AnswersScreenProps) => {
  const router = useRouter();
  const account = useBootstrap();
  const stored = useKycAnswers(account.isSuccess);
  const answers = stored.data?.answers;
  const address = profileCopyAddress(account.data);
  // The step whose sheet is open, or null for none. The sheets are mounted only while this is set,
  // so a reopened one starts from the answers as they are stored by then.
  const [editing, setEditing] = useState<'t01' | 't02' | null>(null);

  const isTraining = topic === 'training';
  // The empty object stands in until the account is there; kycAnsweredAt is then undefined and the
  // banner gets null for its date.
  const { kycAnsweredAt, timezone } = account.data ?? {};
  const told = useToldAnswers(answers);
  const facts = topic ? profileFactsForTopic(topic, told, address) : profileFacts(told, address);
  const close = () => setEditing(null);
  const offer = useStalePlanOffer({ enabled: isTraining });
  // An offer that isn't in the shown state may still carry a parked one, and this page shows that
  // too. On other topics it stays undefined, so neither the notices nor the plan banner appear.
  const stalePlan = isTraining ? (offer.kind === 'shown' ? offer : offer.parked) : undefined;

  // The key 'days' belongs to t02 and any other key to t01, so 'equipment' opens the background
  // editor. An editor needs a stored answer to start from; where the step has none, the trainee is
  // sent to the page that asks for it.
  function edit(key: string) {
    const step = key === 'days' ? 't02' : 't01';
    if (answers?.[step]) setEditing(step);
    else router.push('/missing-details');
  }

  // An injury conflict shows the safety notices in place of the plan banner, never both. The
  // refresh uses allSettled, so one failed query neither rejects it nor cuts short the wait for
  // the other. The sheets check the stored answer again, as their props don't allow a missing one.
  return (
    <>
      <ScreenLayout
        ambient="focused"
        header={(scroll) => <BackTitleHeader scroll={scroll} title={titleOf(topic)} home="/profile" />}
        onRefresh={() => Promise.allSettled([account.refetch(), stored.refetch()])}
        busy={account.isRefetching || stored.isRefetching}
      >
        <QueryState
          pending={account.isPending || stored.isPending}
          error={account.isError || stored.isError}
          refetchError={account.isRefetchError || stored.isRefetchError}
          hasData={Boolean(account.data && answers)}
        >
          <View className="gap-5 px-5 pb-8">
            <View className="gap-2">
              <AnswersFacts facts={facts} onEdit={isTraining ? edit : undefined} />
              <Text className="px-4 text-muted-foreground text-xs">
                {t(isTraining ? 'app:profile.trainingEdit.consequence' : 'app:profile.answersFooter')}
              </Text>
            </View>
            {stalePlan?.hasInjuryConflict && <TrainingSafetyNotices />}
            {stalePlan && !stalePlan.hasInjuryConflict && (
              <StalePlanBanner offer={stalePlan} placement="sheet" />
            )}
            {isTraining && (
              <Button
                variant={stalePlan ? 'secondary' : 'ink'}
                onPress={() => router.push('/program-presets')}
              >
                {t('app:profile.trainingEdit.program')}
              </Button>
            )}
            <RetakeBanner
              answeredOn={kycAnsweredAt ? deviceToday(timezone, new Date(kycAnsweredAt)) : null}
            />
          </View>
        </QueryState>
      </ScreenLayout>
      {editing === 't01' && answers?.t01 && (
        <TrainingBackgroundEditor stored={answers.t01} address={address} onClose={close} />
      )}
      {editing === 't02' && answers?.t02 && <TrainingDaysEditor stored={answers.t02} onClose={close} />}
    </>
  );
});
