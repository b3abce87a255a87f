import { useLocalSearchParams, useRouter } from 'expo-router';
import { NutritionScreen } from '@/features/nutrition/nutritionScreen';

export default function Nutrition() {
  const router = useRouter();
  const { mealRetry } = useLocalSearchParams<{ mealRetry?: string }>();
  return (
    <NutritionScreen
      tellsMeal={mealRetry === 'text'}
      onTellsMeal={() => router.setParams({ mealRetry: undefined })}
    />
  );
}
