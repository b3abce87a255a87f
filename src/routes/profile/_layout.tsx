/*
 * Puts the profile pages into one PlainStack, named by their route paths.
 */
import { PlainStack } from '@/app/root/plainStack';

const PAGES = ['index', 'goals', 'answers/index', 'answers/[topic]', 'awards/index', 'awards/ladder'];

export default function ProfileLayout() {
  return <PlainStack pages={PAGES} />;
}
