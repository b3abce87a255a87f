/**
 * The bad connection of a gym, and a service that refuses, made repeatable. A switch waits for the next calls of one
 * procedure ("kyc.answers.save"), or of any ("*"), by one trainee or by all.
 */
export type Effect =
  | { kind: 'delay'; ms: number }
  /** Answers with an error instead of carrying the call out. */
  | { kind: 'fail'; status: number; code: string; data?: unknown }
  /** Answers with this instead of carrying the call out. */
  | { kind: 'answer'; value: unknown }
  /** Breaks the connection before the call is carried out. */
  | { kind: 'drop' }
  /** Carries the call out and breaks the connection instead of answering. */
  | { kind: 'loseAnswer' }
  /** Takes the call and never answers. */
  | { kind: 'silence' }
  /** Answers with so many pieces of a streamed answer and then falls silent. */
  | { kind: 'stall'; after: number };

export type Switch = {
  procedure: string;
  phone?: string;
  effect: Effect;
  /** How many calls it meets; all of them when absent. */
  times?: number;
  /** Meets only every nth call. */
  every?: number;
};

type Armed = Switch & { seen: number };
let armed: Armed[] = [];

export const switches = {
  arm(next: Switch) {
    armed.push({ ...next, seen: 0 });
  },
  clear() {
    armed = [];
  },
  /** The effects that meet this call, which counts as one of each switch's calls. */
  meet(procedure: string, phone: string | undefined): Effect[] {
    const effects: Effect[] = [];
    for (const one of armed) {
      if (one.procedure !== '*' && one.procedure !== procedure) continue;
      if (one.phone && one.phone !== phone) continue;
      one.seen += 1;
      if (one.seen % (one.every ?? 1) === 0) effects.push(one.effect);
    }
    armed = armed.filter((one) => one.times === undefined || one.seen < one.times * (one.every ?? 1));
    return effects;
  },
};
