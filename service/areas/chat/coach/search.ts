import { plain, stemsOf } from '../../../hebrewWords';
import type { Answer } from './answer';
import { learnFrom } from './learning';

// Which answer a message asks for: the one whose examples are most like it, and least like those of the others.

/** The coach's own name tells nothing of what is asked. */
const wordsOf = (text: string): string[] =>
  text.replace(/(?<!\p{L})(?:אומו|umo)(?!\p{L})/giu, ' ').match(/[\p{L}\p{N}'׳"״]+/gu) ?? [];

/** What "להתאמן", "מתאמנת" and "אימון" have in common. */
const rootOf = (written: string): string =>
  written.replace(/^[להמית]+(?=...)|(?:ות|ימ|תי|נו|[התי])$|[וי]/g, '');

/**
 * By what texts are alike: the stems and roots of their words, which words follow each other, and the letters that stand
 * together in a word, by which slips and rare forms are found.
 */
function marksOf(text: string): Set<string> {
  const words = wordsOf(text);
  const marks = words.flatMap((word, at) => {
    const written = plain(word);
    const letters = `_${written}_`;
    return [
      ...stemsOf(word),
      `${rootOf(written)}*`,
      ...Array.from(letters.slice(2), (_, from) => letters.slice(from, from + 3)),
      ...(at > 0 ? [`${plain(words[at - 1] ?? '')} ${written}`] : []),
    ];
  });
  return new Set(marks);
}

/** "אל תקצר לי את האימון", "לא רוצה להחליף": the answer to the opposite would be none. */
const refuses = (text: string): boolean => /^(?:אני )?(?:לא|אל|בלי) [^?,]+$/.test(text);

export type Found = {
  answer: Answer;
  /** Clearly what is asked for. */
  isSure: boolean;
  /** Perhaps what is asked for. */
  isNear: boolean;
};

/** How near the nearest one has to be, and how far ahead of the next. */
const SURE = 0.8;
const AHEAD = 0.5;
/** One example has to be as like the text: words from here and there only happen to be known. */
const ALIKE = 0.3;
const NEAR = 0.5;
/** It is as good as an example itself. */
const SAME = 0.85;

/** Finds the answers to a text, the nearest first, among those that `suits` lets through. */
export function searchAmong(answers: readonly Answer[]) {
  const topics = answers.map((answer) => {
    const examples = answer.examples.split(' · ').map((text) => ({ text, marks: marksOf(text) }));
    return { answer, examples, known: new Set(examples.flatMap(({ marks }) => [...marks])) };
  });
  const counts = new Map<string, number>();
  const examples = topics.flatMap((topic) => topic.examples);
  for (const mark of examples.flatMap(({ marks }) => [...marks]))
    counts.set(mark, (counts.get(mark) ?? 0) + 1);
  /** What many examples have tells little. */
  const weightOf = (mark: string) => Math.log(1 + examples.length / (counts.get(mark) ?? 0.5));
  const weigh = (marks: Set<string>) => [...marks].reduce((sum, mark) => sum + weightOf(mark), 0);
  const weights = new Map(examples.map(({ marks }) => [marks, weigh(marks)]));

  let votesIn: ReturnType<typeof learnFrom> | undefined;

  return (text: string, suits: (answer: Answer) => boolean): Found[] => {
    // A number alone asks for nothing.
    if (!/\p{L}/u.test(text)) return [];
    const said = marksOf(text);
    const weight = weigh(said);
    // Only a service that is asked something has to learn.
    votesIn ??= learnFrom(
      topics.map(({ examples }) => examples.map(({ marks }) => marks)),
      weightOf,
    );
    const votes = votesIn(said);
    const likenessTo = (marks: Set<string>) =>
      weigh(said.intersection(marks)) / Math.sqrt(weight * (weights.get(marks) ?? 1));
    /** Whether all its words are known there, in whatever order. */
    const saysOnly = (known: Set<string>) => [...said].every((mark) => mark.includes(' ') || known.has(mark));
    const ranked = topics
      .map((topic, at) => ({ ...topic, vote: votes[at] ?? 0 }))
      .filter(({ answer, known }) => suits(answer) && (!answer.isMove || saysOnly(known)))
      .map(({ answer, known, examples, vote }) => {
        const likenesses = examples.map(({ marks }) => likenessTo(marks));
        const likeness = Math.max(...likenesses);
        // Words that stand in its other examples tell for it, too.
        const nearness = likeness + weigh(said.intersection(known)) / weight;
        const isOpposed = refuses(text) && !refuses(examples[likenesses.indexOf(likeness)]?.text ?? '');
        return { answer, likeness, nearness, isOpposed, sum: nearness + vote };
      })
      .sort((one, other) => other.sum - one.sum);
    const next = ranked[1]?.sum ?? 0;
    return ranked.map(({ answer, likeness, nearness, isOpposed, sum }, place) => {
      const isAhead = place === 0 && nearness > SURE && sum > AHEAD + next && likeness > ALIKE;
      return { answer, isNear: nearness > NEAR, isSure: !isOpposed && (isAhead || likeness > SAME) };
    });
  };
}
