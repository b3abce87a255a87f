import { createSharedState } from '@/platform/sharedState';
import type { DinnerStep } from './dinnerChips';
import type { DinnerEntry, DinnerLine } from './dinnerEntry';

const TYPING_MS = 700;
const AFTER_A_LINE_MS = 160;

/** What is seen of a talk about dinner, and the pace at which the coach speaks in it. */
export function createDinnerStage() {
  const view = createSharedState({
    entries: [] as readonly DinnerEntry[],
    step: 'busy' as DinnerStep,
    /** The coach is about to say something. */
    typing: false,
  });
  let scene = 0;

  const show = (change: Partial<ReturnType<typeof view.get>>) => view.set({ ...view.get(), ...change });
  const add = (line: DinnerLine) => {
    const { entries } = view.get();
    show({ entries: [...entries, { ...line, id: `flow-${entries.length + 1}`, at: Date.now() }] });
  };

  /** Whoever waits for an answer through this goes on only if no other scene has begun by then. */
  function inScene<Answer>(answer: Promise<Answer>): Promise<Answer> {
    const begun = scene;
    return new Promise((resolve, reject) => {
      answer.then(
        (value) => begun === scene && resolve(value),
        (error) => begun === scene && reject(error),
      );
    });
  }
  const pause = (ms: number) => inScene(new Promise<void>((goOn) => setTimeout(goOn, ms)));

  return {
    view,
    show,
    add,
    inScene,
    change: (id: string, changed: DinnerEntry) =>
      show({ entries: view.get().entries.map((entry) => (entry.id === id ? changed : entry)) }),
    /** Ends what was still going on. */
    newScene() {
      scene += 1;
      show({ typing: false });
    },
    /** Says a line as people do, who think first; `atOnce` where the trainee has waited already. */
    async say(text: string, { atOnce = false } = {}) {
      show({ step: 'busy', typing: !atOnce });
      if (!atOnce) await pause(TYPING_MS);
      show({ typing: false });
      add({ kind: 'umo', text });
      await pause(AFTER_A_LINE_MS);
    },
  };
}
