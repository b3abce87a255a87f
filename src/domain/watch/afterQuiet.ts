/** The watch hears of changes once they are over. */
const QUIET_MS = 400;

/** Runs it once nobody has asked for it any more for a while. */
export function afterQuiet(run: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  return {
    ask() {
      cancel();
      timer = setTimeout(run, QUIET_MS);
    },
    cancel,
  };
}
