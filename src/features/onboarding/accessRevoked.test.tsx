/*
 * Presses the support button twice, once with a link that opens and once with one that doesn't,
 * and expects a dialog only after the second.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { openPublicLink } from '@/session/publicLinks';
import { AccessRevoked } from './accessRevoked';

jest.mock('@/session/publicLinks', () => ({ openPublicLink: jest.fn(), PUBLIC_LINKS: {} }));
// A plain text takes the button's props, so label and press still work.
jest.mock('@/ui/kit/press/button', () => ({ Button: jest.requireActual('react-native').Text }));

test('a support page that does not open is told of', async () => {
  await render(<AccessRevoked />);
  const support = screen.getByLabelText('לפנות לתמיכה');

  // Success goes first, since a dialog left by the failure would still be current.
  jest.mocked(openPublicLink).mockResolvedValueOnce(true);
  await fireEvent.press(support);
  expect(currentDialog()).toBeUndefined();

  jest.mocked(openPublicLink).mockResolvedValueOnce(false);
  await fireEvent.press(support);
  expect(currentDialog()?.title).toMatch('לא הצלחנו לפתוח');
});
