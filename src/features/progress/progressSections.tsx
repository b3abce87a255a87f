/*
 * Turns the finished progress view into at most four titled sections, in the fixed order steps,
 * body, training and food. Body and training are there in any case, while steps and food drop out
 * when there is nothing to show. The sections are built first, then filtered, then drawn a few at
 * a time from the top. Nothing is stored here: presses go back to the screen through the
 * callbacks, and the anchors let it scroll to a section.
 */
import type { ReactNode, Ref } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { Journey } from '@/contracts/journey/journey';
import type { GlanceJump } from '@/domain/progress/glanceTiles';
import type { ProgressView } from '@/domain/progress/progressView';
import type { StepsRange } from '@/domain/progress/stepsHero';
import type { TonnageMilestone } from '@/domain/progress/tonnage';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { AddPill } from '@/ui/kit/press/addPill';
import { StateMessage } from '@/ui/kit/stateMessage';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { useDrawnSoFar } from '@/ui/kit/useDrawnSoFar';
import { WeeklySetsCard } from '@/ui/plan/weeklySetsCard';
import { MeasurementsCard } from './body/measurementsCard';
import { WeightCard } from './body/weightCard';
import { ConsistencyGrid } from './journey/consistencyGrid';
import { JourneyCard } from './journey/journeyCard';
import { NutritionAverageCard } from './nutritionAverageCard';
import { HeroRecord } from './records/heroRecord';
import { RecordsCard } from './records/recordsCard';
import { StepsOfferCard, StepsOfferRow } from './steps/stepsOffer';
import { StepsReadoutTile } from './steps/stepsReadoutTile';
import { TonnageCard } from './tonnage/tonnageCard';

interface ProgressSectionsProps {
  view: ProgressView;
  /** Undefined while it isn't known. */
  journey: Journey | undefined;
  /**
   * Without it the consistency grid is left out.
   */
  timeZone: string | null | undefined;
  /**
   * Steps, body and training are given theirs; the food section has none.
   */
  anchors: Record<GlanceJump, Ref<ViewInstance>>;
  /**
   * When false, neither way of offering steps is shown.
   */
  healthPossible: boolean;
  stepsAccessAttempted: boolean;
  stepsRange: StepsRange;
  /** The trainee's awards. */
  awards?: ReactNode;
  onStepsRangeChange: (range: StepsRange) => void;
  onEditStepsGoal: () => void;
  onConnectHealth: () => void;
  onAddWeight: () => void;
  onAddMeasurement: () => void;
  onOpenRecords: () => void;
  onOpenMilestone: (milestone: TonnageMilestone) => void;
}

/**
 * Has to match the list at the end of ProgressSections, because this total is what the gradual
 * drawing counts towards.
 */
const SECTIONS = 4;

