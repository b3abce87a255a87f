/*
 * Turns the state of the link between phone and watch into translated texts and a few flags,
 * keeping no state of its own. The summary is the short headline, the help is a longer text for
 * the same situation, and the preferences note stays undefined until all the set-up checks have
 * passed. Reachability is not part of being set up: a paired watch that is out of reach counts as
 * set up but offline.
 */
import type { WatchConnectionStatus } from '@/domain/settings/watchSettings';
import { t } from '@/session/i18n/t';

interface Connection {
  available: boolean;
  status: WatchConnectionStatus;
}

interface Summary {
  label: string;
  /** The trainee has to do something. */
  attention: boolean;
}

/** How watch and phone stand to each other; the first thing that is missing counts. */
export function watchConnectionSummary(status: WatchConnectionStatus, available: boolean): Summary {
  if (!available) return { label: t('app:watchSettings.updateRequired'), attention: true };
  if (!status.supported) return { label: t('app:watchSettings.unsupported'), attention: true };
  // The one missing step that asks nothing of the trainee, so no attention is raised.
  if (!status.activated) return { label: t('app:watchSettings.activating'), attention: false };
  if (!status.paired) return { label: t('app:watchSettings.notPaired'), attention: true };
  if (!status.installed) return { label: t('app:watchSettings.notInstalled'), attention: true };
  // An empty error string is falsy and falls through to connected or offline.
  if (status.error) return { label: t('app:watchSettings.needsAttention'), attention: true };
  return {
    label: t(status.reachable ? 'app:watchSettings.connected' : 'app:watchSettings.offline'),
    attention: false,
  };
}

export const isSetUp = ({ available, status }: Connection): boolean =>
  available && status.supported && status.activated && status.paired && status.installed;

/** Where the trainee's preferences are. */
export function preferencesNote(connection: Connection): string | undefined {
  const { reachable, pending, confirmedAt } = connection.status;
  if (!isSetUp(connection)) return undefined;
  if (!reachable) return t('app:watchSettings.offlineNote');
  // Pending goes before an earlier confirmation: with pending true and confirmedAt 5 the note
  // still says that the preferences are waiting.
  if (pending) return t('app:watchSettings.preferencesWaiting');
  return confirmedAt ? t('app:watchSettings.preferencesConfirmed') : undefined;
}

export function connectionHelp({ available, status }: Connection): string {
  if (!available) return t('app:watchSettings.updateRequired');
  if (!status.activated) return t('app:watchSettings.activating');
  if (!status.paired) return t('app:watchSettings.pairHelp');
  return t(status.installed ? 'app:watchSettings.connectionHelp' : 'app:watchSettings.installHelp');
}
