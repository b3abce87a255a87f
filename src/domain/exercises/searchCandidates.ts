import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { CARDIO_WORDS, MUSCLE_WORDS } from '@/contracts/exercises/muscleWords';
import { fold, soundOf } from '@/contracts/exercises/spelling';
import { spokenNames } from '@/contracts/exercises/spokenNames';
import { inferMuscleSubgroups } from './inferMuscleSubgroups';
import { type MuscleSubgroup, muscleSubgroupWords } from './muscleSubgroups';
import type { PickCandidate } from './pickCandidate';

/** Everything an exercise is found by, folded. */
type Entry = {
  /** Its names, which a search may equal as a whole. */
  names: readonly string[];
  /** What people call the muscles that it is for. */
  muscles: readonly string[];
  /** Everything that it is called. */
  calls: readonly string[];
  sounds: string;
  /** Texts to look into: the names, the aliases, what people say of it, what it also trains. */
  fields: readonly string[];
  /** Words that belong together, such as "upper chest". */
  phrases: readonly string[];
  /** How many parts of muscles it is for: the fewer, the more it is about one of them. */
  focus: number;
  priority: number;
};

const RANK_OF_MUSCLES = 3;

function describe(candidate: PickCandidate): Entry {
  const { nameHe, nameEn, muscles, secondaryMuscles } = candidate;
  const { aliases = [], patterns = [], priority = 0 } = KNOWN_EXERCISES[nameEn] ?? {};
  const partsOf = (groups: readonly MuscleGroup[], role: 'primary' | 'secondary') =>
    inferMuscleSubgroups({ nameEn, patterns }, groups, role);
  const wordsFor = (parts: readonly MuscleSubgroup[]) =>
    parts.map((part) => muscleSubgroupWords(part).join(' '));
  const [mainParts, helpingParts] = [partsOf(muscles, 'primary'), partsOf(secondaryMuscles, 'secondary')];
  const [main, helping] = [wordsFor(mainParts), wordsFor(helpingParts)];
  const trained = muscles.flatMap((muscle) => MUSCLE_WORDS[muscle]);
  if (patterns.includes('locomotion')) trained.push(...CARDIO_WORDS);
  const spoken = spokenNames(candidate);
  const calls = [nameHe, nameEn, ...aliases, ...spoken];
  return {
    names: [nameHe, nameEn, ...aliases].map(fold),
    muscles: trained,
    calls: calls.map(fold),
    sounds: calls.map((call) => ` ${soundOf(call)}`).join(),
    fields: [
      [nameHe, nameEn],
      [nameEn, ...aliases],
      [...aliases, ...mainParts, ...main, ...trained, ...spoken],
      [...helpingParts, ...helping, ...secondaryMuscles.flatMap((muscle) => MUSCLE_WORDS[muscle])],
    ].map((texts) => fold(texts.join(' '))),
    phrases: [...main, ...helping].map(fold),
    focus: main.length,
    priority,
  };
}

/** Candidates live as long as the answer that brought them, and their descriptions with them. */
const known = new WeakMap<PickCandidate, Entry>();

function entryOf(candidate: PickCandidate): Entry {
  const entry = known.get(candidate) ?? describe(candidate);
  known.set(candidate, entry);
  return entry;
}

const AT_ONCE = 6;

/**
 * Describes the candidates a few at a time, so that the first typed letter finds them described; answers the function
 * that stops this.
 */
export function prepareSearch(candidates: readonly PickCandidate[]): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const from = (start: number) => {
    for (const candidate of candidates.slice(start, start + AT_ONCE)) entryOf(candidate);
    // The first search of all would load what sorts Hebrew names.
    if (start >= candidates.length) searchCandidates(candidates, 'א');
    else timer = setTimeout(from, 0, start + AT_ONCE);
  };
  timer = setTimeout(from, 0, 0);
  return () => clearTimeout(timer);
}

type Find = { rank: number; partial: boolean };

const EDGE = /[\s\-(),/]/;

/** Whether a field holds the text as words of their own, and not only inside longer ones. */
function standsAlone(field: string, text: string): boolean {
  for (let at = field.indexOf(text); at >= 0; at = field.indexOf(text, at + 1)) {
    const [before, after] = [field[at - 1], field[at + text.length]];
    if ((!before || EDGE.test(before)) && (!after || EDGE.test(after))) return true;
  }
  return false;
}

function find({ names, muscles, fields }: Entry, text: string): Find | null {
  if (names.includes(text)) return { rank: 0, partial: false };
  if (muscles.includes(text)) return { rank: 1, partial: false };
  const at = fields.findIndex((field) => field.includes(text));
  return at < 0 ? null : { rank: at + 1, partial: !standsAlone(fields[at] ?? '', text) };
}

