/*
 * Chooses between three pages for the session named in the route. A state notice stands in when
 * the programme can't be drawn or its data isn't there, a message with a way back when the context
 * has no plan session, and otherwise the session itself is shown. The last two share the notices,
 * the logged workouts and the foot, which are put together before the choice.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import type { Training } from '@/contracts/training/records';
import { rendersProgram } from '@/domain/program/gate/pageState';
import { type SessionScreenContext, useSessionContext } from '@/domain/workout/flow/useSessionContext';
import { ProgramStateNotice } from '@/features/program/state/programStateNotice';
import { useProgramPage } from '@/features/program/state/useProgramPage';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { StateMessage } from '@/ui/kit/stateMessage';
import { dayActionOf } from './dayAction';
import { DayFoot } from './dayFoot';
import { DayFrame } from './dayFrame';
import { DayNotices } from './dayNotices';
import { LoggedToday } from './loggedToday';
import { SessionDay } from './sessionDay';

/** A session of the programme: what it holds, what can be changed, and the way into it. */
export function WorkoutDayScreen() {
  const params = useLocalSearchParams<{ session?: string; superseded?: string; left?: string }>();
  const router = useRouter();
  const page = useProgramPage();
  const context = useSessionContext(params.session);
  // The parameter only gives the first value. Dismissing the note clears the state and leaves the
  // route as it is, so a later render doesn't bring the note back.
  const [left, setLeft] = useState(params.left ?? null);

  const { state, training, bootstrap } = page;
  // All hooks stand above this return, as React needs them in the same order on each render. The
  // check also assures the code below of a program and a bootstrap, which it reads without asking
  // again.
  if (!rendersProgram(state) || !training?.program || !bootstrap) {
    return (
      <DayFrame context={context}>
        <ProgramStateNotice
          state={state}
          surface="workout"
          onRetry={page.refresh}
          onAnswerMissing={() => router.push('/missing-details')}
        />
      </DayFrame>
    );
  }
  // Word of a superseded plan can come from the route, where only the value 1 counts, or from the
  // flow while this screen is open.
  const notices = (
    <DayNotices
      timeZone={bootstrap.timezone}
      sessions={training.program.sessions}
      sessionIndex={context.sessionIndex}
      stale={page.stale}
      superseded={params.superseded === '1' || context.flow.planSuperseded}
      left={left}
      onDismissLeft={() => setLeft(null)}
    />
  );
  // SessionDay gets the foot as a prop, since it replaces it while exercises are arranged. The
  // page without a session docks it directly.
  const parts = {
    context,
    training,
    onRefresh: page.refresh,
    notices,
    logged: <LoggedToday training={training} live={context.live} timeZone={bootstrap.timezone} />,
    foot: <Foot context={context} training={training} />,
  };
  return context.planSession ? (
    <SessionDay {...parts} program={training.program} session={context.planSession} />
  ) : (
    <DayFrame context={context} dock={parts.foot} onRefresh={page.refresh}>
      {notices}
      <StateMessage
        tone="wait"
        title={t('training:workoutDay.goneTitle')}
        body={t('training:workoutDay.goneBody')}
        actions={
          <Button variant="ink" onPress={() => router.dismissTo('/training')}>
            {t('training:workoutDay.toTraining')}
          </Button>
        }
      />
      {parts.logged}
    </DayFrame>
  );
}

function Foot({ context, training }: { context: SessionScreenContext; training: Training }) {
  const { live, pending, sessionIndex } = context;
  // The screen draws this only with a program, but the type allows for none, which then gives an
  // empty list.
  const sessions = training.program?.sessions ?? [];
  // While the context is pending, the action is chosen with live as undefined, whatever the
  // context holds. DayFoot below still gets the value as it is.
  const action = dayActionOf({ live: pending ? undefined : live, sessions, sessionIndex });
  // Without an action nothing is drawn in the foot.
  return action && <DayFoot action={action} sessionIndex={sessionIndex} live={live} training={training} />;
}
