import { useLocalSearchParams, useNavigation } from 'expo-router';
import { NutritionScreen } from '@/features/nutrition/nutritionScreen';

export default function Nutrition() {
  // Not the router's: that one sets nothing while the app starts on this page.
  const navigation = useNavigation<{ setParams: (params: { mealRetry?: string }) => void }>();
  const { mealRetry } = useLocalSearchParams<{ mealRetry?: string }>();
  return (
    <NutritionScreen
      tellsMeal={mealRetry === 'text'}
      onTellsMeal={() => navigation.setParams({ mealRetry: undefined })}
    />
  );
}
