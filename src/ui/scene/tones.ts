/** The classes of one tone. */
export interface Tone {
  /** A filled badge. */
  solid: string;
  /** What stands on it. */
  ink: string;
  /** The pale ground of a row. */
  tint: string;
  /** An outlined mark. */
  ring: string;
  /** What stands on the tint. */
  text: string;
}

/** The kinds of things that a trainee can do, each in a colour that it keeps wherever it is offered. */
export const TONES = {
  workout: {
    solid: 'bg-intensity',
    ink: 'text-intensity-foreground',
    tint: 'bg-intensity/15',
    ring: 'border-intensity',
    text: 'text-intensity',
  },
  short: {
    solid: 'bg-warning',
    ink: 'text-warning-foreground',
    tint: 'bg-warning/15',
    ring: 'border-warning',
    text: 'text-warning',
  },
  walk: {
    solid: 'bg-info',
    ink: 'text-info-foreground',
    tint: 'bg-info/15',
    ring: 'border-info',
    text: 'text-info',
  },
  skip: {
    solid: 'bg-foreground/10',
    ink: 'text-foreground',
    tint: 'bg-activity-steps/15',
    ring: 'border-activity-steps',
    text: 'text-activity-steps',
  },
  done: {
    solid: 'bg-brand',
    ink: 'text-brand-foreground',
    tint: 'bg-brand/15',
    ring: 'border-brand',
    text: 'text-brand',
  },
  neutral: {
    solid: 'bg-foreground/15',
    ink: 'text-foreground',
    tint: 'bg-foreground/5',
    ring: 'border-foreground/20',
    text: 'text-foreground',
  },
} as const satisfies Record<string, Tone>;
