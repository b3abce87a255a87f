/** One line of what the development tools know. */
export interface DevFact {
  label: string;
  value: string;
  tone?: 'ok' | 'warn' | 'muted';
  /** The value reads from left to right: a number, a time, a name in Latin. */
  ltr?: boolean;
}

export const clockTime = (at: Date | number, timeZone?: string): string =>
  new Intl.DateTimeFormat('he-IL', { hour: '2-digit', minute: '2-digit', timeZone }).format(at);
