/*
 * Renders the text field and checks what it shows, what it reports to its owner and to the form
 * around it, and which props lock it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FormInteractionContext, Input } from './input';

const typed = jest.fn();
const field = () => screen.getByTestId('field');

test('a number field keeps digits only', async () => {
  await render(<Input testID="field" variant="number" defaultValue="a1b2" onChangeText={typed} />);
  expect(field()).toHaveDisplayValue('12');
  // The separator, the space and the unit are all dropped, both for the listener and in the field,
  // which keeps its own text as no value is passed.
  await fireEvent.changeText(field(), '1,000 g');
  expect(typed).toHaveBeenCalledWith('1000');
  expect(field()).toHaveDisplayValue('1000');
});

test('a field tells its form when it is in use', async () => {
  const onFocusChange = jest.fn();
  await render(
    <FormInteractionContext value={{ onInteract: jest.fn(), onFocusChange }}>
      <Input testID="field" />
    </FormInteractionContext>,
  );
  await fireEvent(field(), 'focus');
  await fireEvent(field(), 'blur');
  expect(onFocusChange.mock.calls.flat()).toEqual([true, false]);
});

// The last row shows that disabled set to false does not outweigh editable set to false: either
// one is enough to lock the field.
test.each([{ disabled: true }, { editable: false }, { disabled: false, editable: false }])(
  'with %p a field takes no text',
  async (props) => {
    await render(<Input testID="field" {...props} />);
    expect(field()).toBeDisabled();
    expect(field()).toHaveProp('editable', false);
  },
);