/** Splits a search into words, but leaves together what is known as a phrase; the longest comes first. */
export function phrasesOf(words: readonly string[], phrases: ReadonlySet<string>): string[] {
  const groups: string[] = [];
  let from = 0;
  while (from < words.length) {
    let to = words.length;
    while (to > from + 1 && !phrases.has(words.slice(from, to).join(' '))) to -= 1;
    groups.push(words.slice(from, to).join(' '));
    from = to;
  }
  return groups;
}

type Match = Find & { candidate: PickCandidate; whole: boolean; focus: number };

function matchOf(candidate: PickCandidate, text: string, groups: readonly string[]): Match | null {
  const entry = entryOf(candidate);
  const whole = find(entry, text);
  let best = whole;
  if (groups.length > 1 && (!whole || whole.partial)) {
    const finds = groups.map((group) => find(entry, group));
    if (finds.every((found) => found !== null)) {
      const apart = {
        rank: Math.max(...finds.map(({ rank }) => rank)),
        partial: finds.some(({ partial }) => partial),
      };
      if (!whole || apart.rank < whole.rank || (apart.rank === whole.rank && !apart.partial)) best = apart;
    }
  }
  if (!best) return null;
  const focus = best.rank >= RANK_OF_MUSCLES ? entry.focus : 0;
  return { ...best, candidate, whole: whole !== null, focus };
}

const hebrew = new Intl.Collator('he-IL', { sensitivity: 'base', numeric: true });
const prescribed = (candidate: PickCandidate & { prescribedCount?: number }) =>
  candidate.prescribedCount ?? 0;

/** Of exercises that fit alike, those that more people do come first. */
const byWeight = (one: PickCandidate, other: PickCandidate): number =>
  entryOf(other).priority - entryOf(one).priority ||
  prescribed(other) - prescribed(one) ||
  hebrew.compare(one.nameHe, other.nameHe);

const inOrder = (one: Match, other: Match): number =>
  one.rank - other.rank ||
  Number(one.partial) - Number(other.partial) ||
  one.focus - other.focus ||
  byWeight(one.candidate, other.candidate);

/** For another spelling. */
function soundingLike(candidates: readonly PickCandidate[], text: string): PickCandidate[] {
  const sound = soundOf(text);
  if (sound.length < 2) return [];
  return candidates.filter((one) => entryOf(one).sounds.includes(` ${sound}`)).sort(byWeight);
}

/** The share of the typed letters that stand side by side in the other text as well, from 0 to 1. */
function likeness(typed: string, text: string): number {
  const [word, around] = [` ${typed} `, ` ${text} `];
  let pairs = 0;
  for (let at = 1; at < word.length; at++) if (around.includes(word.slice(at - 1, at + 1))) pairs += 1;
  return pairs / (word.length - 1);
}

const LIKE_ENOUGH = 0.5;

/** For slips of the finger. */
function readingLike(candidates: readonly PickCandidate[], text: string): PickCandidate[] {
  return candidates
    .map((candidate) => ({
      candidate,
      like: Math.max(...entryOf(candidate).calls.map((call) => likeness(text, call))),
    }))
    .filter(({ like }) => like >= LIKE_ENOUGH)
    .sort((one, other) => other.like - one.like || byWeight(one.candidate, other.candidate))
    .map(({ candidate }) => candidate);
}

function ranked(candidates: readonly PickCandidate[], text: string): Match[] {
  const words = text.split(/\s+/);
  const phrases = new Set(words.length > 1 ? candidates.flatMap((one) => entryOf(one).phrases) : []);
  const groups = phrasesOf(words, phrases);
  const matches = candidates.flatMap((candidate) => matchOf(candidate, text, groups) ?? []);
  // Without a clear match, words found apart are worth as much as parts of longer words.
  const clear = matches.some(({ whole, partial }) => whole && !partial);
  return matches.sort(
    (one, other) => (clear ? Number(other.whole) - Number(one.whole) : 0) || inOrder(one, other),
  );
}

/** The candidates that a typed text means, best first; all of them, as they are, while nothing is typed. */
export function searchCandidates<Candidate extends PickCandidate>(
  candidates: readonly Candidate[],
  query: string,
): readonly Candidate[] {
  const text = fold(query.trim());
  if (!text) return candidates;
  const matches = ranked(candidates, text);
  const found = matches.map(({ candidate }) => candidate);
  // Pieces of words here and there may be chance.
  const sure = matches.some(({ whole, partial }) => whole || !partial);
  const meant = sure ? found : [...new Set([...soundingLike(candidates, text), ...found])];
  return (meant.length > 0 ? meant : readingLike(candidates, text)) as Candidate[];
}
