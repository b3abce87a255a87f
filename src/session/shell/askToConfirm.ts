import { showDialog } from '@/platform/dialogs';
import { t } from '../i18n/t';

interface Question {
  title: string;
  body: string;
  /** The button that goes on. */
  confirm: string;
  /** Nothing is lost by it. */
  harmless?: boolean;
}

/** Asks before something is lost, or the app leads far away. Answers whether to go on. */
export async function askToConfirm({ title, body, confirm, harmless }: Question): Promise<boolean> {
  const chosen = await showDialog({
    title,
    body,
    buttons: [
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
      { id: 'confirm', label: confirm, kind: harmless ? 'default' : 'destructive' },
    ],
  });
  return chosen === 'confirm';
}
