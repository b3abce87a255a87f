/*
 * Shows the profile answers for the topic in the address; an unknown topic becomes undefined, as
 * on the index page.
 */
import { useLocalSearchParams } from 'expo-router';
import { isAnswersTopic } from '@/domain/profile/answerFacts';
import { AnswersScreen } from '@/features/profile/answers/answersScreen';

export default function ProfileAnswersTopic() {
  const { topic } = useLocalSearchParams();
  return <AnswersScreen topic={isAnswersTopic(topic) ? topic : undefined} />;
}