/** The page under the picture: steps, body, training, food. */
export function ProgressSections({
  view,
  journey,
  timeZone,
  anchors,
  healthPossible,
  stepsAccessAttempted,
  stepsRange,
  awards,
  ...on
}: ProgressSectionsProps) {
  const { steps, stepsGoal, weight, measures, recordHero, records, tonnage, weeklySets, averages } = view;
  // Shared by the offer card and the offer row. The card needs a steps goal and the row needs
  // there to be none, so they don't appear together.
  const offer = { attempted: stepsAccessAttempted, onConnect: on.onConnectHealth };
  // The first one fills the screen under the picture.
  const drawn = useDrawnSoFar(SECTIONS, 1);
  // The journey has three states: not known yet, known but empty, and filled. Only the last counts
  // here; the day-one message asks for "empty" itself, so it doesn't flash up during loading.
  const hasJourney = journey !== undefined && journey.availability !== 'empty';
  // With steps there is the tile. With only a goal, and health possible, there is the offer card.
  // Otherwise this is false and the whole section goes.
  const stepsCard = steps ? (
    // On a new day, the bar that was looked at gives way to it.
    <StepsReadoutTile key={steps.day} view={steps} range={stepsRange} onRangeChange={on.onStepsRangeChange} />
  ) : (
    stepsGoal !== null && healthPossible && <StepsOfferCard {...offer} goal={stepsGoal} />
  );
  // The pill for editing the goal comes with steps only; beside an offer the title stands alone.
  const stepsSection = stepsCard && (
    <SheetSection
      key="steps"
      testID="progress-section-steps"
      title={t('today:dashboard.stepsChip')}
      anchor={anchors.steps}
      end={
        steps && (
          <AddPill
            testID="steps-goal-open"
            intent="edit"
            label={t('app:progress.stepsGoal.open')}
            onPress={on.onEditStepsGoal}
          />
        )
      }
    >
      {stepsCard}
    </SheetSection>
  );
  // When there are neither steps nor a goal, the steps section is missing, so the offer to connect
  // moves to the end of this one as a row.
  const bodySection = (
    <SheetSection
      key="body"
      testID="progress-section-body"
      title={t('pages:progress.sections.body')}
      anchor={anchors.body}
    >
      <WeightCard view={weight} onAddWeight={on.onAddWeight} />
      {journey?.availability === 'empty' && (
        <StateMessage
          layout="inline"
          tone="needs-you"
          title={t('app:profile.dayOneTitle')}
          body={t('app:profile.dayOneBody')}
        />
      )}
      {hasJourney && journey.weight && <JourneyCard weight={journey.weight} totals={journey.totals} />}
      <MeasurementsCard view={measures} onAddMeasurement={on.onAddMeasurement} />
      {!steps && stepsGoal === null && healthPossible && <StepsOfferRow {...offer} />}
    </SheetSection>
  );
  // The records card is drawn even without a latest record to put above it. Awards and the grid
  // also wait for a filled journey.
  const trainingSection = (
    <SheetSection
      key="training"
      testID="progress-section-training"
      title={t('common:tabs.training')}
      anchor={anchors.training}
    >
      {recordHero && <HeroRecord view={recordHero} />}
      <RecordsCard view={records} onOpenHistory={on.onOpenRecords} />
      {hasJourney && awards}
      {tonnage && <TonnageCard view={tonnage} onOpenMilestone={on.onOpenMilestone} />}
      {weeklySets && (
        <Card className="p-4">
          <WeeklySetsCard rows={weeklySets} />
        </Card>
      )}
      {hasJourney && timeZone && <ConsistencyGrid journey={journey} timeZone={timeZone} />}
    </SheetSection>
  );
  const nutritionSection = averages && (
    <SheetSection
      key="nutrition"
      testID="progress-section-nutrition"
      title={t('pages:progress.sections.nutrition')}
    >
      <NutritionAverageCard averages={averages} />
    </SheetSection>
  );
  // Filtered before it is cut, so a missing section doesn't use up a place: without steps, the
  // first one drawn is body. The keys let React keep the other sections when steps turn up later
  // and push them down.
  const sections = [stepsSection, bodySection, trainingSection, nutritionSection].filter(Boolean);
  return <View className="gap-8">{sections.slice(0, drawn)}</View>;
}

interface SheetSectionProps {
  title: string;
  testID: string;
  /** At the end of the title's row. */
  end?: ReactNode;
  anchor?: Ref<ViewInstance>;
  children: ReactNode;
}

/**
 * The ref is on the outer view, which holds the title too, so a jump lands on the heading and not
 * below it. The title row has a least height, so it stays even with or without something at its
 * end.
 */
const SheetSection = ({ title, testID, end, anchor, children }: SheetSectionProps) => (
  // Where it stands is measured, so it has to be there.
  <View ref={anchor} collapsable={false} testID={testID} className="gap-3">
    <View className="min-h-9 flex-row items-center justify-between gap-3">
      <SectionTitle large className="min-w-0 shrink">
        {title}
      </SectionTitle>
      {end}
    </View>
    {children}
  </View>
);
