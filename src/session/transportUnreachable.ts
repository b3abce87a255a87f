const UNREACHABLE_PHRASES = [
  'protected health data is inaccessible',
  'network connection was lost',
  'network request failed',
  'the internet connection appears to be offline',
  'could not connect to the server',
  'request timed out',
];

export function isTransportUnreachable(error: unknown): boolean {
  const message = error instanceof Error ? error.message : typeof error === 'string' ? error : '';
  const text = message.toLowerCase();
  return UNREACHABLE_PHRASES.some((phrase) => text.includes(phrase));
}
