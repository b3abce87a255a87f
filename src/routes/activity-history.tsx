export { ActivityHistoryScreen as default } from '@/features/activity/history/activityHistoryScreen';
