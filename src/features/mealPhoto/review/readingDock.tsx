/*
 * Puts a field for a sentence and a single button under the reading. The button saves when nothing
 * is wanting; otherwise it names the first food that holds up the save, and opens it.
 */
import { needsTrainee } from '@/domain/meals/reading/reviewRules';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { MealPageDock } from '@/ui/meal/mealPageDock';
import type { MealPhotoReview } from './useMealPhotoReview';

interface MealPhotoDockProps {
  review: MealPhotoReview;
  safeBottom: number;
  onHeight: (height: number) => void;
}

/** Under a reading that the trainee looks over: to say what isn't right, and to save. */
export function MealPhotoDock({ review, safeBottom, onHeight }: MealPhotoDockProps) {
  const { flow, revising, revise, save, canSave, incomplete, lacksValues, edit } = review;
  // A review that is settling shows no dock, so neither a revision nor a save can be started from
  // here meanwhile.
  if (!needsTrainee(flow) || (flow.phase === 'review' && flow.settling)) return null;
  // The button stays enabled for an incomplete food although the meal can't be saved, because the
  // press then opens that food. During a revision both canSave and incomplete are unset, which
  // disables it.
  return (
    <MealPageDock
      busy={revising}
      safeBottom={safeBottom}
      onHeight={onHeight}
      onSend={async (sentence) => {
        // An applied revision is not enough for true: the sentence itself must have been read as
        // well.
        const outcome = await revise(sentence);
        return outcome.status === 'applied' && outcome.sentenceRead;
      }}
    >
      <GlassPillButton
        testID="meal-save"
        variant="activity"
        tone="brand"
        label={
          incomplete
            ? t(
                lacksValues(incomplete)
                  ? 'app:nutrition.photo.replaceItem'
                  : 'app:nutrition.photo.completeItem',
                {
                  name: incomplete.label,
                },
              )
            : t('common:actions.save')
        }
        disabled={!canSave && !incomplete}
        onPress={incomplete ? () => edit(incomplete.id) : save}
      />
    </MealPageDock>
  );
}
