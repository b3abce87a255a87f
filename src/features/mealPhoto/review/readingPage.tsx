/*
 * Lays out a reading as a meal page, with the heading first and then the insight, the total, the
 * questions and foods, and a word on confidence. All of it is fed from the one review that the
 * caller holds, so an answer or correction given in one part changes the figures in the others
 * with the next render. Pressing a food only marks it as open in the review; the sheet for it is
 * not drawn here.
 */
import { View } from 'react-native';
import { holdsReading } from '@/domain/meals/flow/flowPhases';
import { needsTrainee } from '@/domain/meals/reading/reviewRules';
import { t } from '@/session/i18n/t';
import { StaggerIn } from '@/ui/chrome/staggerIn';
import { Card } from '@/ui/kit/card';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { HANDOVER_BODY_DELAY_MS, HANDOVER_TOTAL_DELAY_MS, mealTitleMaxFontScale } from '@/ui/meal/mealPage';
import { MealPageBody, MealPageItems } from '@/ui/meal/mealPageBody';
import { MealPageDrawer } from '@/ui/meal/mealPageDrawer';
import { MealPageHeading } from '@/ui/meal/mealPageHeading';
import { MealPhotoAnswerRecovery } from './answerRecovery';
import { MealItems } from './itemRow';
import { OpenQuestions } from './openQuestions';
import { MealPhotoTotal } from './readingTotal';
import type { MealPhotoReview } from './useMealPhotoReview';

interface MealReadingPageProps {
  review: MealPhotoReview;
  /**
   * Handed on to the drawer as it is.
   */
  footHeight: number;
}

/** What was read, as the meal that it is about to become, for the trainee to look over. */
export const MealReadingPage = withReadingText(({ review, footHeight }: MealReadingPageProps) => {
  const { flow, items } = review;
  // The two tests do different work: the first asks whether the trainee has to look at the flow,
  // the second makes sure that there is a reading to take apart below.
  if (!needsTrainee(flow) || !holdsReading(flow)) return null;
  const { mealName, insight, servedForSeveral } = flow.reading;
  // Without a meal name the title is made of the foods' labels, such as "rice, stew". They come
  // from the list as it was read, so a food that the trainee removed is still named there, though
  // its row is gone. Answers that could not be applied stand before the questions and foods, since
  // the meal can't be saved until they are acknowledged.
  return (
    <MealPageDrawer
      enter
      footHeight={footHeight}
      heading={
        <MealPageHeading
          title={mealName ?? items.map(({ label }) => label).join(', ')}
          name={review.name}
          onName={review.onName}
          renaming={review.renaming}
          onRename={review.startRenaming}
        />
      }
    >
      <MealPageBody
        lead={
          (insight || servedForSeveral) && (
            <StaggerIn delayMs={HANDOVER_BODY_DELAY_MS}>
              <View className="gap-2">
                {insight && <Insight insight={insight} />}
                {servedForSeveral && (
                  <Text className="text-muted-foreground text-sm">
                    {t('app:nutrition.photo.servedForSeveral')}
                  </Text>
                )}
              </View>
            </StaggerIn>
          )
        }
        values={
          <StaggerIn delayMs={HANDOVER_TOTAL_DELAY_MS}>
            <MealPhotoTotal {...review} />
          </StaggerIn>
        }
        items={
          <MealPageItems>
            <MealPhotoAnswerRecovery
              answers={review.unappliedAnswers}
              busy={review.revising}
              onAcknowledge={review.acknowledgeAnswers}
            />
            <OpenQuestions {...review} />
            <MealItems {...review} onEdit={review.edit} />
          </MealPageItems>
        }
        confidence={
          <Text className="text-center text-muted-foreground text-sm">
            {t('app:nutrition.confidence.pending')}
          </Text>
        }
      />
    </MealPageDrawer>
  );
});

/**
 * The text column takes the width that the face leaves and may shrink below its content, so a long
 * insight wraps inside the card. Only the title is given a cap on its growth here.
 */
const Insight = ({ insight }: { insight: string }) => (
  <Card className="flex-row items-center gap-3 p-4">
    <UmoFace tile />
    <View className="min-w-0 flex-1">
      <Text className="font-sans-semibold" maxFontSizeMultiplier={mealTitleMaxFontScale('base')}>
        {t('app:nutrition.photo.insightTitle')}
      </Text>
      <Text className="text-muted-foreground text-sm">{insight}</Text>
    </View>
  </Card>
);
