/*
 * Brings together everything that can be done with one logged meal and lays it out as a photo with
 * a folding drawer, a composer and several sheets. useLoggedMeal finds the meal and its current
 * id, and the hooks for photos, rating, correction, edits and deletion all work from that result.
 * An id can change while the page is open, because a changed meal is replaced, so the page follows
 * page.mealId and tells its parent. Actions that need a stored meal are held back until isMealId
 * accepts the id.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { mealPlates } from '@/domain/meals/day/mealPlates';
import type { MealTrace } from '@/domain/meals/ledger/findSuccessor';
import { isMealId } from '@/domain/meals/ledger/isMealId';
import { loggedMealPhotoSignature, useLoggedMealPhotos } from '@/domain/meals/photos/useLoggedMealPhotos';
import { useLoggedMeal } from '@/domain/meals/useLoggedMeal';
import { useMealDeletion } from '@/domain/meals/useMealDeletion';
import { SHARES_PICTURES } from '@/platform/sharePicture';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { ScreenStatusBar } from '@/ui/chrome/screenStatusBar';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { DECORATIVE } from '@/ui/kit/decorative';
import { QueryState, StaleNotice } from '@/ui/kit/queryState';
import { MEAL_PAGE_DRAWER_REST } from '@/ui/meal/mealPage';
import { MealPageDock } from '@/ui/meal/mealPageDock';
import { MealPageHeading } from '@/ui/meal/mealPageHeading';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { MealThinkingScreen } from '@/ui/meal/mealThinkingScreen';
import { LoggedMealFoldBody } from './body/foldBody';
import { MealItemSheet } from './edit/itemSheet';
import { useMealItemEdits } from './edit/useMealItemEdits';
import { LoggedMealFoldBar } from './fold/foldBar';
import { LoggedMealFoldHero } from './fold/foldHero';
import { LoggedMealScroller } from './fold/scroller';
import { useLoggedMealFold } from './fold/useLoggedMealFold';
import { LoggedMealHeader } from './loggedMealHeader';
import { MealPageHero } from './photo/mealPageHero';
import { MealPhotoViewer } from './photo/photoViewer';
import { useMealIllustration } from './photo/useMealIllustration';
import { MealRatingButton } from './rating/mealRatingButton';
import { MealRatingSheet } from './rating/mealRatingSheet';
import { useMealRatingGate } from './rating/useMealRatingGate';
import { MealShareCard } from './share/mealShareCard';
import { shareMeal } from './share/shareMeal';
import {
  LoggedMealDrawerSkeleton,
  LoggedMealHeroFade,
  LoggedMealHeroSkeleton,
  MealNotFound,
} from './state/mealPageStates';
import { useMealCorrection } from './useMealCorrection';
import { useMyMealsEntry } from './useMyMealsEntry';

interface LoggedMealScreenProps {
  /** One that the meal has, had before it was replaced, or has until it is saved. */
  mealId?: string;
  /** It may well be a meal of another day. */
  resolveById?: boolean;
  trace?: MealTrace;
  /** It rises over the photo that was just read. */
  arrive?: boolean;
  /**
   * Shown until the meal has plates of its own, so the photo doesn't vanish between reading and
   * loading.
   */
  arrivalPlates?: readonly MealPlate[];
  /**
   * Takes the place of leavePage, also after the rating questions and after a deletion.
   */
  onBack?: () => void;
  /** The service replaced the meal: this is where it stands now. */
  onMoved?: (mealId: string) => void;
}

