/*
 * Loads the journey, frames it with a header and a layout that can be refreshed, and owns the
 * drawer for a selected award. The page itself is drawn by the children function, which gets the
 * journey and a function that selects an award. The drawer is a sibling of the layout, so it isn't
 * part of the scrolled content.
 */
import type { Href } from 'expo-router';
import type { ComponentProps, ReactNode } from 'react';
import { useState } from 'react';
import type { Journey, JourneyAward } from '@/contracts/journey/journey';
import { useJourney } from '@/domain/journey/useJourney';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { QueryState } from '@/ui/kit/queryState';
import { AwardDrawer } from './awardDrawer';

/**
 * The four picked props go through to ScreenLayout untouched, by way of the rest in the
 * parameters.
 */
interface AwardsPageProps
  extends Pick<
    ComponentProps<typeof ScreenLayout>,
    'bottomInset' | 'overflowSlack' | 'onOverflowChange' | 'overlay'
  > {
  title: string;
  /** Where "back" leads when nothing lies behind the page. */
  home: Href;
  /** Draws the journey; a selected award opens. */
  children: (journey: Journey, select: (award: JourneyAward) => void) => ReactNode;
}

/** The frame of the pages about awards. */
export function AwardsPage({ title, home, children, ...layout }: AwardsPageProps) {
  // The journey is undefined until there is data, and children isn't called before then.
  const { data: journey, ...query } = useJourney();
  // Only the key is kept. After a refresh the drawer gets the new award of that key, or null if
  // there is none.
  const [selected, setSelected] = useState<string | null>(null);
  const awards = journey?.awards ?? [];
  return (
    <>
      <ScreenLayout
        {...layout}
        ambient="focused"
        onRefresh={query.refetch}
        header={(scroll) => <BackTitleHeader scroll={scroll} title={title} home={home} />}
      >
        <QueryState
          pending={query.isPending}
          error={query.isError}
          refetchError={query.isRefetchError}
          hasData={journey !== undefined}
        >
          {journey && children(journey, ({ key }) => setSelected(key))}
        </QueryState>
      </ScreenLayout>
      <AwardDrawer
        award={awards.find(({ key }) => key === selected) ?? null}
        awards={awards}
        onClose={() => setSelected(null)}
      />
    </>
  );
}
