/*
 * Puts the workout pages into one PlainStack, named by their route paths.
 */
import { PlainStack } from '@/app/root/plainStack';

const PAGES = ['index', 'summary', 'recap'];

export default function WorkoutLayout() {
  return <PlainStack pages={PAGES} />;
}
