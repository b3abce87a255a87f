export { WorkoutDayScreen as default } from '@/features/workoutDay/day/workoutDayScreen';
