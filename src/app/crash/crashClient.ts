import { redactDeep, redactPii } from './redact';

/** What a report may hold of a person's; the rest of it passes through. */
type CrashEvent = {
  request?: unknown;
  user?: unknown;
  message?: unknown;
  transaction?: unknown;
  exception?: { values?: { value?: unknown }[] };
  breadcrumbs?: { message?: unknown; data?: unknown }[];
  tags?: Record<string, unknown>;
  extra?: Record<string, unknown>;
  contexts?: Record<string, unknown>;
};

type StartClient = (options: {
  dsn: string;
  sendDefaultPii: boolean;
  tracesSampleRate: number;
  maxBreadcrumbs: number;
  beforeSend: (event: CrashEvent) => CrashEvent;
}) => void;

const redacted = (text: unknown) => (typeof text === 'string' ? redactPii(text) : text);

/** Scrubs a report in place; none is dropped. Types and stack frames stay, an error's own words go. */
export function scrubSentryEvent(event: CrashEvent): CrashEvent {
  delete event.request;
  delete event.user;
  if (event.message) event.message = redacted(event.message);
  if (event.transaction) event.transaction = redacted(event.transaction);
  for (const error of event.exception?.values ?? []) delete error.value;
  for (const crumb of event.breadcrumbs ?? []) {
    if (crumb.message) crumb.message = redacted(crumb.message);
    if (crumb.data) crumb.data = redactDeep(crumb.data);
  }
  for (const record of [event.tags, event.extra, event.contexts]) {
    for (const key in record) record[key] = redactDeep(record[key]);
  }
  return event;
}

/** Starts crash reports where this build has a client and somewhere to send them. */
export function initTraineeSentry(destination?: string, start?: StartClient): boolean {
  if (!destination || !start) return false;
  start({
    dsn: destination,
    sendDefaultPii: false,
    tracesSampleRate: 0,
    maxBreadcrumbs: 0,
    beforeSend: scrubSentryEvent,
  });
  return true;
}