/** A meal as it stands in its day: to look at, to change, to rate, to share and to eat again. */
export function LoggedMealScreen({
  mealId: openedId,
  resolveById = false,
  trace,
  arrive = false,
  arrivalPlates = [],
  onBack,
  onMoved,
}: LoggedMealScreenProps) {
  const router = useRouter();
  const safeBottom = useStableBottomInset();
  // The composer floats over the page and reports its height here; the scroller gets it as
  // footHeight.
  const [footHeight, setFootHeight] = useState(0);
  const page = useLoggedMeal(openedId, resolveById, trace);
  const { mealId, meal, stale } = page;
  // An effect event sees the latest openedId and onMoved without being a dependency, so a new
  // callback from the parent doesn't announce the same id again.
  const follow = useEffectEvent((now: string) => now !== openedId && onMoved?.(now));
  useEffect(() => {
    // The temporary id of a meal still being saved isn't announced; the parent hears once the real
    // one is there.
    if (isMealId(mealId)) follow(mealId);
  }, [mealId]);

  const photos = useLoggedMealPhotos(loggedMealPhotoSignature(mealId ? [mealId] : []));
  // Plates found under the meal's id come first, then those built from the meal itself, then an
  // empty list.
  const kept = photos[mealId ?? ''] ?? (meal ? mealPlates(meal, photos) : []);
  // A pending meal counts as one, so that arrival plates can already show while it loads.
  const hasMeal = meal !== undefined || page.pending;
  // A photo without its meal would only stand behind the words that say so.
  const plates = !hasMeal ? [] : kept.length > 0 ? kept : arrivalPlates;
  const illustration = useMealIllustration(meal, plates);
  const hasPhoto = plates.length > 0 || illustration !== undefined;

  const leave = onBack ?? (() => leavePage(router));
  // Back and the rating button go through the gate, which may ask before it calls leave. Deletion
  // below gets leave itself: a meal that is gone isn't asked about.
  const gate = useMealRatingGate(meal, leave);
  // While a sentence is being read, reading holds it; otherwise it is null. It hides the menu,
  // makes the composer busy and shows the thinking screen.
  const { correct, reading } = useMealCorrection(mealId);
  const deleteMeal = useMealDeletion(leave);
  // Gives back shownMeal, in which a new amount stands at once. The body draws that one, while
  // title, rating and sharing keep to the meal as loaded.
  const edits = useMealItemEdits(meal, stale);
  // A stale meal is withheld, and without a meal there is nothing to keep or to eat again.
  const myMeals = useMyMealsEntry(stale ? undefined : meal);
  const fold = useLoggedMealFold();
  // Closing only turns open off and keeps the page and scroll, so the viewer still has its plate
  // while it goes away.
  const [photo, setPhoto] = useState<{ page: number; scroll: number; open: boolean }>();
  // The scroll position is read at the moment of the press, not on render.
  const openPhoto = (at: number) => setPhoto({ page: at, scroll: fold.y.get(), open: true });
  // Filled only while the share card is mounted off to the side, which takes a platform that
  // shares pictures and a saved meal.
  const shareCard = useRef<ViewInstance>(null);

  // Both parts matter: the id may be real before the meal has loaded, and a meal may be shown
  // under a temporary id.
  const isSaved = meal !== undefined && isMealId(mealId);
  // Wraps an action when the menu is built. Until the meal is saved, a press shows the "saving"
  // notice instead, so the menu needn't disappear or be disabled.
  const onceSaved = (act: () => void) =>
    isSaved ? act : () => showToast(t('app:nutrition.relog.saving'), { tone: 'notice' });
  // Checks isSaved itself, because the item sheet calls it directly, without onceSaved.
  const remove = () => isSaved && deleteMeal(mealId, meal.title);
  // The chat gets the meal through route parameters, so a missing picture is passed as empty text.
  const askUmo = () =>
    meal &&
    router.push({
      pathname: '/chat',
      params: {
        mealId,
        nameHe: meal.title,
        imageUrl: meal.imageUrl ?? '',
        imageBlurhash: meal.imageBlurhash ?? '',
      },
    });

  return (
    <View className="flex-1">
      <ScreenStatusBar overDark={hasPhoto && !fold.folded} />
      <ScreenLayout
        bleedTop
        ambient="nutrition"
        onRefresh={page.refresh}
        header={() => (
          <LoggedMealHeader
            overPhoto={hasPhoto && !fold.folded && reading === null}
            onBack={gate.back}
            myMeals={myMeals}
            actions={
              meal && reading === null
                ? {
                    onFeeling: onceSaved(gate.rate),
                    onAskUmo: onceSaved(askUmo),
                    onShare: onceSaved(() => shareMeal(meal, page.localDate ?? '', shareCard)),
                    onDelete: onceSaved(remove),
                  }
                : undefined
            }
          />
        )}
        virtualizedList={({ refreshControl }) => (
          <LoggedMealScroller
            enter={arrive}
            fold={fold}
            footHeight={footHeight}
            refreshControl={refreshControl}
            notice={
              page.refetchError && (
                // It lies over the photo, on which it couldn't be read.
                <View className="mx-5 rounded-2xl bg-card">
                  <StaleNotice flush />
                </View>
              )
            }
            onOpenPhoto={plates.length > 0 ? () => openPhoto(0) : undefined}
            hero={
              <LoggedMealFoldHero {...fold}>
                {meal || plates.length > 0 ? (
                  <LoggedMealHeroFade inView={arrive}>
                    <MealPageHero
                      plates={plates}
                      illustration={illustration}
                      enter={arrive}
                      onOpenPhoto={openPhoto}
                    />
                  </LoggedMealHeroFade>
                ) : (
                  page.pending && <LoggedMealHeroSkeleton />
                )}
              </LoggedMealFoldHero>
            }
            heading={
              meal && (
                <MealPageHeading
                  title={meal.title}
                  time={meal.reportedLabel ?? meal.time}
                  trailing={
                    isSaved && <MealRatingButton rating={meal.aftermath?.rating ?? null} onRate={gate.rate} />
                  }
                />
              )
            }
            body={
              edits.shownMeal && (
                <LoggedMealFoldBody
                  meal={edits.shownMeal}
                  plates={plates}
                  befores={edits.befores}
                  glowing={edits.glowing}
                  busy={edits.busy || !isSaved}
                  onOpenItem={edits.open}
                />
              )
            }
            empty={page.pending ? <LoggedMealDrawerSkeleton /> : <NoMeal error={page.error} />}
          />
        )}
        overlay={
          <>
            {meal && <LoggedMealFoldBar fold={fold} title={meal.title} plate={plates[0]} />}
            {meal && (
              <MealPageDock
                floating
                busy={reading !== null}
                placeholder={dockPlaceholder(meal.items)}
                onSend={correct}
                onHeight={setFootHeight}
                prefill={edits.prefill}
                onPrefillApplied={edits.prefillApplied}
                safeBottom={safeBottom}
              />
            )}
            <MealThinkingScreen visible={reading !== null} sentence={reading} />
          </>
        }
      />
      <MealItemSheet
        item={edits.openItem}
        busy={edits.busy}
        lastItem={meal?.items.length === 1}
        showSources
        onSave={edits.save}
        onRemove={edits.remove}
        onNotThis={edits.notThis}
        onDeleteMeal={() => {
          // The sheet is closed first, so it doesn't stay over what deleting the meal brings up.
          edits.close();
          remove();
        }}
        onClose={edits.close}
      />
      {isSaved && (
        <MealRatingSheet open={gate.open} mealId={mealId} aftermath={meal.aftermath} onClose={gate.close} />
      )}
      <MealPhotoViewer
        plate={photo && plates[photo.page]}
        open={photo?.open ?? false}
        scroll={photo?.scroll ?? 0}
        onClose={() => setPhoto((now) => now && { ...now, open: false })}
      />
      {SHARES_PICTURES && isSaved && (
        <View {...DECORATIVE} className="pointer-events-none absolute start-full top-0">
          <MealShareCard ref={shareCard} meal={meal} photo={plates[0]?.uri} />
        </View>
      )}
    </View>
  );
}

