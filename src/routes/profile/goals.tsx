export { GoalsScreen as default } from '@/features/profile/goals/goalsScreen';
