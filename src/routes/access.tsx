/*
 * Passes whoever opens /access on to /sign-in.
 */
import { Redirect } from 'expo-router';

export default function Access() {
  return <Redirect href="/sign-in" />;
}
