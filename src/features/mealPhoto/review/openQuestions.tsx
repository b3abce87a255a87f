/*
 * Lists the questions that have no target food, each in a card with its prompt and present answer;
 * a new answer goes to the review under the question's id. With none of them, nothing is drawn.
 */
import { View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { ClarifyAnswer, ClarifyPrompt } from '../clarify/clarifyCard';
import type { MealPhotoReview } from './useMealPhotoReview';

/** Questions about the meal as a whole. Those about one food stand with it. */
export function OpenQuestions({ questions, answers, onAnswer }: MealPhotoReview) {
  const open = questions.filter(({ targetItemId }) => targetItemId === null);
  return open.map((question) => (
    <Card key={question.id} testID="meal-open-question" className="p-4">
      <View className="gap-4">
        <ClarifyPrompt prompt={question.prompt} />
        <ClarifyAnswer
          question={question}
          answer={answers[question.id]}
          itemGrams={null}
          onAnswer={(option) => onAnswer(question.id, option)}
        />
      </View>
    </Card>
  ));
}
