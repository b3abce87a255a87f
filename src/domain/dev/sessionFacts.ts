/*
 * Describes the session, the account and the installed app in labelled lines for the development
 * tools. The session lines are built from what the caller passes in, including the clock, and two
 * helpers for the token and the server's step are asked only while somebody is signed in. The
 * lines about the installed app come from a separate function, which looks up each native module
 * by name.
 */
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { KYC_STEPS } from '@/contracts/intake/steps';
import { appBuild, appVersion } from '@/platform/device';
import { nativeModule } from '@/platform/nativeModule';
import { APP_STATUS_ORIGIN } from '@/session/buildSettings';
import type { SessionState } from '@/session/controller';
import { localTimeOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import type { DevFact } from './fact';

interface SessionView {
  state: SessionState;
  /**
   * Undefined while it is loading and also when the reading failed; bootstrapError tells the two
   * apart.
   */
  bootstrap: TraineeBootstrap | undefined;
  bootstrapError: boolean;
  /** Epoch milliseconds. */
  now: number;
}

/**
 * The type asks for a text for each status, so a new one won't compile until it has its own.
 */
const STATUS: Record<SessionState['status'], string> = {
  restoring: t('dev:session.restoring'),
  'restore-unavailable': t('dev:session.restoreUnavailable'),
  anonymous: t('dev:session.anonymous'),
  authenticated: t('dev:session.authenticated'),
  revoked: t('dev:session.revoked'),
};

/** Who is signed in, and how far the service says they have come. */
export function debugSessionFacts({ state, bootstrap, bootstrapError, now }: SessionView): DevFact[] {
  const { status } = state;
  const isSignedIn = status === 'authenticated';
  // Blanks alone become an empty string, which counts below as no name yet.
  const name = bootstrap?.displayName?.trim();
  const facts: DevFact[] = [
    {
      label: t('dev:session.status'),
      value: STATUS[status],
      tone: isSignedIn ? 'ok' : status === 'revoked' ? 'warn' : 'muted',
    },
    {
      label: t('dev:session.connectedAs'),
      value: name || (isSignedIn ? t('dev:session.noNameYet') : '-'),
    },
    isSignedIn
      ? tokenFact(state.expiresAt, now)
      : { label: t('dev:session.activeSession'), value: t('dev:session.none'), tone: 'muted' },
    {
      label: t('dev:session.lastServerStep'),
      ...(isSignedIn
        ? serverStep(bootstrap?.kycStep, bootstrapError)
        : { value: t('dev:session.needsSession'), tone: 'muted' }),
    },
  ];
  // Doesn't depend on the status: the line is there whenever the account data carries consents.
  if (bootstrap?.consent) {
    const { ackAge, ackBoundary, whatsappOptIn } = bootstrap.consent;
    const mark = (given: boolean) => (given ? '✓' : '✗');
    facts.push({
      label: t('dev:session.consents'),
      value: t('dev:session.consentsValue', {
        age: mark(ackAge),
        boundary: mark(ackBoundary),
        whatsapp: mark(whatsappOptIn),
      }),
    });
  }
  // That of the production service, whatever this build talks to.
  facts.push({ label: 'API', value: APP_STATUS_ORIGIN, ltr: true });
  return facts;
}

function tokenFact(expiresAt: number | null, now: number): DevFact {
  // An unknown end isn't treated as a token that is over, so the line stays muted and gives no
  // warning.
  if (expiresAt === null) {
    return { label: t('dev:session.token'), value: t('dev:session.noKnownExpiry'), tone: 'muted' };
  }
  // The moment of expiry itself already counts as over. The shown time can't tell this apart: a
  // token that ends a millisecond later reads the same, but under the label of a valid one.
  const isOver = expiresAt <= now;
  return {
    label: t(isOver ? 'dev:session.tokenExpired' : 'dev:session.tokenValidUntil'),
    value: localTimeOf(new Date(expiresAt)),
    tone: isOver ? 'warn' : 'ok',
    ltr: true,
  };
}

/**
 * The failure matters only while no step is known. A step that was read before is still shown when
 * a later reading fails.
 */
function serverStep(step: string | undefined, failed: boolean): Omit<DevFact, 'label'> {
  if (step === undefined) {
    return { value: t(failed ? 'dev:session.bootstrapError' : 'dev:session.loading'), tone: 'muted' };
  }
  if (step === 'complete') return { value: step, tone: 'ok', ltr: true };
  // A step that isn't in KYC_STEPS is shown just as it came, but isn't marked as running from left
  // to right.
  return { value: step, ltr: KYC_STEPS.some((known) => known === step) };
}

const NATIVE_MODULES = [
  'TabMenu',
  'GlassMenu',
  'GlassDrag',
  'LiveActivity',
  'ExpoImageManipulator',
  'ScrollEdge',
];

/** The installed app itself, which a new bundle doesn't change. */
export function nativeBuildFacts(): DevFact[] {
  // A lookup that gives nothing counts as missing. If that is only ScrollEdge, the line reads
  // "missing: ScrollEdge" as a warning; if there is none, it reads "all 6".
  const missing = NATIVE_MODULES.filter((name) => !nativeModule(name));
  return [
    { label: 'Binary', value: `${appVersion ?? '?'} (${appBuild ?? '?'})`, tone: 'muted', ltr: true },
    {
      label: 'Native modules',
      value: missing.length === 0 ? `all ${NATIVE_MODULES.length}` : `missing: ${missing.join(', ')}`,
      tone: missing.length === 0 ? 'ok' : 'warn',
      ltr: true,
    },
  ];
}
