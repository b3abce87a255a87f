/*
 * Leads to the same onboarding step as the a01 route.
 */
import { Redirect } from 'expo-router';

export default function A02() {
  return <Redirect href="/onboarding?step=02" />;
}
