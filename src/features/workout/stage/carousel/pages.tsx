import { memo } from 'react';
import { View } from 'react-native';
import { Sealed } from '@/ui/kit/sealed';
import type { PagerMotion } from '../pager/pagerMotion';
import { PagerPage } from '../pager/pagerScroll';
import { ExerciseArtwork } from '../picture/exerciseArtwork';
import { PairArtwork } from '../picture/pairArtwork';
import { type PageView, slotOf } from './pageViews';
import { SetSlot, type SetSlotPresses, type SetSlotProps } from './setSlot';
import { ShelfPage } from './shelfPage';
import { TravelPage } from './travelPage';

// Of all these, a press on a set changes one or two: the others stand as they are.

export const SLOT_HEIGHT = 142;

interface ArtworkPresses {
  onLight: (half: number) => void;
  onHowTo: () => void;
}

interface ExercisePageProps extends ArtworkPresses {
  view: PageView;
  isHere: boolean;
  /** Far from the current one there is nothing to draw yet. */
  isNear: boolean;
  /** How many exercises there are. */
  total: number;
  motion: PagerMotion;
  width: number;
  height: number;
}

/** An exercise's picture, to be swiped. */
export const ExercisePage = memo(function ExercisePage({
  isNear,
  motion,
  width,
  height,
  ...artwork
}: ExercisePageProps) {
  const { view, isHere } = artwork;
  return (
    <PagerPage isCurrent={isHere} width={width} height={height}>
      {isNear && (
        <TravelPage className="flex-1" index={view.page.station} motion={motion} width={width}>
          <Artwork {...artwork} />
        </TravelPage>
      )}
    </PagerPage>
  );
});

type ArtworkProps = Pick<ExercisePageProps, 'view' | 'isHere' | 'total'> & ArtworkPresses;

function Artwork({ view, isHere, total, onLight, onHowTo }: ArtworkProps) {
  const { page, pair, half, member, spot } = view;
  if (pair) return <PairArtwork members={pair.members} member={half} onLight={onLight} onHowTo={onHowTo} />;
  return (
    member && (
      <ExerciseArtwork
        member={member}
        logged={isHere && spot?.banked === true}
        ordinal={page.station + 1}
        total={total}
        onHowTo={onHowTo}
      />
    )
  );
}

interface SetPageProps extends SetSlotProps {
  isCurrent: boolean;
  width: number;
}

/** A set of the current exercise, to be swiped. */
export const SetPage = memo(function SetPage({ isCurrent, width, ...slot }: SetPageProps) {
  return (
    <PagerPage isCurrent={isCurrent} width={width} height={SLOT_HEIGHT}>
      <SetSlot {...slot} />
    </PagerPage>
  );
});

interface SideShelfProps {
  view: PageView;
  motion: PagerMotion;
  width: number;
  presses: SetSlotPresses;
}

/** What the shelf says of the exercises beside the current one. It comes along as a finger brings them. */
export const SideShelf = memo(function SideShelf({ view, motion, width, presses }: SideShelfProps) {
  return (
    <TravelPage className="absolute inset-0" travels index={view.page.station} motion={motion} width={width}>
      <Sealed when className="flex-1">
        <ShelfPage view={view}>
          <View style={{ height: SLOT_HEIGHT }}>
            <SetSlot {...slotOf(view)} presses={presses} />
          </View>
        </ShelfPage>
      </Sealed>
    </TravelPage>
  );
});
