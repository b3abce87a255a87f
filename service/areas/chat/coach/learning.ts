// What sets the answers apart: a word that two of them share speaks for neither, however rare it is elsewhere.

/** How often the examples are gone through, and how much is learnt from each. */
const ROUNDS = 3;
const STEP = 2.5;

function add(sums: Float32Array, votes: Float32Array, share: number) {
  for (let at = 0; at < sums.length; at++) sums[at] = (sums[at] ?? 0) + share * (votes[at] ?? 0);
}

/** Learns from the examples of each topic how much a text's marks speak for it. */
export function learnFrom(topics: readonly Set<string>[][], weightOf: (mark: string) => number) {
  const all = topics.flat().flatMap((marks) => [...marks]);
  const learnt = new Map(all.map((mark) => [mark, new Float32Array(topics.length)]));
  const sharesOf = (marks: Set<string>) => {
    const length = Math.hypot(...[...marks].map(weightOf));
    return [...marks].map((mark) => ({ votes: learnt.get(mark), share: weightOf(mark) / length }));
  };
  const votesIn = (shares: ReturnType<typeof sharesOf>) => {
    const sums = new Float32Array(topics.length);
    for (const { votes, share } of shares) if (votes) add(sums, votes, share);
    return sums;
  };
  const lessons = topics.flatMap((texts, right) =>
    texts.map((marks) => ({ right, shares: sharesOf(marks) })),
  );
  for (const { right, shares } of Array.from({ length: ROUNDS }, () => lessons).flat()) {
    const chances = votesIn(shares).map((vote) => Math.exp(2 * vote));
    const whole = chances.reduce((sum, chance) => sum + chance, 0);
    const lesson = chances.map((chance, topic) => STEP * (Number(topic === right) - chance / whole));
    for (const { votes, share } of shares) if (votes) add(votes, lesson, share);
  }
  return (marks: Set<string>) => votesIn(sharesOf(marks));
}
