import { showDialog } from '@/platform/dialogs';
import { t } from '../i18n/t';

interface Question {
  title: string;
  body: string;
  /** The button that goes on. */
  confirm: string;
}

/** Asks before something is lost. Answers whether to go on. */
export async function askToConfirm({ title, body, confirm }: Question): Promise<boolean> {
  const chosen = await showDialog({
    title,
    body,
    buttons: [
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
      { id: 'confirm', label: confirm, kind: 'destructive' },
    ],
  });
  return chosen === 'confirm';
}
