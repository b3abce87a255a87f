import { Stack } from 'expo-router';

/** Pages that lead on from each other, each with a header of its own. */
export const PlainStack = () => <Stack screenOptions={{ headerShown: false }} />;
