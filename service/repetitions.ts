/** Repetitions come at once: no more answers than these are kept. */
const MOST_KEPT = 200;
const answers = new Map<string, Promise<Response | undefined>>();

const isKept = (answer: Response | undefined) =>
  answer?.ok && !answer.headers.get('content-type')?.startsWith('text/event-stream');

/**
 * Browsers send a request whose connection broke once more by themselves: it is carried out once, and answered as
 * before. Refusals changed nothing and may have passed by now; a streamed answer is known by what was sent.
 */
export async function answerOnce(
  key: string | null,
  carryOut: () => Promise<Response | undefined>,
): Promise<Response | undefined> {
  if (!key) return carryOut();
  const known = await answers.get(key);
  if (known) return known.clone();
  const answer = carryOut();
  answers.set(
    key,
    answer.then((response) => (isKept(response) ? response?.clone() : undefined)),
  );
  const [oldest] = answers.keys();
  if (oldest && answers.size > MOST_KEPT) answers.delete(oldest);
  return answer;
}
