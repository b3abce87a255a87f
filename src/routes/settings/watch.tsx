export { WatchSettingsScreen as default } from '@/features/settings/watch/watchSettingsScreen';
