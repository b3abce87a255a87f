/*
 * Presents ideas for the next meal in a sheet, along with the states of loading, failure and an
 * empty result. The sheet's frame takes what concerns opening and the occasion, and passes all the
 * rest to the inner list. That list remembers which idea was chosen, tells each row whether it is
 * open, and ties the row's callbacks to its idea. Two links to other ways of finding a dish stand
 * below in each of these states.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { MealOccasion, RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { t } from '@/session/i18n/t';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Skeleton } from '@/ui/kit/skeleton';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Text } from '@/ui/kit/text/text';
import { IdeaRow } from './ideaRow';

interface IdeasSheetProps {
  open: boolean;
  onClose: () => void;
  /** Not there while they are read. */
  ideas: readonly RecommendedRecipe[] | undefined;
  /**
   * Matters only while there are no ideas: a failure with ideas at hand leaves them on show.
   */
  failed: boolean;
  /**
   * Picks the subtitle; without one the text for `any` is used.
   */
  occasion?: MealOccasion;
  /** As it was when the sheet was opened: a meal that lands meanwhile doesn't move its lines. */
  day: DailyLedger | undefined;
  onEat: (idea: RecommendedRecipe) => void;
  onRecipe: (idea: RecommendedRecipe) => void;
  onMoreRecipes: () => void;
  onAskUmo: () => void;
}

/** What would fit the rest of the day. */
export const IdeasSheet = ({ open, onClose, occasion, ...body }: IdeasSheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    initialSize="fit"
    followsBody
    title={t('app:mealDiscovery.heading')}
    subtitle={t(`app:nutrition.ideas.subtitle.${occasion ?? 'any'}`)}
  >
    <SheetScrollView showsVerticalScrollIndicator={false}>
      <Ideas {...body} />
    </SheetScrollView>
  </Sheet>
);

/** One idea is open at a time, at first the first. */
function Ideas({
  ideas,
  failed,
  day,
  onEat,
  onRecipe,
  onMoreRecipes,
  onAskUmo,
}: Omit<IdeasSheetProps, 'open' | 'onClose' | 'occasion'>) {
  // Null until the trainee presses a row.
  const [chosen, setChosen] = useState<string | null>(null);
  // Derived on each render because the ideas may arrive after mounting, when an initial state
  // would already be fixed. With ideas "r1" and "r2", "r1" is open at first, and a press on "r2"
  // opens that and closes "r1". While loading, or with an empty list, it is undefined and nothing
  // is open.
  const openId = chosen ?? ideas?.[0]?.recipeId;
  // The skeleton, the failure, the empty message and the rows exclude one another. Undefined means
  // not read yet or failed, whereas an empty array is a real answer that found nothing.
  return (
    <View testID="meal-ideas" className="gap-3 pb-4">
      {!ideas && !failed && <IdeasSkeleton />}
      {!ideas && failed && (
        <StateMessage
          layout="inline"
          tone="wait"
          title={t('app:mealDiscovery.recommendations.errorTitle')}
          body={t('app:mealDiscovery.recommendations.errorBody')}
        />
      )}
      {ideas?.length === 0 && (
        <StateMessage
          layout="inline"
          tone="wait"
          title={t('today:suggestions.snackTitle')}
          body={t('today:suggestions.snackHint')}
        />
      )}
      {ideas?.map((idea) => (
        <IdeaRow
          key={idea.recipeId}
          idea={idea}
          open={idea.recipeId === openId}
          day={day}
          onExpand={() => setChosen(idea.recipeId)}
          onEat={() => onEat(idea)}
          onRecipe={() => onRecipe(idea)}
        />
      ))}
      <View className="flex-row flex-wrap items-center justify-center">
        <QuietLink label={t('today:suggestions.allRecipes')} onPress={onMoreRecipes} />
        <Text className="text-muted-foreground text-sm">·</Text>
        <QuietLink label={t('app:mealDiscovery.search.title')} onPress={onAskUmo} />
      </View>
    </View>
  );
}

const QuietLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable role="link" className="min-h-11 justify-center px-3 active:opacity-60" onPress={onPress}>
    <Text className="text-muted-foreground text-sm">{label}</Text>
  </Pressable>
);

/**
 * Three cards with the same border, padding and picture size as a closed `IdeaRow`, so that little
 * moves when the ideas arrive. Being `accessible`, the whole is announced as one progress bar.
 */
const IdeasSkeleton = () => (
  <View accessible role="progressbar" aria-label={t('today:suggestions.loading')} className="gap-3">
    {['a', 'b', 'c'].map((card) => (
      <View
        key={card}
        className="flex-row items-center gap-3 rounded-first-day-card border border-border p-3"
      >
        <View className="flex-1 gap-2">
          <Skeleton className="h-5 w-3/5" />
          <Skeleton className="h-4 w-2/5" />
        </View>
        <Skeleton glint className="size-20 rounded-2xl" />
      </View>
    ))}
  </View>
);
