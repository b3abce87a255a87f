export { RecommendationsScreen as default } from '@/features/recipes/recommendationsScreen';
