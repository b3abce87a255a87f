/*
 * Puts the settings pages into one PlainStack, named by their route paths.
 */
import { PlainStack } from '@/app/root/plainStack';

const PAGES = ['index', 'notifications', 'account', 'watch', 'about'];

export default function SettingsLayout() {
  return <PlainStack pages={PAGES} />;
}
