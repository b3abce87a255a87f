export { AwardsScreen as default } from '@/features/awards/awardsScreen';
