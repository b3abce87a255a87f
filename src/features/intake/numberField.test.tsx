/*
 * Checks which text the number fields report for what was typed, and when their error can be seen.
 * The shared mock is cleared before each test, so no call carries over.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { NumberField, WheelField } from './numberField';

const onChange = jest.fn();
beforeEach(() => onChange.mockClear());

// Only the first point survives, so 1.2.3 becomes 1.23. A step of 1 allows no point at all, which
// turns 175.5 into 1755.
test.each([
  [0.5, '12,5', '12.5'],
  [0.5, '1.2.3', '1.23'],
  [0.5, '.5', '.5'],
  [0.5, '5.', '5.'],
  [0.5, '-7 0 kg', '70'],
  [1, '175.5', '1755'],
])('counted in steps of %s, "%s" is %s', async (step, typed, number) => {
  await render(
    <WheelField testID="field" label="משקל" unit="ק״ג" value="" step={step} onChangeText={onChange} />,
  );
  await fireEvent.changeText(screen.getByTestId('field'), typed);
  expect(onChange).toHaveBeenCalledWith(number);
});

test.each([
  [false, 1],
  [true, 0],
])('what is wrong shows only while a number is asked for (disabled: %s)', async (disabled, messages) => {
  // A disabled field keeps quiet about its error, even though the error is still passed in.
  await render(<NumberField label="גיל" error="גיל 18 ומעלה" disabled={disabled} />);
  expect(screen.queryAllByText(/ומעלה/)).toHaveLength(messages);
});
