import { memo, type ReactNode, type Ref } from 'react';
import type { TextInstance } from 'react-native';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { pairTitle } from '@/domain/workout/focus/pairTitle';
import type { FocusLane } from '@/domain/workout/focus/station';
import { usePageHeading } from '@/ui/kit/headedPages';
import { type PagerRow, useSeenPage } from '../pager/pagerMotion';
import { SetRail } from '../shelf/setRail';
import { countOf, ShelfHead, ShelfTitle } from '../shelf/stageShelf';
import type { PageView } from './pageViews';

interface ShelfPageProps {
  heading?: Ref<TextInstance>;
  view: PageView;
  railOpen?: boolean;
  /** Without it the rail can't be opened. */
  onRailOpenChange?: (open: boolean) => void;
  onGoTo?: (lane: FocusLane, round: number) => void;
  /** The set, or all of them. */
  children: ReactNode;
}

interface LiveShelfPageProps extends Omit<ShelfPageProps, 'heading' | 'view'> {
  sets: PagerRow<PageView>;
}

/** That of the current exercise tells of the set that is seen. */
export function LiveShelfPage({ sets, ...page }: LiveShelfPageProps) {
  const view = sets.pages[useSeenPage(sets)];
  const heading = usePageHeading();
  return view && <ShelfPage {...page} heading={heading} view={view} />;
}

/** What the shelf says of an exercise: its name, how far it is, and a set of it. */
export const ShelfPage = memo(function ShelfPage({
  heading,
  view: { page, station, spot, member, pair },
  railOpen,
  onRailOpenChange,
  onGoTo,
  children,
}: ShelfPageProps) {
  return (
    <>
      <ShelfTitle
        ref={heading}
        name={pair ? pairTitle(pair.members) : member?.name}
        meta={pair ? FOCUS_PAIR_COPY.meta : member?.muscle}
      />
      <ShelfHead
        count={spot ? countOf(spot, pair !== null) : ''}
        rail={
          <SetRail
            station={station}
            lane={page.lane}
            round={page.round}
            open={railOpen}
            onOpenChange={onRailOpenChange}
            onGoTo={onGoTo}
          />
        }
      />
      {children}
    </>
  );
});
