/*
 * Shows recipes as a row of cards that scrolls sideways, and opens the recipe page on a press. The
 * row cancels the side padding of the thread with an equal negative margin, then insets its
 * content, so cards can slide to the edge of the screen while the first one starts in line. The
 * order comes from the caller: the first recipe gets the mark for the best, and nothing is sorted
 * here.
 */
import { useRouter } from 'expo-router';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { View } from 'react-native';
import type { PantryRecipe } from '@/domain/dinner/dinnerEntry';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { FLOW_INSET, THREAD_PADDING_X } from '@/ui/chat/chatMetrics';
import { EdgeFadeRow } from '@/ui/chat/edgeFadeRow';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * Given both to the row as `itemWidth` and to each card as its style, so that the two cannot drift
 * apart.
 */
const WIDTH = 210;

/** What can be cooked, the best first, from edge to edge of the screen. */
export const DinnerDishes = ({ recipes }: { recipes: readonly PantryRecipe[] }) => (
  <View style={{ marginHorizontal: -THREAD_PADDING_X }}>
    <EdgeFadeRow gap={10} insetStart={FLOW_INSET} insetEnd={FLOW_INSET} itemWidth={WIDTH}>
      {recipes.map((recipe, index) => (
        <DishCard key={recipe.recipeId} recipe={recipe} best={index === 0} />
      ))}
    </EdgeFadeRow>
  </View>
);

/**
 * The whole card is one button, and its label joins the texts in reading order, so a screen reader
 * gets them as one sentence. The picture needs both the address and the blurhash; if either is
 * missing, the fork and knife stand in its place.
 */
function DishCard({ recipe, best }: { recipe: PantryRecipe; best: boolean }) {
  const router = useRouter();
  // The version goes to the recipe page along with the id, so the page is told which version the
  // card showed.
  const { recipeId, recipeVersionId, nameHe, imageUrl, imageBlurhash, nutrition, totalMinutes, missing } =
    recipe;
  // Energy and protein pass through `fmt`, while the minutes go in as they are.
  const meta = t('app:dinnerFlow.card.meta', {
    kcal: fmt(nutrition.kcal),
    minutes: totalMinutes,
    protein: fmt(nutrition.proteinG),
  });
  // False when nothing is missing. `filter(Boolean)` then drops it from the label, and the card
  // leaves out the line. With egg and rice missing, the text gets "egg, rice".
  const lacks = missing.length > 0 && t('app:dinnerFlow.card.missing', { items: missing.join(', ') });
  const open = t('app:dinnerFlow.card.open');
  // The empty flexible view above the last line takes up the spare height, so that line stays at
  // the bottom of the card whether the name needs one row or two.
  return (
    <Pressable
      analyticsKind="row"
      analyticsId={`dinner-card-${recipeId}`}
      testID="dinner-card"
      role="button"
      aria-label={[nameHe, meta, lacks, open].filter(Boolean).join(', ')}
      onPress={() =>
        router.push({ pathname: '/recipe/[recipeId]', params: { from: 'chat', recipeId, recipeVersionId } })
      }
      className="flex-1 overflow-hidden rounded-card border border-border bg-card active:opacity-80"
      style={{ width: WIDTH }}
    >
      <View className="h-26 items-center justify-center bg-muted">
        {imageUrl && imageBlurhash ? (
          <BlurImage source={{ uri: imageUrl, blurhash: imageBlurhash }} className="size-full" />
        ) : (
          <Icon as={ForkKnifeIcon} size={28} className="text-muted-foreground" />
        )}
        {best && (
          <Text className="absolute start-2 top-2 rounded-full bg-background/80 px-2 py-0.5 font-sans-semibold text-xs">
            {t('app:dinnerFlow.card.best')}
          </Text>
        )}
      </View>
      <View className="flex-1 gap-0.5 p-3">
        <Text numberOfLines={2} className="font-sans-semibold leading-5">
          {nameHe}
        </Text>
        <NumericText className="text-muted-foreground text-xs">{meta}</NumericText>
        {lacks && <Text className="text-muted-foreground text-xs">{lacks}</Text>}
        <View className="flex-1" />
        <View className="mt-1.5 flex-row items-center gap-1">
          <Text className="font-sans-semibold text-brand text-sm">{open}</Text>
          <Icon as={CaretLeftIcon} size={12} weight="bold" className="text-brand" />
        </View>
      </View>
    </Pressable>
  );
}
