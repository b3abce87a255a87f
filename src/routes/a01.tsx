/*
 * Forwards this address to the onboarding route with step 02.
 */
import { Redirect } from 'expo-router';

export default function A01() {
  return <Redirect href="/onboarding?step=02" />;
}
