/*
 * Hands the address's id to the activity screen, as an empty string if it is absent.
 */
import { useLocalSearchParams } from 'expo-router';
import { ActivityDetailScreen } from '@/features/activity/activityDetailScreen';

export default function ActivityRoute() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  return <ActivityDetailScreen id={id} />;
}
