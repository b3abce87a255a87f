/*
 * Wraps a fetch so that the outcome of each procedure call is told to analytics. observeApiErrors
 * takes the procedure's name from the address and lets other requests through unreported. A good
 * answer goes to reportSuccess and a bad one to reportRefusal; a thrown error is sorted by whether
 * it carries a status. Failures end in an api_error event and a call of trackProcedureFailure.
 */
import type { HttpFetch } from '@/platform/http';
import { errorStatus } from '@/session/failures';
import type { EventProps } from './outbox';
import { trackHandoffSent, trackProcedureFailure, trackProcedureSuccess } from './procedureEvents';
import { analytics } from './tracker';

const LONGEST_NAME = 80;

/** The procedure that a request calls, such as "water.add". */
export function procedureOf(input: string | URL | Request): string | null {
  const url = typeof input === 'object' && 'url' in input ? input.url : String(input);
  // The optional trainee/ is left out of the name: /rpc/trainee/water/add?x=1 gives water/add and
  // then water.add. A path with other characters, such as a dash, gives null.
  const path = /\/rpc\/(?:trainee\/)?([A-Za-z0-9/]+)$/.exec(url.replace(/\?.*/s, ''))?.[1];
  return path ? path.replaceAll('/', '.').slice(0, LONGEST_NAME) : null;
}

const CATEGORIES: Record<number, string> = {
  401: 'unauthorized',
  403: 'unauthorized',
  404: 'not_found',
  408: 'timeout',
  409: 'conflict',
  429: 'rate_limit',
  503: 'unavailable',
};

function categoryOf(status: number): string {
  // 503 keeps its own category, while 502 isn't listed and becomes server. Likewise 409 is
  // conflict and 422 is validation.
  if (status >= 500) return CATEGORIES[status] ?? 'server';
  if (status >= 400) return CATEGORIES[status] ?? 'validation';
  return 'unknown';
}

/** Reports every attempt of a call to analytics. Request and answer pass unchanged, and none waits for the report. */
export const observeApiErrors =
  (next: HttpFetch): HttpFetch =>
  async (input, init) => {
    const procedure = procedureOf(input);
    if (!procedure) return next(input, init);
    let response: Response;
    try {
      response = await next(input, init);
    } catch (error) {
      // An error with a status is reported even if the caller aborted; one without is reported
      // only if the caller did not.
      const status = errorStatus(error);
      // Something on the way answered in the service's place.
      if (status) reportFailure(procedure, status, null);
      else if (!init?.signal?.aborted) reportNoAnswer(procedure, error);
      throw error;
    }
    const report = response.ok ? reportSuccess : reportRefusal;
    // The catch keeps a failed report from becoming an unhandled rejection.
    report(procedure, response).catch(() => {});
    return response;
  };

function reportNoAnswer(procedure: string, error: unknown) {
  const timedOut = error instanceof Error && /timeout|timed out/i.test(error.message);
  const category = timedOut ? 'timeout' : 'network_offline';
  analytics.track('api_error', { procedure, status: 0, category, code: 'fetch_failed' });
  trackProcedureFailure(procedure, 'fetch_failed');
}

async function reportSuccess(procedure: string, response: Response) {
  await trackProcedureSuccess(procedure, response);
  // For handoff.request the events come from trackProcedureSuccess, which gets the answer to judge
  // by.
  if (procedure !== 'handoff.request') trackHandoffSent(procedure);
}

async function reportRefusal(procedure: string, response: Response) {
  reportFailure(procedure, response.status, await codeOf(response));
}

function reportFailure(procedure: string, status: number, code: string | null) {
  const props: EventProps = { procedure, status, category: categoryOf(status) };
  if (code !== null) props.code = code;
  analytics.track('api_error', props);
  trackProcedureFailure(procedure, code ?? `http_${status}`);
}

/**
 * Parses a clone, since a body can be read only once and the caller needs it. The code may lie
 * under json or at the top level; anything but a string counts as none.
 */
async function codeOf(response: Response): Promise<string | null> {
  if (!response.headers.get('content-type')?.includes('json')) return null;
  try {
    const answer: { code?: unknown; json?: { code?: unknown } } = await response.clone().json();
    const code = answer.json?.code ?? answer.code;
    return typeof code === 'string' ? code : null;
  } catch {
    return null;
  }
}
