// The steps of loading and showing a movement, under one tag and one count, so that a slow or failing one can be
// followed in the device's log.

const TAG = '[movement-3d]';
const start = Date.now();
let entries = 0;

type Fields = Record<string, string | number | boolean | null | undefined>;

function entry(fields: Fields): string {
  entries += 1;
  return JSON.stringify({ n: entries, t: Date.now() - start, ...fields });
}

export const traceMovement = (event: string, fields: Fields = {}): void =>
  console.info(TAG, event, entry(fields));

export const traceMovementError = (event: string, error: unknown, fields: Fields = {}): void =>
  console.warn(TAG, event, entry(fields), error);

/** Names a file briefly: its whole name up to 16 letters, else the beginning and the extension. */
export function fileTail(path: string | null | undefined): string | null {
  const name = path?.slice(path.lastIndexOf('/') + 1) ?? null;
  return name && name.length > 16 ? `${name.slice(0, 12)}…${name.slice(name.lastIndexOf('.'))}` : name;
}
