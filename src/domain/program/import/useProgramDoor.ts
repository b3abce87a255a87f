import { useRouter } from 'expo-router';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import type { ImportKind } from './importFlow';
import { programImport } from './programImport';

/** Leads to a programme of one's own: read from a photo or a text, built from nothing, or made of the present one. */
export function useProgramDoor(): (kind: ImportKind) => Promise<void> {
  const actions = useSessionObject(programImport);
  const router = useRouter();
  return async (wanted) => {
    const begun = await actions.unfinished();
    const kind = begun && begun !== wanted ? await chosenOf(begun, wanted) : wanted;
    // The sheet opens by itself, over whatever is on the screen.
    if (kind === 'document') await actions.bring();
    else if (kind) {
      actions.build(kind);
      router.push('/program-builder');
    }
  };
}

/** There is only one draft: another beginning would throw the present one away. */
async function chosenOf(begun: ImportKind, wanted: ImportKind): Promise<ImportKind | null> {
  const answer = await showDialog({
    title: t('training:programImport.unfinished.title'),
    body: t('training:programImport.unfinished.body'),
    buttons: [
      { id: 'goOn', label: t('training:programImport.unfinished.goOn') },
      { id: 'replace', label: t('training:programImport.unfinished.replace'), kind: 'destructive' },
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
    ],
  });
  if (answer === 'goOn') return begun;
  return answer === 'replace' ? wanted : null;
}
