export { GymScreen as default } from '@/features/exercises/gym/gymScreen';
