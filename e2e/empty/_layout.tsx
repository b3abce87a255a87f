import { Stack } from 'expo-router';

/** The least that an app on our stack can be; `npm run bench` measures ours against it. */
export default function EmptyLayout() {
  return <Stack screenOptions={{ headerShown: false }} />;
}
