export { RecapScreen as default } from '@/features/workoutDay/recap/recapScreen';
