/*
 * The sheet for changing one food of a meal: its amount, its removal, or the statement that it was
 * something else. The opened item passes through heldItem into state, together with a draft that
 * the amount controls change and the preview reads. Nothing is saved while the draft changes.
 * Finish first waits for a running ruler, then saves if something differs, and closes. The held
 * copy outlives the opened item, so the sheet still has content while it closes.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { gramsOf, unitWord } from '@/domain/meals/words/nutrientWords';
import { formatNumber, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { FlameMark } from '@/ui/meal/flameMark';
import { ItemSourceTags } from '../item/itemSourceTags';
import { itemBareName, itemTitle } from '../item/itemWords';
import { MealItemCountStepper, MealItemGramsRuler } from './amountControls';
import { type HeldItem, heldItem } from './heldItem';
import { type ItemDraft, isChanged, mostPieces, pieceGrams, previewAt, withPieces } from './pieces';

/** A ruler that hasn't told by then where it stopped won't tell any more. */
const LONGEST_RUN_MS = 1500;

interface MealItemSheetProps {
  /** Null while the sheet is closed. */
  item: LoggedMealItemView | null;
  /** Nothing can be changed now. */
  busy: boolean;
  /** Without it nothing is left of the meal. */
  lastItem: boolean;
  showSources: boolean;
  /**
   * Called only when the draft differs from the item, and followed by onClose.
   */
  onSave: (item: LoggedMealItemView, draft: ItemDraft) => void;
  /**
   * Called only after the trainee has confirmed.
   */
  onRemove: (item: LoggedMealItemView) => void;
  /** It is something else. */
  onNotThis: (item: LoggedMealItemView) => void;
  /**
   * Takes the place of onRemove for the last item, and is called without the question that this
   * sheet asks before a removal.
   */
  onDeleteMeal: () => void;
  onClose: () => void;
}

