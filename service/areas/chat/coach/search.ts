import { plain, stemsOf } from '../../../hebrewWords';
import type { Answer } from './answer';

// Which answer a message asks for: the one whose examples are most like it.

/** The coach's own name tells nothing of what is asked. */
const wordsOf = (text: string): string[] =>
  text.replace(/(?<!\p{L})(?:אומו|umo)(?!\p{L})/giu, ' ').match(/[\p{L}\p{N}'׳"״]+/gu) ?? [];

/**
 * By what texts are alike: the stems of their words, which words follow each other, and the letters that stand together in
 * a word, by which slips and rare forms are found.
 */
function marksOf(text: string): Set<string> {
  const words = wordsOf(text);
  const marks = words.flatMap((word, at) => {
    const written = plain(word);
    const letters = `_${written}_`;
    return [
      ...stemsOf(word),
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

/** Each further example of an answer that is like the message tells less for it. */
const FURTHER = 0.4;

const SURE = 0.8;
/** How far ahead of the next one the nearest has to be. */
const AHEAD = 1.1;
const NEAR = 0.5;
/** So few words mostly go on from what was said before: one example has to be as like them. */
const FEW_WORDS = 4;
const LIKE_FEW = 0.4;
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

  return (text: string, suits: (answer: Answer) => boolean): Found[] => {
    // A number alone asks for nothing.
    if (!/\p{L}/u.test(text)) return [];
    const said = marksOf(text);
    const weight = weigh(said);
    const likenessTo = (marks: Set<string>) =>
      weigh(said.intersection(marks)) / Math.sqrt(weight * (weights.get(marks) ?? 1));
    /** Whether all its words are known there, in whatever order. */
    const saysOnly = (known: Set<string>) => [...said].every((mark) => mark.includes(' ') || known.has(mark));
    const isFewWords = wordsOf(text).length <= FEW_WORDS;
    const ranked = topics
      .filter(({ answer, known }) => suits(answer) && (!answer.isMove || saysOnly(known)))
      .map(({ answer, known, examples }) => {
        const alike = examples
          .map((example) => ({ ...example, likeness: likenessTo(example.marks) }))
          .sort((one, other) => other.likeness - one.likeness);
        const likeness = alike.reduce((sum, one, at) => sum + one.likeness * FURTHER ** at, 0);
        // Words that stand in its other examples tell for it, too.
        const nearness = likeness + weigh(said.intersection(known)) / weight;
        return { answer, nearness, nearest: alike[0] };
      })
      .sort((one, other) => other.nearness - one.nearness);
    const next = ranked[1]?.nearness ?? 0;
    return ranked.map(({ answer, nearness, nearest }, place) => {
      const isOpposed = refuses(text) && !refuses(nearest?.text ?? '');
      const likeness = nearest?.likeness ?? 0;
      const isAhead = place === 0 && nearness > SURE && nearness > AHEAD * next;
      return {
        answer,
        isNear: nearness > NEAR,
        isSure: !isOpposed && ((isAhead && (!isFewWords || likeness > LIKE_FEW)) || likeness > SAME),
      };
    });
  };
}
