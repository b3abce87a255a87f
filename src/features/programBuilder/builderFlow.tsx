/*
 * Leads the trainee through intro, week, days and review, one page at a time. The stored place is
 * clamped to the days there are, and from it come the page, the progress and the main button,
 * whose action `builderAction` picks. Every change of page goes through `goTo`, which leaves the
 * day, clears the notice and stores the new place. Remarks on the draft are fetched for the review
 * and can hold back the confirmation.
 */
import { useQuery } from '@tanstack/react-query';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { useState } from 'react';
import {
  type BuilderPosition,
  builderArcs,
  clampPosition,
  NEW_DAY,
  nextPosition,
  previousPosition,
} from '@/domain/program/import/builderPlace';
import { holdsWork, kindOfFlow, type OpenImport } from '@/domain/program/import/importFlow';
import { screeningLabel } from '@/domain/program/import/importLabels';
import { confirmBlock } from '@/domain/program/import/lines';
import { planDiff } from '@/domain/program/import/planDiff';
import { useProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { FlowAction } from '@/ui/flow/flowAction';
import { type FlowStepPage, SteppedFlow } from '@/ui/flow/steppedFlow';
import type { TransitionDirection } from '@/ui/flow/useFlowSteps';
import { Button } from '@/ui/kit/press/button';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';
import { builderAction, type ReviewTab } from './builderAction';
import { DayStep } from './day/dayStep';
import { useBuilderDay } from './day/useBuilderDay';
import { FlowNotice } from './notes/flowNotice';
import { BuilderIntro, IntroNotes } from './notes/intro';
import { ReviewStep } from './review/reviewStep';
import { LeaveGuard } from './takeovers';
import { useWeekChoice } from './week/useWeekChoice';
import { WeekStep } from './week/weekStep';

/** The builder's pages: the week, its days one after another, and a look at the whole. */
export function BuilderFlow() {
  const { actions, flow, writes, isWanted, notice, place } = useProgramImport();
  const open = 'open' in flow ? flow.open : null;
  const isPlanEdit = kindOfFlow(flow) === 'planEdit';
  const isConfirming = flow.phase === 'confirming';
  const week = useWeekChoice(open);
  const dayCount = week.days.length;
  // The stored position may point past the last day once days have been taken off, so everything
  // below reads `at` and not `place.position`.
  const at = clampPosition(place.position, dayCount);
  // A hook has to run on every render, so outside the day chapter it is given day 0.
  const day = useBuilderDay(open, at.chapter === 'day' ? at.dayIndex : 0);
  // A day with no stored place yet starts from `NEW_DAY`.
  const { section } = place.days[day.dayIndex] ?? NEW_DAY;

  const [tab, setTab] = useState<ReviewTab>('week');
  const [isLeaving, setLeaving] = useState(false);
  const [direction, setDirection] = useState<TransitionDirection>('forward');
  const remarks = useRemarks(open, at.chapter === 'review');

  // Nobody waits for the service on the first page; the ones behind it need its draft.
  const isWaiting = !open && at.chapter !== 'intro';
  // While there is no draft the intro stays on screen, whatever `at` says. At the week without a
  // draft, for instance, `shown` is the intro and `isWaiting` makes its button busy.
  const shown = open ? at : ({ chapter: 'intro' } as const);

  function goTo(position: BuilderPosition, way: TransitionDirection) {
    // Runs for both directions, and before the position changes, while `day` still belongs to the
    // page being left.
    if (at.chapter === 'day') day.leave();
    // What was said of one page means nothing on the next.
    actions.notify(null);
    setDirection(way);
    // The review is thus always entered on its week tab, even after a visit to the insights.
    setTab('week');
    // Reads the place from the store and not from this render, so that whatever was written to it
    // earlier in the same press is kept.
    actions.setPlace({ ...actions.state.get().place, position });
  }
  function openTab(next: ReviewTab) {
    // The tabs slide like pages, though the stored position stays the same.
    setDirection(next === 'insights' ? 'forward' : 'backward');
    setTab(next);
  }
  // Leaving the week commits the choice first and goes on with the count it returns, since
  // `dayCount` still belongs to this render. Being an argument, the commit also runs before `goTo`
  // clears the notice.
  const goOn = () => goTo(nextPosition(at, at.chapter === 'week' ? week.commit() : dayCount), 'forward');
  const previous = previousPosition(at, dayCount);
  const goBack = () => {
    // Going back is ignored while the plan is being confirmed. Otherwise it leads to the previous
    // page; on the first one, a flow that holds work asks before leaving, and any other leaves at
    // once.
    if (isConfirming) return;
    if (previous) goTo(previous, 'backward');
    else if (holdsWork(flow)) setLeaving(true);
    else actions.leave();
  };

  const { label, action } = builderAction({
    at: shown,
    section,
    isEmptyDay: day.lines.length === 0,
    tab,
    weekdays: week.days,
    dayCount,
    isPlanEdit,
  });
  // Opening a section or a tab stays within the same chapter; only `goOn` moves the stored
  // position.
  const press = () => {
    if (action.kind === 'openSection') day.openSection(action.section);
    else if (action.kind === 'openInsights') openTab('insights');
    else if (action.kind === 'confirm') actions.confirm();
    else goOn();
  };

  const block = open && confirmBlock(open.view.draft);
  // Remarks that have not arrived, or are not ready, count as no blocking ones.
  const blocking = remarks?.status === 'ready' ? remarks.blocking : [];
  const isConfirm = action.kind === 'confirm';
  /** What keeps the whole from becoming the programme. */
  function obstacle(): string | null {
    if (shown.chapter !== 'review') return null;
    if (blocking[0]) return screeningLabel(blocking[0]);
    // Only an empty draft is put into words here. The button is disabled by any block, whatever
    // its kind.
    if (block?.kind !== 'empty') return null;
    return t(`training:programBuilder.review.${dayCount === 0 ? 'emptyWeek' : 'emptyDays'}`);
  }
  // One message at a time: a notice comes before the word on cut writes, and that before the
  // obstacle.
  const says = notice ?? (writes.isCut ? t('training:programImport.manual.cut') : obstacle());
  // Without a plan to compare with there is no diff, and so no badge in the header either.
  const diff = open?.plan ? planDiff(open.plan, open.view.draft, open.view.candidates, open.withdrawn) : null;

  function page(): FlowStepPage {
    // Testing `open` here also lets the pages below use it without a check of their own.
    if (!open || shown.chapter === 'intro') {
      return {
        id: 'intro',
        label: t(`training:programBuilder.crumb.${isPlanEdit ? 'introEdit' : 'intro'}`),
        body: <BuilderIntro isPlanEdit={isPlanEdit} />,
      };
    }
    if (shown.chapter === 'week') {
      return {
        id: 'week',
        label: t('pages:workouts.weekLabel'),
        body: (
          <WeekStep week={week} draft={week.draft ?? open.view.draft} candidates={open.view.candidates} />
        ),
      };
    }
    if (shown.chapter === 'day') {
      return {
        id: `day-${shown.dayIndex}`,
        label: t('training:programBuilder.crumb.day', { day: shown.dayIndex + 1, total: dayCount }),
        body: <DayStep day={day} open={open} />,
      };
    }
    return {
      // Each begins at its top.
      id: `review-${tab}`,
      label: t(`training:programBuilder.crumb.${isPlanEdit ? 'reviewEdit' : 'review'}`),
      body: (
        <ReviewStep
          view={open.view}
          diff={diff}
          remarks={remarks}
          weekdays={week.days}
          tab={tab}
          onTabChange={openTab}
          onWrite={actions.write}
        />
      ),
    };
  }

  const step = page();
  // The section is part of the key because a day keeps its step id while its sections change:
  // `day-0 muscles` becomes `day-0 exercises`. The main button and the skip button share this one
  // guard.
  const once = useSinglePress(`${step.id} ${section}`);
  return (
    <>
      <SteppedFlow
        step={step}
        progress={{ kind: 'segments', segments: builderArcs(shown, dayCount, section) }}
        transitionDirection={direction}
        onBack={goBack}
        headerTrailing={
          diff && diff.changes.length > 0 ? (
            <StatusTag
              testID="program-builder-draft-badge"
              icon={ClockIcon}
              label={t('training:programBuilder.diff.badge', { count: diff.changes.length })}
            />
          ) : undefined
        }
        footer={
          <>
            {shown.chapter === 'intro' && (
              <IntroNotes isPlanEdit={isPlanEdit} withdrawn={open?.withdrawn ?? []} />
            )}
            {shown.chapter === 'week' && (
              <FlowNotice testID="program-import-manual-week-note">
                {t('training:programImport.manual.weekRestNote')}
              </FlowNotice>
            )}
            {says && (
              <Text
                role="alert"
                testID="program-builder-notice"
                className="text-center text-destructive text-sm"
              >
                {says}
              </Text>
            )}
            <FlowAction
              testID="program-builder-continue"
              tone="brand"
              label={label}
              busy={isWaiting || isConfirming || isWanted}
              disabled={isConfirm && (block !== null || blocking.length > 0)}
              onPress={once(press)}
            />
            {isPlanEdit && shown.chapter === 'day' && day.lines.length > 0 && (
              <Button variant="ghost" size="compact" testID="program-builder-skip-day" onPress={once(goOn)}>
                {t('training:programBuilder.cta.skipDay')}
              </Button>
            )}
          </>
        }
      />
      {isLeaving && (
        <LeaveGuard
          isPlanEdit={isPlanEdit}
          onStay={() => setLeaving(false)}
          onLeave={() => {
            setLeaving(false);
            actions.leave();
          }}
        />
      )}
    </>
  );
}

/** What a good coach would say of the draft. The service is asked once all changes have arrived there. */
function useRemarks(open: OpenImport | null, isShown: boolean) {
  const { api } = useSession();
  const { writes } = useProgramImport();
  const importId = open?.view.importId ?? '';
  // The revision is part of the key, so each state of the draft has an answer of its own. Nothing
  // is asked while writes are under way, as the answer would be about a draft that is about to
  // change.
  const { data } = useQuery({
    queryKey: queryKeys.programImportRemarks(importId, writes.revision),
    queryFn: () => api.programImport.remarks({ importId }),
    enabled: isShown && importId !== '' && !writes.underWay,
    staleTime: 0,
    // The last answer stands in while the next one loads, so the remarks do not vanish after each
    // change. Position 3 of the key must hold the import's id; the answer for another import is
    // not carried over.
    placeholderData: (last, query) => (query?.queryKey[3] === importId ? last : undefined),
  });
  // A disabled query still hands out what it has cached, so the data is held back here on other
  // pages.
  return isShown ? data : undefined;
}
