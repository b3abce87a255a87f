/*
 * Puts together the page of the programme in force. The plan, the training state and the pending
 * offers are read first, then programOffer settles on one offer, and the page gives it its place:
 * a stale plan in the footer, a coach signal or a review above the sessions. An offer that was put
 * away doesn't vanish but moves into the sheet behind the question button. The title, the next
 * session, the days and the reasons all come from one view, so they can't disagree.
 */
import { useRouter } from 'expo-router';
import { MoonStarsIcon } from 'phosphor-react-native/src/icons/MoonStars';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { useState } from 'react';
import { View } from 'react-native';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import { programOffer } from '@/domain/program/offers/programOffer';
import { useStalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import { useWorkoutOffers } from '@/domain/program/offers/useWorkoutOffers';
import { PROGRAM_REST_COPY } from '@/domain/program/programCopy';
import { buildProgramView } from '@/domain/program/view/programView';
import { isSkippedToday } from '@/domain/program/week/restDay';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { StaleNotice } from '@/ui/kit/queryState';
import { Text } from '@/ui/kit/text/text';
import { CoachSignalCard } from '../offers/coachSignalCard';
import { IconPlatter } from '../offers/iconPlatter';
import { ProgramReviewBanner } from '../offers/programReview';
import { StalePlanBanner } from '../offers/stalePlanBanner';
import { TrainingSafetyNotices } from '../safety/trainingSafetyNotices';
import type { ProgramPageModel } from '../state/useProgramPage';
import { ProgramWhySheet } from '../why/programWhySheet';
import { NextSessionCard } from './nextSessionCard';
import { ProgramDayList } from './programDayList';
import { ProgramPage } from './programPage';

/**
 * `training` is the record as it was handed over. The component passes it through useTrainingNow
 * and works with the result from there on.
 */
interface OwnProgramProps {
  program: WorkoutProgram;
  training: Training;
  page: Pick<ProgramPageModel, 'stale' | 'refresh'>;
}

/** The programme that is in force, with the one thing that the coach has to say about it. */
export function OwnProgram({ program, training: told, page }: OwnProgramProps) {
  const router = useRouter();
  // Everything below reads this value and not `told`. Mixing the two could show a rest day next to
  // sessions that were worked out from another state.
  const training = useTrainingNow(told);
  const [asksWhy, setAsksWhy] = useState(false);
  // Bound to this programme's id, the same that TrainingSafetyNotices gets, so that both speak of
  // one plan.
  const stalePlan = useStalePlanOffer({ planId: program.id });
  const { signal: coachSignal } = useWorkoutOffers();
  const proposal = training.reviewProposal ?? null;
  // A single value and not three flags, which keeps two offers from standing on the page at once.
  // When it is 'stale_plan', the banner takes the place of the button that changes the programme.
  const offer = programOffer({ stalePlan, coachSignal, proposal });
  // Set just while the offer is hidden. Its title makes the dot on the question button and is
  // added to that button's label, and the sheet shows the offer itself. A shown offer gives null
  // here, so it isn't announced twice.
  const parked = stalePlan.kind === 'hidden' ? (stalePlan.parked ?? null) : null;
  // Built anew on each render from the programme and the present training. NextSessionCard,
  // ProgramDayList and the sheet each take their part of it.
  const view = buildProgramView(program, training);
  // The sheet stands beside the page and not inside it. It stays mounted while closed, and `open`
  // alone tells it when to show.
  return (
    <>
      <ProgramPage
        title={view.title}
        subtitle={view.subtitle ?? undefined}
        onRefresh={page.refresh}
        headerControl={<WhyButton news={parked?.copy.title} onPress={() => setAsksWhy(true)} />}
        footer={
          offer === 'stale_plan' ? (
            <StalePlanBanner offer={stalePlan} />
          ) : (
            <GlassPillButton
              variant="activity"
              testID="program-change"
              label={t('training:programDoors.change')}
              onPress={() => router.push('/change-program')}
            />
          )
        }
      >
        {page.stale && <StaleNotice flush />}
        <TrainingSafetyNotices planId={program.id} showRebuildOutcome={false} />
        {offer === 'coach_signal' && coachSignal && <CoachSignalCard offer={coachSignal} />}
        {offer === 'review_proposal' && <ProgramReviewBanner proposal={proposal} />}
        {training.todayTraining?.state === 'rest' && !isSkippedToday(training) && <RestBanner />}
        <NextSessionCard {...view} />
        <ProgramDayList sessions={view.sessions} />
        <Text className="px-1 text-muted-foreground text-xs">{t('app:coachingDisclaimer')}</Text>
      </ProgramPage>
      <ProgramWhySheet open={asksWhy} onClose={() => setAsksWhy(false)} why={view.why} parked={parked} />
    </>
  );
}

/** `news`: what waits in the sheet. */
const WhyButton = ({ news, onPress }: { news?: string; onPress: () => void }) => (
  <View>
    <GlassIconButton
      size={GLASS_NAVIGATION_CONTROL_SIZE}
      fallbackIcon={<Icon as={QuestionIcon} preset="navigation" />}
      accessibilityLabel={[t('training:programWhy.openLabel'), news].filter(Boolean).join(', ')}
      onPress={onPress}
    />
    {news && <View className="pointer-events-none absolute end-0.5 top-0.5 size-2.5 rounded-full bg-brand" />}
  </View>
);

/**
 * Shown when today's state is 'rest', but not when isSkippedToday says that the trainee skipped
 * the day. The test is made where it is used, so this part draws without conditions.
 */
const RestBanner = () => (
  <Card variant="warm" className="flex-row items-center gap-3 p-4" testID="program-rest-day">
    <IconPlatter as={MoonStarsIcon} host="warm" />
    <View className="min-w-0 flex-1">
      <Text className="font-sans-bold">{PROGRAM_REST_COPY.title}</Text>
      <Text className="text-muted-foreground text-sm">{PROGRAM_REST_COPY.detail}</Text>
    </View>
  </Card>
);
