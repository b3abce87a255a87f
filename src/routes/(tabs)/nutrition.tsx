export { NutritionScreen as default } from '@/features/nutrition/nutritionScreen';
