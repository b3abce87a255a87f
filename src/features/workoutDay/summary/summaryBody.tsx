/*
 * Lays out the finished workout from top to bottom: picture and title, figures, effort, load
 * offers, records, and the note. It holds no state; rating and note come in as props and changes
 * go back through the callbacks beside them. The one thing it fetches itself is the trainee's sex
 * from the bootstrap data, which helps to choose the picture and may still be undefined.
 */
import { View } from 'react-native';
import type { WorkoutPersonalRecord } from '@/contracts/workoutSession/records';
import type { ActionableLoadOffer } from '@/domain/program/offers/useWorkoutOffers';
import { sessionElapsedParts } from '@/domain/words/elapsedTime';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import {
  type SessionSummaryView,
  summaryHeroImage,
  summaryMeta,
  summaryStat,
  summaryTimeLabel,
} from '@/domain/workout/flow/summaryView';
import type { SessionNoteHandle } from '@/domain/workout/flow/useSessionNote';
import { SESSION_RECAP_COPY } from '@/domain/workout/recap/recapCopy';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { Card } from '@/ui/kit/card';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { WorkoutHeroCard } from '../day/workoutHeroCard';
import { EffortRating } from '../effortRating';
import { RecordCard } from '../recap/recordCard';
import { StatCard } from '../recap/statCard';
import { LoadOfferCard } from './loadOfferCard';
import { SessionNotes } from './sessionNotes';

interface SummaryBodyProps {
  /**
   * Without elapsedSeconds the time card is left out and the other figure takes the whole row. The
   * test is against null, so a time of 0 is still shown.
   */
  summary: SessionSummaryView;
  /**
   * Keyed by the session exercise and the exercise together, so that pair must not occur twice in
   * the list.
   */
  records: readonly WorkoutPersonalRecord[];
  /**
   * Keyed by exerciseKey, so there may be one offer per exercise. An empty list leaves no gap.
   */
  loadOffers: readonly ActionableLoadOffer[];
  /**
   * Null means that there is no rating to show yet.
   */
  effort: number | null;
  onEffort: (rating: number) => void;
  note: SessionNoteHandle;
  /**
   * Passed on to the notes, which call it as they unfold.
   */
  onNoteOpen: () => void;
}

/** The workout that has just ended: what it came to, how it felt, and what comes of it. */
export const SummaryBody = ({
  summary,
  records,
  loadOffers,
  effort,
  onEffort,
  note,
  onNoteOpen,
}: SummaryBodyProps) => (
  <View className="gap-4">
    <WorkoutHeroCard
      image={summaryHeroImage(summary, useBootstrap().data?.sex)}
      imageClassName="h-rating-hero"
      label={t(summary.cardio ? 'app:workout.effortHeroAltCardio' : 'app:workout.effortHeroAlt')}
    >
      <View className="gap-1 p-5">
        <Text role="heading" aria-level={2} className="font-sans-bold text-2xl">
          {summary.title}
        </Text>
        <NumericText className="text-muted-foreground text-sm">{summaryMeta(summary)}</NumericText>
      </View>
    </WorkoutHeroCard>
    <View className="flex-row gap-3">
      {summary.elapsedSeconds !== null && (
        <StatCard label={summaryTimeLabel(summary)} {...sessionElapsedParts(summary.elapsedSeconds)} />
      )}
      <StatCard {...summaryStat(summary)} />
    </View>
    <Card className="gap-4 p-4">
      <Text role="heading" aria-level={2} className="font-sans-bold">
        {SESSION_COPY.effortQuestion}
      </Text>
      <EffortRating value={effort} onChange={onEffort} unsetLabel={SESSION_RECAP_COPY.effortUnrated} />
    </Card>
    {loadOffers.map((offer) => (
      <LoadOfferCard key={offer.exerciseKey} offer={offer} />
    ))}
    {records.map((record) => (
      <RecordCard key={record.sessionExerciseId + record.exerciseId} record={record} />
    ))}
    <SessionNotes exercises={summary.exercises} note={note} onOpen={onNoteOpen} />
  </View>
);
