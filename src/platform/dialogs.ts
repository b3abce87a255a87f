import { createSharedState } from './sharedState';

export type DialogButton = { id: string; label: string; kind?: 'default' | 'cancel' | 'destructive' };
export type Dialog = { title: string; body?: string; buttons: DialogButton[] };
type Open = Dialog & { key: number; choose: (id: string) => void };

/**
 * Questions and news that interrupt. The phone's own alerts hold three buttons and the browser shows none, so the app
 * draws them itself: the host mounted at the root shows the first of the waiting dialogs over everything.
 */
const waiting = createSharedState<readonly Open[]>([]);
let nextKey = 1;

/**
 * Resolves with the id of the button that was pressed; the system's back presses the cancel button. Nothing was
 * chosen, "", when the app took the dialog away, nor when the same one waits already: the second of two quick taps asks
 * nothing new.
 */
export function showDialog(dialog: Dialog): Promise<string> {
  const isSame = ({ title, body }: Dialog) => title === dialog.title && body === dialog.body;
  if (waiting.get().some(isSame)) return Promise.resolve('');
  return new Promise((resolve) => {
    const key = nextKey++;
    const choose = (id: string) => {
      waiting.set(waiting.get().filter((open) => open.key !== key));
      resolve(id);
    };
    waiting.set([...waiting.get(), { ...dialog, key, choose }]);
  });
}

export function closeDialogs(): void {
  for (const { choose } of waiting.get()) choose('');
}

/** Takes what is asked away, as nobody answered it, before another page opens beneath. News stay until they are read. */
export function closeQuestions(): void {
  for (const { buttons, choose } of waiting.get()) if (buttons.length > 1) choose('');
}

export const currentDialog = (): Open | undefined => waiting.get()[0];

export const onDialogChange = waiting.subscribe;
