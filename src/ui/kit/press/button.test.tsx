/*
 * Presses the text button, the pill and the round icon button, then checks what reached the
 * handler and what was counted. One handler mock and one list of tracked presses serve the whole
 * file and are emptied before each test, so an assertion sees only its own presses. The later
 * tests look at what is drawn instead: the busy state, the colour of a pill's glyph, and where an
 * icon stands once the label's lines are laid out.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { StyleSheet, View } from 'react-native';
import { Button } from './button';
import { GlassIconButton } from './glassIconButton';
import { GlassPillButton } from './glassPillButton';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`. The list is first read when a press is tracked, long after it has been
 * set up.
 */
const mockPresses: unknown[] = [];

jest.mock('@/session/analytics/tracker', () => ({
  analytics: {
    currentScreen: () => null,
    track: (_name: string, props: object, event: { target: string }) =>
      mockPresses.push([event.target, props]),
  },
}));

const SAVE = 'שמירה';
const onPress = jest.fn();

beforeEach(() => {
  // Emptied in place, because the mocked tracker keeps pushing to this same array.
  mockPresses.length = 0;
  onPress.mockClear();
});

test('a press runs once, without its event, and is counted as a button', async () => {
  await render(
    <Button testID="save" onPress={onPress}>
      {SAVE}
    </Button>,
  );
  await userEvent.press(screen.getByRole('button', { name: SAVE }));
  // One call with no arguments. Handing `onPress` straight to the pressable would put the event in
  // the inner list.
  expect(onPress.mock.calls).toEqual([[]]);
  expect(mockPresses).toEqual([['save', { kind: 'button' }]]);
});

test.each([
  ['disabled', <Button key="" disabled onPress={onPress} />],
  ['loading', <Button key="" loading onPress={onPress} />],
  ['inert', <Button key="" inert onPress={onPress} />],
  ['busy pill', <GlassPillButton key="" label="" busy onPress={onPress} />],
  ['disabled pill', <GlassPillButton key="" label="" disabled onPress={onPress} />],
  ['disabled round', <GlassIconButton key="" size={44} fallbackIcon={null} disabled onPress={onPress} />],
])('a %s button takes no press and counts none', async (_, button) => {
  await render(button);
  await userEvent.press(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
  expect(mockPresses).toEqual([]);
});

test('a busy pill is not announced as disabled', async () => {
  await render(<GlassPillButton label="שולחים" busy onPress={onPress} />);
  // `busy` only takes the press handler away, so the pill reports busy while its disabled state
  // stays false.
  expect(screen.getByRole('button')).toBeBusy();
  expect(screen.getByRole('button')).toBeEnabled();
});

// These three tones have strong fills as activity pills, but share the pale brand tint when
// compact, so a glyph in their activity colours would be lost on it.
test.each(['brand', 'ink', 'paper'] as const)(
  "the glyph of a compact %s pill stands out on the pill's tint",
  async (tone) => {
    await render(<GlassPillButton label={SAVE} tone={tone} icon={PlusIcon} onPress={onPress} />);
    expect(screen.getByTestId('phosphor-react-native-plus-bold').props.className).toContain('text-brand');
  },
);

test('an icon stands beside the lines of its label, however the label breaks', async () => {
  await render(
    <Button icon={<View testID="icon" />} onPress={onPress}>
      {SAVE}
    </Button>,
  );
  // Fakes a text layout with one line per number, each number being where that line starts.
  const breakAt = (...starts: number[]) =>
    fireEvent(screen.getByText(SAVE, { exact: false }), 'textLayout', {
      nativeEvent: { lines: starts.map((x) => ({ x })) },
    });
  const room = () => [
    StyleSheet.flatten(screen.getByTestId('icon').parent?.props.style).start,
    StyleSheet.flatten(screen.getByText(SAVE, { exact: false }).props.style).width,
  ];
  await breakAt(42, 30);
  // Of lines starting at 42 and 30 the smaller start places the icon, and the label gets no fixed
  // width. Below, a single line starting at 0.4 puts it at 0.
  expect(room()).toEqual([30, undefined]);
  await breakAt(0.4);
  expect(room()).toEqual([0, undefined]);
});
