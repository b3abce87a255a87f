/*
 * Gives the consent step a function that sends the answer through one saving line, together with a
 * way to read back what the server holds.
 */
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { WHATSAPP_COACHING_COPY_VERSION } from '@/contracts/intake/limits';
import { useKycStep } from '@/domain/intake/useKycStep';
import { SAVED_PROMPTLY } from '@/features/signIn/requests';
import { saveLine } from '@/session/sending/saveLine';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

/**
 * Made once for the module, so that every use of the hook names the same line.
 */
const consentLine = saveLine();

/** Who takes the coach's messages back gets none, though the first answer may arrive last. */
export function useSaveConsent() {
  const { api } = useSession();
  const { refresh } = useKycStep();
  const save = useSessionObject(consentLine);
  return (whatsappOptIn: boolean) => {
    // Both acknowledgements are written as true whatever the page shows: call this only once both
    // are given.
    const consent: TraineeBootstrap['consent'] = { ackAge: true, ackBoundary: true, whatsappOptIn };
    const input = {
      ackAge: true,
      ackBoundary: true,
      whatsappOptIn,
      copyVersion: WHATSAPP_COACHING_COPY_VERSION,
    } as const;
    return save('consent', (signal) => api.consent.save(input, { signal }), {
      ...SAVED_PROMPTLY,
      standing: {
        wanted: () => consent,
        read: async (signal) => (await api.bootstrap(undefined, { signal })).consent,
        onRestored: refresh,
      },
    });
  };
}
