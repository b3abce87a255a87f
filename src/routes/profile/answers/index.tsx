/*
 * Shows the profile answers with no topic chosen.
 */
import { AnswersScreen } from '@/features/profile/answers/answersScreen';

export default function ProfileAnswers() {
  return <AnswersScreen />;
}
