/*
 * Lays out the photo surface for the phase the flow is in and lets one sheet serve two purposes:
 * clarifying questions, and the outcome of a reading that was refused or failed. The flow passes
 * through useLastRead before plates, found regions and scan state are derived from it, while
 * questions and outcomes follow the live flow. The surface's measured height and the height the
 * sheet covers go to the plate, so that it can keep the highlighted food in sight. The hand-over
 * step decides when scanning rests, when found regions go out and when the photo takes its final
 * height.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import { holdsReading, type MealPhotoFlow } from '@/domain/meals/flow/flowPhases';
import { needsTrainee } from '@/domain/meals/reading/reviewRules';
import { cn } from '@/ui/kit/classList';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';
import { onWholePhoto } from '@/ui/meal/plateWindow';
import { MealPhotoClarifyCard } from '../clarify/clarifyCard';
import { useClarifyStage } from '../clarify/useClarifyStage';
import { MealPhotoOutcome, MealPhotoOutcomeActions, sentenceOf, useOutcomeWords } from '../review/outcome';
import { platesOf } from '../review/plates';
import type { MealPhotoReview } from '../review/useMealPhotoReview';
import { MealPhotoPlate, type PlateScan } from './mealPlate';
import type { HandOver } from './useHandOver';

interface MealPhotoSurfaceProps {
  review: MealPhotoReview;
  handOver: HandOver;
  onNewPhoto: () => void;
}

/** The photo, and the drawer over its foot in which the coach asks, or says why there is no meal. */
export function MealPhotoSurface({ review, handOver, onNewPhoto }: MealPhotoSurfaceProps) {
  const { flow, answers, onAnswer, requestClose } = review;
  const stage = useClarifyStage(flow, answers);
  const { question } = stage;
  // Narrows the flow to the two phases that have an outcome to tell; in other phases it is null,
  // and so are the sheet's outcome body and footer.
  const unread = flow.phase === 'refused' || flow.phase === 'failed' ? flow : null;
  const words = useOutcomeWords(unread);
  // A question wins over an outcome where the sheet picks its content, so its close action also
  // skips the question and asks to close the flow only without one.
  const isOpen = question !== null || unread !== null;

  const [fullHeight, setFullHeight] = useState(0);
  // The last height the sheet reported. It may outlive the sheet, so the plate gets 0 instead
  // whenever the sheet is closed.
  const [covered, setCovered] = useState(0);
  // Plates, found regions and scan state must come from this flow, not the live one, or the photos
  // could vanish on landing.
  const shown = useLastRead(flow);
  const plates = platesOf(shown);
  // The steps are cumulative: whatever holds while rising goes on through placing and settled.
  // From here on the found regions are no longer passed to the plate.
  const rising = handOver === 'rising' || handOver === 'placing' || handOver === 'settled';
  // From this step the plate stops growing and rests at the meal page's hero height rather than
  // the surface's full height.
  const placed = handOver === 'placing' || handOver === 'settled';
  const resting = rising || needsTrainee(flow);
  // A question without a target, or one whose item isn't in the review, finds nothing here, and
  // the card gets null grams.
  const asked = review.items.find(({ id }) => id === question?.targetItemId);
  return (
    <View
      className={cn('flex-1', plates.length === 0 && 'justify-end')}
      onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}
    >
      {plates.length > 0 && (
        <MealPhotoPlate
          plates={plates}
          scanning={!resting && !isOpen}
          fullHeight={fullHeight}
          grow={!placed}
          restHeight={placed ? MEAL_PAGE_HERO_HEIGHT : fullHeight}
          highlight={stage.region && onWholePhoto(stage.region, plates[0]?.window)}
          found={rising ? [] : regionsFound(shown).map((region) => onWholePhoto(region, plates[0]?.window))}
          obscuredHeight={isOpen ? covered : 0}
          scan={scanOf(shown)}
        />
      )}
      <Sheet
        open={isOpen}
        onClose={question ? stage.skip : requestClose}
        onCover={setCovered}
        title=""
        accessibilityLabel={question?.prompt ?? (unread ? sentenceOf(unread) : undefined)}
        dismissible={false}
        showClose={false}
        bodyBleed={question !== null}
        backdrop={question ? 'none' : 'system'}
        initialSize={question ? 'fit' : 'medium'}
        followsBody={question !== null}
        footer={unread && <MealPhotoOutcomeActions flow={unread} words={words} onNewPhoto={onNewPhoto} />}
      >
        {question ? (
          <MealPhotoClarifyCard
            question={question}
            ordinal={stage.ordinal}
            count={stage.count}
            answer={answers[question.id]}
            onAnswer={(option) => onAnswer(question.id, option)}
            onBack={stage.stepBack}
            onSkip={stage.skip}
            previousAnswer={stage.previousAnswer}
            itemGrams={asked?.grams ?? null}
          />
        ) : (
          unread && <MealPhotoOutcome flow={unread} words={words} />
        )}
      </Sheet>
    </View>
  );
}

/** A meal that has landed keeps its photos in view, as they were, while its own page takes over. */
function useLastRead(flow: MealPhotoFlow): MealPhotoFlow {
  // Starts with the flow of the first render, so a surface that mounts already landed shows that
  // landed flow itself.
  const [last, setLast] = useState(flow);
  if (flow.phase === 'landed') return last;
  // Setting state while rendering makes React render again at once with the new value. The
  // comparison is what ends this; without it the component would loop.
  if (last !== flow) setLast(flow);
  return flow;
}

/** Once the reading is there, it shows where everything was found. */
const regionsFound = (flow: MealPhotoFlow): ReadingItemRegion[] =>
  holdsReading(flow) && flow.phase !== 'clarifying' && !needsTrainee(flow)
    ? flow.reading.items.flatMap(({ region }) => region ?? [])
    : [];

/**
 * Brings two sources to one shape: a running reading passes its own progress on, a finished one
 * has it rebuilt from its items. Other phases give undefined.
 */
function scanOf(flow: MealPhotoFlow): PlateScan | undefined {
  if (flow.phase === 'reading') {
    const { page, seen, preparing, asking, insight } = flow;
    return { page, seen, preparing, asking, insight };
  }
  if (flow.phase !== 'review' && flow.phase !== 'saving') return undefined;
  const { reading, answered = false } = flow;
  // Every item of a finished reading counts as visible. A missing or zero count and a missing or
  // empty plural are left out of the object instead of being passed as such.
  const seen = reading.items.map(({ label, certainty, count, labelPlural }) => ({
    label,
    certainty,
    visible: true,
    ...(count && { count }),
    ...(labelPlural && { labelPlural }),
  }));
  // Until the answers are in, the finished reading still counts as preparing; a flow that doesn't
  // say is taken as unanswered.
  return { page: 0, seen, preparing: !answered, answered, insight: reading.insight };
}