/** One food of the meal: how much it was, or that it was none of it. */
export function MealItemSheet({
  item: opened,
  busy,
  lastItem,
  showSources,
  onSave,
  onRemove,
  onNotThis,
  onDeleteMeal,
  onClose,
}: MealItemSheetProps) {
  const [held, setHeld] = useState<HeldItem | null>(null);
  // Worked out during the render, so an item that was just opened is shown at once and not one
  // render later.
  const next = heldItem(held, opened);
  const [moving, setMoving] = useState(false);
  /** Finish was pressed while the ruler was still running: what counts is where it stops. */
  const [finishing, setFinishing] = useState(false);
  // Setting state during a render makes React render again straight away. This comes to rest
  // because heldItem returns the very same object when nothing has changed; a fresh copy each time
  // would loop forever.
  if (next !== held) {
    setHeld(next);
    // A closed sheet or a new opening drops what was left of a moving ruler or a pressed finish. A
    // meal rewritten beneath the sheet keeps its opening number, so a finish that is under way
    // goes on.
    if (!next?.live || next.opening !== held?.opening) {
      setMoving(false);
      setFinishing(false);
    }
  }
  // An effect event sees the latest draft and busy flag when it runs. The timer below may call it
  // much later than it was set, and must save the amount of that moment.
  const finish = useEffectEvent(() => {
    setFinishing(false);
    // If the sheet has closed or the meal is busy, the press is dropped: the button is freed, and
    // nothing is saved or closed.
    if (!next?.live || busy) return;
    // An unchanged draft is not sent, but the sheet closes all the same.
    if (isChanged(next.item, next.draft)) onSave(next.item, next.draft);
    onClose();
  });
  useEffect(() => {
    if (!finishing) return;
    // With a ruler at rest this ends at once. Otherwise the effect runs again when moving turns
    // false, and its cleanup clears the timer, so a finish isn't carried out twice.
    if (!moving) return finish();
    const timer = setTimeout(finish, LONGEST_RUN_MS);
    return () => clearTimeout(timer);
  }, [finishing, moving]);

  // Nothing has been opened so far. This has to stay below the hooks, which must run in the same
  // order at each render.
  if (!next) return null;
  const { item, draft, opening } = next;
  // Builds on the latest state, and replaces the draft as a whole: a change by grams carries no
  // count.
  const change = (changed: ItemDraft) => setHeld((now) => now && { ...now, draft: changed });

  async function remove(): Promise<void> {
    // A meal without items isn't left behind: the last food takes the meal with it.
    if (lastItem) return onDeleteMeal();
    const isSure = await askToConfirm({
      title: t('app:loggedMeal.item.removeConfirm', { name: itemTitle(item) }),
      body: t('app:loggedMeal.item.removeConfirmBody'),
      confirm: t('common:actions.remove'),
    });
    if (isSure) onRemove(item);
  }
  // Whether the sheet is open follows the prop, while its content comes from the held item. The
  // opening number as key mounts the content afresh, which gives the ruler a new end. Without a
  // weight there is no amount card. A new count is weighed from the item and not from the draft,
  // so rounding doesn't pile up: three pieces of 100 g become 133 g at four and 100 g again at
  // three.
  return (
    <Sheet
      open={opened !== null}
      onClose={onClose}
      title={itemTitle({ ...item, count: draft.count ?? item.count })}
      wrapTitle
      initialSize="fit"
      footer={
        <View className="gap-2.5">
          <GlassPillButton
            testID="meal-item-finish"
            variant="activity"
            tone="brand"
            label={t('common:actions.finish')}
            busy={busy || finishing}
            onPress={() => setFinishing(true)}
          />
          <GlassPillButton
            testID="meal-item-remove"
            variant="activity"
            tone="destructive"
            label={t('app:loggedMeal.item.remove')}
            disabled={busy}
            onPress={remove}
          />
        </View>
      }
    >
      <SheetScrollView showsVerticalScrollIndicator={false}>
        <View key={opening} className="gap-4 pb-2">
          <Values item={item} draft={draft} />
          {item.grams !== undefined && (
            <Card className="gap-3 p-4">
              <Text className="text-center font-sans-semibold text-sm">
                {t('app:loggedMeal.item.howMuch')}
              </Text>
              {draft.count === undefined ? (
                <MealItemGramsRuler
                  grams={draft.grams}
                  unit={item.unit}
                  onGrams={(grams) => change({ grams })}
                  onMoving={setMoving}
                />
              ) : (
                <MealItemCountStepper
                  count={draft.count}
                  grams={draft.grams}
                  max={mostPieces(pieceGrams(item) ?? 0)}
                  unit={item.unit}
                  onCount={(count) => change(withPieces(item, count))}
                />
              )}
            </Card>
          )}
          {showSources && <Sources item={item} />}
          <NotThis item={item} onPress={() => onNotThis(item)} />
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

/** What the food brings at the drafted amount, beside what it brought before. */
function Values({ item, draft }: { item: LoggedMealItemView; draft: ItemDraft }) {
  // For 120 g with 150 kcal, a draft of 60 g gives 75 here.
  const { calories, ...macros } = previewAt(item, draft);
  // Unknown energy becomes null and gets a word; 0 remains a figure.
  const kcal = calories === undefined ? null : Math.round(calories);
  // The old figure is rounded like the new one, and is struck through beside it only when the two
  // whole numbers differ. A missing value becomes 0 here, but then the new figure is unknown too
  // and nothing is struck through.
  const before = Math.round(item.calories ?? 0);
  // An unknown macro is left out of the line, whereas one of 0 keeps its place.
  const lines = (['protein', 'carbs', 'fat'] as const).flatMap((macro) => {
    const value = macros[macro];
    return value === undefined ? [] : gramsOf(value, macro);
  });
  return (
    <View className="items-center gap-1">
      <View className="flex-row items-center gap-1.5">
        <FlameMark size={22} />
        {kcal === null ? (
          <Text className="text-muted-foreground">{t('common:unknown')}</Text>
        ) : (
          <NumericText testID="meal-item-kcal" className="font-sans-bold text-xl">
            {isolateLtr(`~${formatNumber(kcal)}`)}
          </NumericText>
        )}
        <Text className="text-muted-foreground text-sm">{t('common:units.kcalShort')}</Text>
        {kcal !== null && kcal !== before && (
          <NumericText className="text-muted-foreground text-xs line-through">
            {t('app:loggedMeal.item.was', {
              amount: t('common:values.kcalShort', { amount: formatNumber(before) }),
            })}
          </NumericText>
        )}
      </View>
      {lines.length > 0 && (
        <NumericText className="text-center text-muted-foreground text-sm">{lines.join(' · ')}</NumericText>
      )}
    </View>
  );
}

/**
 * The line about the sources is left out when the item's pricing is unknown, as there is no source
 * to speak of.
 */
const Sources = ({ item }: { item: LoggedMealItemView }): ReactNode => (
  <View className="gap-2">
    <ItemSourceTags {...item} />
    {item.pricedBy !== 'unknown' && (
      <NumericText className="text-muted-foreground text-xs">
        {t('app:loggedMeal.item.sourcesLine', { unit: unitWord(item.unit) })}
      </NumericText>
    )}
  </View>
);

function NotThis({ item, onPress }: { item: LoggedMealItemView; onPress: () => void }) {
  // Serves as the visible title and as the spoken label; the text below it is given as the hint.
  const title = t('app:loggedMeal.item.notThisTitle', { name: itemBareName(item) });
  return (
    <Pressable
      testID="meal-item-not-this"
      role="button"
      aria-label={title}
      accessibilityHint={t('app:loggedMeal.item.notThisBody')}
      onPress={onPress}
      className="flex-row items-center gap-3 active:opacity-60"
    >
      <View className="size-10 items-center justify-center rounded-full bg-muted">
        <Icon as={QuestionIcon} size={20} className="text-muted-foreground" />
      </View>
      <View className="min-w-0 flex-1">
        <Text className="font-sans-semibold text-sm">{title}</Text>
        <Text className="text-muted-foreground text-xs">{t('app:loggedMeal.item.notThisBody')}</Text>
      </View>
      <Icon as={CaretLeftIcon} size={16} className="text-muted-foreground" />
    </Pressable>
  );
}
