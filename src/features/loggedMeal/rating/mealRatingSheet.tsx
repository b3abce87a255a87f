/*
 * Holds the state of one talk about a meal and saves it while it goes on. The transcript reports
 * what was pressed, the functions of `ratingTalk` turn that into the next talk, and the footer
 * offers to finish once the shown step is `done`. Rating and fullness are sent with each answer; a
 * portion waits until the talk is finished or closed. Both of those ways out end in `leave`, which
 * tells the parent once.
 */
import { useRef, useState } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import type { MealAftermath } from '@/contracts/nutrition/ledger';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { answered, beginTalk, portionToSave, type RatingTalk, shownStep, skipped } from './ratingTalk';
import { RatingTranscript } from './ratingTranscript';
import { useRatingWrites } from './useRatingWrites';

interface MealRatingSheetProps {
  open: boolean;
  mealId: string;
  /**
   * Read when a talk starts; a change during the talk doesn't alter its answers.
   */
  aftermath?: MealAftermath;
  /** Hears whether the meal has a rating by now. */
  onClose: (rated: boolean) => void;
}

/** After a meal the coach asks how it was, how full it made, and how much of it was eaten. */
export function MealRatingSheet(props: MealRatingSheetProps) {
  // A new value here becomes a new key and mounts `Talk` afresh. Without the key, the answers, the
  // skips and the closed flag of the last talk would live on.
  const [openedAt] = useFreshOnOpen(props.open, Date.now);
  return <Talk key={openedAt} {...props} />;
}

/**
 * A portion of 1 gets here only if another was stored, as `portionToSave` gives null for an
 * unchanged one. Stored 0.5 and chosen 1 therefore reads as restored.
 */
function savedText(portion: number | null): string {
  if (portion === null) return t('app:loggedMeal.feeling.ratingSaved');
  return t(portion === 1 ? 'app:loggedMeal.feeling.portionRestored' : 'app:loggedMeal.feeling.portionSaved');
}

function Talk({ open, mealId, aftermath, onClose }: MealRatingSheetProps) {
  const [talk, setTalk] = useState(() => beginTalk(aftermath));
  const { saveAnswers, savePortion } = useRatingWrites(mealId, talk);
  const [saving, setSaving] = useState(false);
  // A ref, since a `finish` that is still waiting has to see a close that came after it began.
  const isClosed = useRef(false);
  const scroll = useRef<ScrollViewInstance>(null);
  const isDone = shownStep(talk) === 'done';

  const failed = (error: unknown) =>
    tellFailure('meal-rating', 'save', error, t('app:loggedMeal.feeling.saveFailed'));
  // The next question shows without waiting for the save. If that fails, the answers stay in the
  // state and `finish` sends them again.
  function say(next: RatingTalk): void {
    setTalk(next);
    saveAnswers(next).catch(failed);
  }
  // `close` may start `finish` and leave at once; when the save is through, `finish` comes here a
  // second time and must not call the parent again.
  function leave(rated: boolean): void {
    if (!isClosed.current) onClose(rated);
    isClosed.current = true;
  }
  async function finish(): Promise<void> {
    if (saving) return;
    setSaving(true);
    const portion = portionToSave(talk);
    try {
      // Answers go first: if they fail, the portion isn't sent, no success is told, and a sheet
      // that is still open stays so for another try.
      await saveAnswers(talk);
      if (portion !== null) await savePortion(portion);
      showToast(savedText(portion));
      // True without a check: the portion and the end are only reached once there is a rating.
      leave(true);
    } catch (error) {
      failed(error);
    }
    setSaving(false);
  }
  /** What was said is saved all the same. On a slow line nobody is kept waiting for it. */
  function close(): void {
    // Only `finish` calls `savePortion`, so a chosen portion would be lost without this. The other
    // answers were already sent by `say`.
    if (talk.portion !== null) finish();
    leave(talk.rating !== null);
  }

  return (
    <Sheet
      open={open}
      onClose={close}
      title=""
      accessibilityLabel={t('app:loggedMeal.feeling.menuEntry')}
      initialSize="fit"
      followsBody
      footer={
        isDone ? (
          <GlassPillButton
            testID="rating-finish"
            variant="activity"
            tone="brand"
            label={t('common:actions.finish')}
            busy={saving}
            onPress={finish}
          />
        ) : (
          <Button
            testID="rating-later"
            variant="muted"
            size="compact"
            className="self-center"
            onPress={close}
          >
            {t('common:actions.notNow')}
          </Button>
        )
      }
    >
      <SheetScrollView
        ref={scroll}
        showsVerticalScrollIndicator={false}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: true })}
      >
        <View className="pb-2">
          <RatingTranscript
            talk={talk}
            onAnswer={(answer) => say(answered(talk, answer))}
            onSkip={() => setTalk(skipped(talk))}
            onReopen={(reopened) => setTalk({ ...talk, reopened })}
          />
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
