import { showDialog } from '@/platform/dialogs';
import { t } from '../i18n/t';

interface News {
  title: string;
  body?: string;
}

/** Tells what mustn't pass by unread. Settles once the trainee has read it. */
export async function tellByDialog(news: News): Promise<void> {
  await showDialog({ ...news, buttons: [{ id: 'ok', label: t('common:actions.gotIt') }] });
}
