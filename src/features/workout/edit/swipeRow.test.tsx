/*
 * Deletes rows of a small list in quick succession and checks that exactly the pressed ones are
 * gone once the animations have run.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { FakePhone } from '@/testing/fakePhone';
import { SwipeRow } from './swipeRow';

function Rows() {
  const [names, setNames] = useState(['first', 'second', 'third', 'fourth']);
  return names.map((name, place) => (
    <SwipeRow
      key={name}
      label="delete"
      what={name}
      open={false}
      onOpenChange={() => {}}
      onDelete={() => setNames((before) => before.filter((_, at) => at !== place))}
      endWidth={0}
    >
      <Text>{`row ${name}`}</Text>
    </SwipeRow>
  ));
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('rows that leave one after the other, one of them pressed twice, take no other along', async () => {
  await render(<Rows />, { wrapper: FakePhone });
  // A row slides out for 170 ms and collapses for 240, so the second press at 150 ms meets a row
  // already leaving. "third" is pressed at 300 and moves from place 1+1 to 1 when "second" goes at
  // about 410; with its old callback it would delete "fourth".
  for (const name of ['second', 'second', 'third']) {
    await fireEvent.press(screen.getByRole('button', { name: `delete: ${name}` }));
    await act(async () => jest.advanceTimersByTime(150));
  }
  await act(async () => jest.advanceTimersByTime(2000));
  expect(screen.getAllByText(/^row/).map(({ props }) => props.children)).toEqual(['row first', 'row fourth']);
});
