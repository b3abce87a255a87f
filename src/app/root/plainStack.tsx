import { Stack } from 'expo-router';
import { oneCopyId } from './stackTable';

interface PlainStackProps {
  /** The routes of its folder, the first page first. */
  pages: readonly string[];
}

/** Pages that lead on from each other, each with a header of its own. Two quick taps on a row open its page once. */
export const PlainStack = ({ pages }: PlainStackProps) => (
  <Stack screenOptions={{ headerShown: false }}>
    {pages.map((name) => (
      <Stack.Screen key={name} name={name} dangerouslySingular={oneCopyId} />
    ))}
  </Stack>
);
