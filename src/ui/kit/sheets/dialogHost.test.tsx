/*
 * Runs questions through `showDialog` and the mounted host together, checking their order, repeats
 * of an open question and the answer that back gives.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { showDialog } from '@/platform/dialogs';
import { DialogHost } from './dialogHost';

const KEEP = { id: 'keep', label: 'השארה', kind: 'cancel' } as const;
const DELETE = { id: 'delete', label: 'מחיקה', kind: 'destructive' } as const;

const ask = async (title: string, buttons: Parameters<typeof showDialog>[0]['buttons']) => {
  let answer: string | undefined;
  await act(() => {
    showDialog({ title, buttons }).then((id) => {
      answer = id;
    });
  });
  // A getter, since the answer is set later; it gives undefined while the dialog waits.
  return () => answer;
};
const back = (title: string) => fireEvent(screen.getByLabelText(title), 'requestClose');

test('dialogs wait for each other, and back presses the way out', async () => {
  await render(<DialogHost />);
  const first = await ask('למחוק?', [KEEP, DELETE]);
  const second = await ask('נמחק', [{ id: 'ok', label: 'הבנתי' }]);
  const again = await ask('למחוק?', [KEEP, DELETE]);
  // Asking what is already on screen settles at once and doesn't join the queue.
  expect(again()).toBe('');
  expect(screen.queryByText(/נמחק/)).toBeNull();

  await fireEvent.press(screen.getByTestId('dialog-delete'));
  expect([first(), second()]).toEqual(['delete', undefined]);
  await back('נמחק');
  expect(second()).toBe('ok');

  // The way out is found by its kind, even when it stands last.
  const third = await ask('למחוק?', [DELETE, KEEP]);
  await back('למחוק?');
  expect(third()).toBe('keep');
});
