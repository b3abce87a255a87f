export type DialogButton = { id: string; label: string; kind?: 'default' | 'cancel' | 'destructive' };
export type Dialog = { title: string; body?: string; buttons: DialogButton[] };
type Open = Dialog & { key: number; choose: (id: string) => void };

/**
 * Questions and news that interrupt. The phone's own alerts hold three buttons and the browser shows none, so the app
 * draws them itself: the host mounted at the root shows the first of the waiting dialogs over everything.
 */
let waiting: readonly Open[] = [];
let nextKey = 1;
const listeners = new Set<() => void>();

function publish(next: readonly Open[]) {
  waiting = next;
  for (const listener of listeners) listener();
}

/**
 * Resolves with the id of the button that was pressed; the system's back presses the cancel button. Nothing was
 * chosen, "", when the app took the dialog away.
 */
export function showDialog(dialog: Dialog): Promise<string> {
  return new Promise((resolve) => {
    const key = nextKey++;
    const choose = (id: string) => {
      publish(waiting.filter((open) => open.key !== key));
      resolve(id);
    };
    publish([...waiting, { ...dialog, key, choose }]);
  });
}

export function closeDialogs(): void {
  for (const { choose } of waiting) choose('');
}

export const currentDialog = (): Open | undefined => waiting[0];

export function onDialogChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
