/*
 * Sends whoever opens the tabs without naming one to /today.
 */
import { Redirect } from 'expo-router';

export default function TabsHome() {
  return <Redirect href="/today" />;
}
