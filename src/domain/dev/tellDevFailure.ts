import { t } from '@/session/i18n/t';
import { tellByDialog } from '@/session/shell/tellByDialog';

/** Those who build the app are told in the error's own words. */
export const tellDevFailure = (title: string, error: unknown): Promise<void> =>
  tellByDialog({ title, body: error instanceof Error ? error.message : t('common:unknownError') });
