export { SummaryScreen as default } from '@/features/workoutDay/summary/summaryScreen';
