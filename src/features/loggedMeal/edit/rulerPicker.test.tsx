/*
 * Renders the ruler with a parent that feeds each reported value straight back, as the edit
 * sheet's state would, and checks that the scroll offset handed to the list survives that round
 * trip.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { RulerPicker } from './rulerPicker';

const NOTCH = 16;
const ALL = { includeHiddenElements: true };

function Amount() {
  const [value, setValue] = useState(100);
  return <RulerPicker step={5} end={1000} value={value} onPass={setValue} onPick={setValue} />;
}

test('nothing pulls the ruler back while a finger moves it', async () => {
  await render(<Amount />);
  await fireEvent(screen.getByTestId('meal-ruler', ALL), 'layout', {
    nativeEvent: { layout: { width: 320 } },
  });
  const ruler = () => screen.getByTestId('meal-ruler-scroll', ALL);
  const start = ruler().props.contentOffset;
  await fireEvent(ruler(), 'scrollBeginDrag');
  // Notch 30 reports (30 + 1) * 5 = 155, so the parent re-renders with a new value.
  await fireEvent.scroll(ruler(), { nativeEvent: { contentOffset: { x: 30 * NOTCH } } });
  // Compared by identity: an equal offset in a new object would fail too.
  expect(ruler().props.contentOffset).toBe(start);
});
