/*
 * Renders `QueryState` under combinations of its flags and compares which of its faces are on
 * screen. The rows fix which state wins: held data over loading and errors, unavailability over
 * held data, and loading over unavailability.
 */
import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { QueryState } from './queryState';
import { Text } from './text/text';

type Flags = Omit<ComponentProps<typeof QueryState>, 'children'>;

/**
 * The expected lists must keep this order, since the filter below returns faces in it.
 */
const FACES = [
  'query-state-error',
  'query-state-unavailable',
  'query-state-loading',
  'query-state-stale',
  'content',
];

test.each<[string, Partial<Flags>, string[]]>([
  ['first load', { pending: true }, ['query-state-loading']],
  ['failed', { error: true }, ['query-state-error']],
  ['there', { hasData: true }, ['content']],
  ['loading again', { pending: true, hasData: true }, ['content']],
  ['failed to refresh', { error: true, refetchError: true, hasData: true }, ['query-state-stale', 'content']],
  ['unavailable', { hasData: true, availability: 'unavailable' }, ['query-state-unavailable']],
  ['not known yet', { pending: true, availability: 'unavailable' }, ['query-state-loading']],
])('%s', async (_, flags, faces) => {
  await render(
    <QueryState pending={false} error={false} hasData={false} {...flags}>
      <Text testID="content">10</Text>
    </QueryState>,
  );
  // Comparing the whole list also proves that the other faces are absent.
  expect(FACES.filter((face) => screen.queryByTestId(face))).toEqual(faces);
});