/** Back to where the way to the meal began: a recipe that was eaten isn't opened again. */
function leavePage(router: ReturnType<typeof useRouter>): void {
  // The order matters: a dismissable stack is closed as a whole, which also skips the recipe the
  // meal came from. Otherwise one step back is taken, and a page opened with nothing behind it is
  // replaced by the nutrition page.
  if (router.canDismiss()) router.dismissAll();
  else if (router.canGoBack()) router.back();
  else router.replace('/nutrition');
}

/** Longer names would make the composer cover the page. */
const LONGEST_ASKED_NAME = 30;

/** The food that is most worth weighing is asked for by name. */
function dockPlaceholder(items: readonly LoggedMealItemView[]): string {
  // The first item that invites weighing decides, even if a later one has a shorter name. A name
  // of 30 characters still fits; one of 31, or an item without a name, gets the general wording.
  const name = items.find(({ invitesWeight }) => invitesWeight)?.name;
  return name && name.length <= LONGEST_ASKED_NAME
    ? t('app:loggedMeal.weighPlaceholder', { name })
    : t('app:loggedMeal.correctPlaceholder');
}

/**
 * Stands in the drawer once loading is over without a meal. The error flag keeps a failed load
 * apart from a meal that isn't there, and the minimum height gives the message room to sit in the
 * middle.
 */
const NoMeal = ({ error }: { error: boolean }) => (
  <View className="grow justify-center" style={{ minHeight: 2 * MEAL_PAGE_DRAWER_REST }}>
    <QueryState pending={false} error={error} hasData={false}>
      <MealNotFound />
    </QueryState>
  </View>
);
