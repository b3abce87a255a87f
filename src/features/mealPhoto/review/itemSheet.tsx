/*
 * Shows one food of the reading in a sheet with two faces: a desk for its questions and amount,
 * and a search for another food to take its place. The review holds which food is open and takes
 * each change at once, so finishing only closes the sheet and submits nothing. Local state keeps
 * the last open food and which face shows. Picking a food pins it to the item and leads back to
 * the desk, where the figures are worked out with it.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { itemView, previewTotals, unitFor } from '@/domain/meals/amounts/itemAmounts';
import type { PickedFood } from '@/domain/meals/amounts/itemBases';
import { takeSystemBack } from '@/platform/systemBack';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { NutritionPanel } from '@/ui/meal/nutritionPanel';
import { AmountField } from './amountField';
import { FoodPicker } from './foodPicker';
import type { MealPhotoReview } from './useMealPhotoReview';

/** One food of the meal: how much it was, what it was, or that it wasn't. */
export function MealPhotoItemSheet({ review }: { review: MealPhotoReview }) {
  const { editingItem, edit, lacksValues, onRemove, onPin, states, questions, answers, pins } = review;
  // A closing sheet keeps what it held.
  const [item, setItem] = useState(editingItem);
  // True while the search stands in place of the desk.
  const [picking, setPicking] = useState(false);
  const openId = editingItem?.id ?? null;
  // Starts as null rather than as the open id, so that a sheet mounted with a food already open
  // still goes through the opening step below.
  const [wasOpenId, setWasOpenId] = useState<string | null>(null);
  // Set during render, so React renders again before anything of the former food is shown. The
  // inequality ends the loop, and without an open food the last one stays.
  if (editingItem && editingItem !== item) setItem(editingItem);
  // Runs when another food is opened, not when the same food gets new data: a revision that
  // replaces the item under the same id leaves the present face alone. A food that has an amount
  // but no values opens right on the search, since no amount would help it. On closing, picking is
  // left as it was, so the content does not switch while the sheet goes away.
  if (openId !== wasOpenId) {
    setWasOpenId(openId);
    if (editingItem) setPicking(lacksValues(editingItem));
  }
  // picking can outlast the closing, so an open food is required too; otherwise a closed sheet
  // would go on taking the back button.
  const isChoosing = picking && editingItem !== null;
  // What takeSystemBack returns serves as the effect's clean-up, which React runs once the search
  // is left or the sheet unmounts.
  useEffect(() => {
    if (isChoosing) return takeSystemBack(() => setPicking(false));
  }, [isChoosing]);
  // This return has to stay below the hooks, whose order must be the same in each render. It
  // applies only until a food is first opened.
  if (!item) return null;
  const { id } = item;
  const { label } = itemView(item, states[id], questions, answers, pins[id]);
  const close = () => edit(null);

  // A refusal leaves both the food and the sheet as they are. The id is that of the render in
  // which the button was pressed, so waiting for the reply does not change which food is removed.
  async function remove(): Promise<void> {
    const isSure = await askToConfirm({
      title: t('app:nutrition.photo.removeConfirm'),
      body: label,
      confirm: t('common:actions.remove'),
    });
    if (!isSure) return;
    onRemove(id);
    close();
  }
  return (
    <Sheet
      open={editingItem !== null}
      onClose={close}
      title={label}
      initialSize="medium"
      resizable
      footer={
        picking ? (
          <GlassPillButton
            variant="activity"
            label={t('common:actions.back')}
            onPress={() => setPicking(false)}
          />
        ) : (
          <View className="flex-row gap-3">
            <View className="flex-1">
              <GlassPillButton
                testID="meal-item-remove"
                variant="activity"
                tone="destructive"
                label={t('common:actions.remove')}
                onPress={remove}
              />
            </View>
            <View className="flex-1">
              <GlassPillButton
                testID="meal-item-done"
                variant="activity"
                tone="brand"
                label={t('common:actions.finish')}
                onPress={close}
              />
            </View>
          </View>
        )
      }
    >
      <SheetScrollView showsVerticalScrollIndicator={false} automaticallyAdjustKeyboardInsets>
        {picking ? (
          <FoodPicker
            onPick={(food) => {
              onPin(id, food);
              setPicking(false);
            }}
          />
        ) : (
          <ItemDesk item={item} label={label} review={review} onPickOther={() => setPicking(true)} />
        )}
      </SheetScrollView>
    </Sheet>
  );
}

interface ItemDeskProps {
  item: ReadingItem;
  label: string;
  review: MealPhotoReview;
  /**
   * Used only while nothing is pinned; with a pin, the same button takes the pin away and so
   * returns to what was read.
   */
  onPickOther: () => void;
}

function ItemDesk({ item, label, review, onPickOther }: ItemDeskProps) {
  const { states, questions, answers, pins, onAnswer, onGrams, onPin } = review;
  const state = states[item.id];
  const pin: PickedFood | undefined = pins[item.id];
  // The meal's own sum, run over a list of one, so the panel follows this food's state, answers
  // and pin. A missing state or pin is passed as an empty object, not as an entry holding
  // undefined.
  const { kcal, proteinG, carbG, fatG } = previewTotals(
    [item],
    state ? { [item.id]: state } : {},
    questions,
    answers,
    pin ? { [item.id]: pin } : {},
  );
  const unit = unitFor(item);
  // The amount field takes the corrected amount whenever there is a state, even if that amount is
  // null, and the one read otherwise. Its key joins id, label and unit, so a revision that changes
  // one of these mounts a new field instead of keeping the old field's input.
  return (
    <View className="gap-5">
      {questions
        .filter(({ targetItemId }) => targetItemId === item.id)
        .map(({ id, prompt, options }) => (
          <View key={id} className="gap-2.5">
            <Text className="font-sans-medium">{prompt}</Text>
            <View className="flex-row flex-wrap gap-2">
              {options.map((option) => (
                <ChoiceChip
                  key={option}
                  label={option}
                  selected={answers[id] === option}
                  onSelectedChange={() => onAnswer(id, option)}
                />
              ))}
            </View>
          </View>
        ))}
      <View className="gap-2">
        <FieldLabel>{unit}</FieldLabel>
        <AmountField
          key={`${item.id} ${item.label} ${item.unit}`}
          grams={state ? state.grams : item.grams}
          unit={unit}
          label={label}
          onGrams={(grams) => onGrams(item.id, grams)}
        />
      </View>
      <Button variant="secondary" onPress={pin ? () => onPin(item.id, null) : onPickOther}>
        {t(pin ? 'app:nutrition.photo.backToRead' : 'app:nutrition.photo.somethingElse')}
      </Button>
      {kcal !== null && (
        <NutritionPanel
          key={item.id}
          estimated
          totals={{ kcal, protein: proteinG, carbs: carbG, fat: fatG }}
        />
      )}
    </View>
  );
}
