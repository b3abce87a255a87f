import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';

/** Those who build the app are told in the error's own words. */
export const tellDevFailure = (title: string, error: unknown): Promise<string> =>
  showDialog({
    title,
    body: error instanceof Error ? error.message : t('common:unknownError'),
    buttons: [{ id: 'ok', label: t('common:actions.gotIt') }],
  });
