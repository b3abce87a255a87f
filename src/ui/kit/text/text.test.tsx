/*
 * Checks what `Text` and `NumericText` hand to the platform: the characters, with their invisible
 * direction marks, and the props for classes, style, scale and accessibility. Each case draws one
 * element with the test id "text" and looks at its content or props. The marks are written as
 * escapes, since they can't be seen in the expected strings.
 */
import { render, screen } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { LTR_TEXT_STYLE } from '../direction';
import { NumericText } from './bidiText';
import { Text, TextClassContext } from './text';
import { ReadingSurface } from './textScale';

const MARK = '\u200f';

/**
 * `screen` follows the latest render, so a test may draw twice if it reads the first result before
 * the second call.
 */
async function drawn(text: ReactElement) {
  await render(text);
  return screen.getByTestId('text');
}

describe('the mark that makes a line Hebrew', () => {
  // The usual normalizer folds white space, which would turn the line break between two paragraphs
  // into a space.
  const exactly = { normalizer: (text: string) => text };

  // With several children only the first gets the leading mark, and later ones get one after each
  // line break. Null has no paragraph to mark and passes through unchanged.
  test.each<[string, ReactNode, string]>([
    ['a time', '12:30', `${MARK}12:30`],
    ['a number', 5, `${MARK}5`],
    ['words around a number', ['נשארו ', 3, ' סטים'], `${MARK}נשארו 3 סטים`],
    [
      'each paragraph',
      ['8 חזרות\n', 'Bench Press\n-2.5 ק״ג'],
      `${MARK}8 חזרות\n${MARK}Bench Press\n${MARK}\u2066-2.5\u2069 ק״ג`,
    ],
    ['no text', null, ''],
  ])('leads %s', async (_, children, shown) => {
    expect(await drawn(<Text testID="text">{children}</Text>)).toHaveTextContent(shown, exactly);
  });

  test('is left out of a Latin name, which runs left to right and so loses its end when it is cut', async () => {
    // JSX makes two children of this, so the Latin check has to look at the pieces joined.
    const name = await drawn(<Text testID="text">Chicken breast, {'grilled'}</Text>);
    expect(name).toHaveTextContent('Chicken breast, grilled', exactly);
    expect(StyleSheet.flatten(name.props.style)).toMatchObject(LTR_TEXT_STYLE);
    // The default `text-start` is swapped for `text-end`, which keeps the text on the app's start
    // side although it runs the other way.
    expect(name.props.className).toContain('text-end');
  });

  test('is left out where the style runs left to right', async () => {
    // "12:30" has no Latin letter, so the direction comes from the style alone; when flattened,
    // the later entry wins over "rtl".
    const style = [{ writingDirection: 'rtl' as const }, LTR_TEXT_STYLE];
    expect(
      await drawn(
        <Text testID="text" style={style}>
          12:30
        </Text>,
      ),
    ).toHaveTextContent('12:30', exactly);
  });

  test.each([
    ['ב-12:30', `${MARK}ב-12:30`],
    ['120 גרם', '120 גרם'],
  ])('in "%s" stands before a leading word only', async (text, shown) => {
    expect(await drawn(<NumericText testID="text">{text}</NumericText>)).toHaveTextContent(shown, exactly);
  });

  // U+2066 opens a left-to-right isolate and U+2069 closes it, which keeps the sign in front of
  // its number.
  const signed = (number: string) => `\u2066${number}\u2069`;

  test.each([
    ['Text', Text],
    ['NumericText', NumericText],
  ])('goes with others that keep a sign in front of its number: %s', async (_, Drawing) => {
    // Only a sign at the start or after a space or "(" belongs to the number. The hyphen in
    // "ב-3.5" follows a letter and the one in "8-10" a digit, so both stay bare.
    const words = '-5% מאז אתמול, +2.5 מאז ב-3.5 (8-10)';
    const shown = `${MARK}${signed('-5%')} מאז אתמול, ${signed('+2.5')} מאז ב-3.5 (8-10)`;
    expect(await drawn(<Drawing testID="text">{words}</Drawing>)).toHaveTextContent(shown, exactly);
  });

  test('finds signs in the pieces of a text too', async () => {
    // The number is a child of its own, so its sign is found at the start of that piece.
    const change = <Text testID="text">השבוע {-2.5}.</Text>;
    expect(await drawn(change)).toHaveTextContent(`${MARK}השבוע ${signed('-2.5')}.`, exactly);
  });
});

test('a parent colours the texts inside it, and the caller has the last word', async () => {
  const colored = (className?: string) => (
    <TextClassContext value="text-brand">
      <Text testID="text" variant="title" className={className} />
    </TextClassContext>
  );
  expect((await drawn(colored())).props.className).toBe(
    'text-start font-sans-semibold text-title text-brand',
  );
  // The caller's classes come last and push out those they clash with: `text-center` replaces
  // `text-start`, and `text-info` replaces the parent's `text-brand`.
  expect((await drawn(colored('text-center text-info'))).props.className).toBe(
    'font-sans-semibold text-title text-center text-info web:text-balance',
  );
});

test('left-to-right text keeps the side of the app that its classes name', async () => {
  const { className } = (await drawn(<Text testID="text" style={LTR_TEXT_STYLE} />)).props;
  expect(className).toContain('text-end');
});

test('titles are headings, and the surface caps how far text grows', async () => {
  const title = <Text testID="text" variant="title" maxFontSizeMultiplier={1.6} />;
  // Outside a provider the surface is "dense", which cuts the asked 1.6 to 1.353; the reading
  // surface lets 1.6 through.
  expect((await drawn(title)).props).toMatchObject({ role: 'heading', maxFontSizeMultiplier: 1.353 });
  expect((await drawn(<ReadingSurface>{title}</ReadingSurface>)).props.maxFontSizeMultiplier).toBe(1.6);
});

test('what appears as news is read out on a phone', async () => {
  expect(
    await drawn(
      <Text testID="text" aria-live="polite">
        נשמר
      </Text>,
    ),
  ).toHaveProp('accessibilityLiveRegion', 'polite');
  // An alert without `aria-live` still gets a live region, as its role alone isn't read out.
  expect(
    await drawn(
      <Text testID="text" role="alert">
        לא נשמר
      </Text>,
    ),
  ).toHaveProp('accessibilityLiveRegion', 'polite');
});
