export { AwardLadderScreen as default } from '@/features/awards/awardLadderScreen';
