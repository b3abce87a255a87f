/** One line of what the development tools know. */
export interface DevFact {
  label: string;
  value: string;
  tone?: 'ok' | 'warn' | 'muted';
  /** The value reads from left to right: a number, a time, a name in Latin. */
  ltr?: boolean;
}
