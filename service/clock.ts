let shift = 0;

/** The service's clock. Tests set it, so that days, codes and tokens pass without waiting. */
export const clock = {
  now: (): Date => new Date(Date.now() + shift),
  set(at: Date) {
    shift = at.getTime() - Date.now();
  },
};
