/*
 * Arranges the exercises one can pick into titled sections, either as search results or, while
 * nothing is typed, by the day, the coach's suggestions and the muscles. Suggestions arrive as
 * names and are first matched to candidates by resolveSuggestedCandidates. At rest, the sections
 * draw from one shared pool in their order of display, so moving a section also changes what later
 * ones can hold. Sections without rows vanish, and placeholder rows stand in while data is on its
 * way.
 */
import type { ExerciseSuggestion, ExerciseSuggestionTier } from '@/contracts/exercises/exerciseSuggestions';
import { SUGGESTION_TARGET } from '@/contracts/exercises/limits';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { t } from '@/session/i18n/t';
import { MUSCLE_GROUP_TILES, muscleGroupLabel, trainsAny } from './muscles';
import type { PickCandidate } from './pickCandidate';
import { searchCandidates } from './searchCandidates';

export type SuggestedCandidate<Candidate = PickCandidate> = {
  candidate: Candidate;
  tier: ExerciseSuggestionTier;
};

/** A note stands in place of the row's second line. */
export type PickRow =
  | { key: string; kind: 'candidate'; candidate: PickCandidate; note?: string }
  | { key: string; kind: 'placeholder' };

export type PickSection = {
  key: string;
  title: string;
  /** The coach's own. */
  star: boolean;
  /** A muscle that stands for all rows. */
  glyph: MuscleGroup | null;
  hint: string | null;
  /**
   * Null when none is given, and whenever there is a hint.
   */
  count: number | null;
  /** Beside what is looked for. */
  far: boolean;
  /** Holds the place of rows that are still on their way. */
  waiting: boolean;
  data: readonly PickRow[];
};

type SectionSpec = Pick<PickSection, 'key' | 'title' | 'data'> & Partial<PickSection>;

/**
 * Answers a list of one section, or an empty one when there are no rows, so callers can spread or
 * flatten it. The count is set after the spread so that a hint suppresses even a count that was
 * given.
 */
export const section = (spec: SectionSpec): PickSection[] =>
  spec.data.length === 0
    ? []
    : [
        {
          star: false,
          glyph: null,
          hint: null,
          far: false,
          waiting: false,
          ...spec,
          count: spec.hint ? null : (spec.count ?? null),
        },
      ];

/**
 * The key follows the candidate, not its position, so a row keeps it when it moves to another
 * section.
 */
export const asRow = (candidate: PickCandidate): PickRow => ({
  key: `c${candidate.index}`,
  kind: 'candidate',
  candidate,
});

const placeholders = (prefix: string, length: number): PickRow[] =>
  Array.from({ length }, (_, at) => ({ key: `${prefix}${at}`, kind: 'placeholder' }));

/**
 * Shares its key with the section of chosen exercises, whose place it takes. The two can't appear
 * together: while suggestions are null, nothing is offered and the other one is empty.
 */
export const waitingBand = (): PickSection[] =>
  section({
    key: 'chosen',
    title: t('training:programBuilder.day.sectionUmoChose'),
    star: true,
    waiting: true,
    data: placeholders('p', SUGGESTION_TARGET),
  });

/** While the candidates themselves are on their way. */
export const pendingPickSections = (): PickSection[] => [
  ...waitingBand(),
  ...section({
    key: 'rest',
    title: t('training:programBuilder.day.sectionRest'),
    waiting: true,
    data: placeholders('pool-', 8),
  }),
];

export type PickRequest = {
  candidates: readonly PickCandidate[];
  query: string;
  /** The muscles in focus. */
  groups: ReadonlySet<MuscleGroup>;
  /** What the day holds already, by candidate index. */
  placed: readonly number[];
  /** Null while they are on their way. */
  suggested: readonly SuggestedCandidate[] | null;
  titles?: { chosen?: string; recommended?: string };
  /** The muscles of the exercise that is replaced. */
  anchor?: readonly MuscleGroup[];
};

/**
 * Spaces alone count as no search. A real search ignores what is placed, suggested or replaced.
 */
export const buildPickSections = (request: PickRequest): PickSection[] =>
  request.query.trim() ? foundSections(request) : restingSections(request);

function foundSections({ candidates, query, groups }: PickRequest): PickSection[] {
  const found = searchCandidates(candidates, query);
  const others = t('training:programBuilder.day.sectionRest');
  const counted = (key: string, title: string, rows: readonly PickCandidate[], far = false) =>
    section({ key, title, far, count: rows.length, data: rows.map(asRow) });
  if (groups.size === 0) return counted('matches', t('training:programBuilder.day.sectionFound'), found);
  // Filtering keeps the search's order within each part. If no hit trains a group in focus, only
  // the second part remains.
  return [
    ...counted(
      'matches',
      t('training:programBuilder.day.pickHeader'),
      found.filter((one) => trainsAny(one, groups)),
    ),
    ...counted(
      'rest',
      others,
      found.filter((one) => !trainsAny(one, groups)),
      true,
    ),
  ];
}

/** What the trainee can do at once comes before what needs other equipment or more experience. */
const fittingFirst = (candidates: readonly PickCandidate[]): PickCandidate[] => [
  ...candidates.filter(({ counsel }) => counsel === null),
  ...candidates.filter(({ counsel }) => counsel !== null),
];

/** Every exercise stands in one section at most: in the first that wants it. */
function restingSections(request: PickRequest): PickSection[] {
  const { candidates, groups, placed, suggested, titles = {}, anchor = [] } = request;
  const free = new Map(candidates.map((candidate) => [candidate.index, candidate]));
  const take = (wanted: (candidate: PickCandidate) => boolean): PickRow[] => {
    const taken = fittingFirst([...free.values()].filter(wanted));
    for (const { index } of taken) free.delete(index);
    return taken.map(asRow);
  };

  // An index leaves the pool at its first use, so placed 7, 7, 99 gives one row for 7 and none for
  // an unknown 99. This must run before the suggestions, or they could claim an exercise that the
  // day already holds.
  const inDay = placed.flatMap((index) => {
    const candidate = free.get(index);
    free.delete(index);
    return candidate ? asRow(candidate) : [];
  });
  // delete answers true only for what was still in the pool, so this filter checks and claims in
  // one step.
  const offered = (suggested ?? []).filter(({ candidate }) => free.delete(candidate.index));
  const ofTier = (tier: ExerciseSuggestionTier) =>
    offered.filter((one) => one.tier === tier).map(({ candidate }) => asRow(candidate));
  const chosen = ofTier('chosen');

  // For an anchor of lats this is the back tile: the own section takes what trains lats, then the
  // family section what trains the rest of the back.
  const family = MUSCLE_GROUP_TILES.filter(({ members }) => members.some((group) => anchor.includes(group)));
  const labels = (names: readonly string[]) => [...new Set(names)].join(', ');
  const narrowed = groups.size > 0;
  // The order matters, since take runs as each entry is built: with the family first, the anchor's
  // own section would stay empty.
  const sections = [
    section({
      key: 'inDay',
      title: t('training:programBuilder.day.sectionInDay'),
      hint: t('training:programBuilder.day.sectionInDayHint'),
      data: inDay,
    }),
    suggested === null ? waitingBand() : [],
    section({
      key: 'chosen',
      title: titles.chosen ?? t('training:programBuilder.day.sectionUmoChose'),
      star: true,
      count: chosen.length,
      data: chosen,
    }),
    section({
      key: 'recommended',
      title: titles.recommended ?? t('training:programBuilder.day.sectionUmoSuggests'),
      star: true,
      data: ofTier('recommended'),
    }),
    section({
      key: 'anchor-own',
      title: labels(anchor.map(muscleGroupLabel)),
      glyph: anchor[0],
      data: take((one) => trainsAny(one, anchor)),
    }),
    section({
      key: 'anchor-family',
      title: labels(family.map(({ label }) => label)),
      glyph: anchor[0],
      data: take((one) => family.some(({ members }) => trainsAny(one, members))),
    }),
  ];
  for (const { key, label, members, glyph } of MUSCLE_GROUP_TILES) {
    // A group in focus opens its whole tile: focus on lats also brings lower back exercises.
    if (narrowed && !members.some((group) => groups.has(group))) continue;
    const data = take((one) => trainsAny(one, members));
    const far = !narrowed && anchor.length > 0;
    sections.push(section({ key: `tile-${key}`, title: label, glyph, far, count: data.length, data }));
  }
  // The tiles of all groups in focus have had their turn, so this takes everything left, exercises
  // without muscles included.
  const rest = take((one) => !trainsAny(one, groups));
  sections.push(
    section({
      key: 'rest',
      title: t('training:programBuilder.day.sectionRest'),
      far: narrowed || anchor.length > 0,
      count: rest.length,
      data: rest,
    }),
  );
  return sections.flat();
}

/** Suggestions come by name; those that can't be picked fall away. */
export function resolveSuggestedCandidates<Candidate extends PickCandidate>(
  suggestions: readonly Pick<ExerciseSuggestion, 'nameEn' | 'tier'>[],
  candidates: readonly Candidate[],
): SuggestedCandidate<Candidate>[] {
  // If two candidates share a name, the later one wins.
  const byName = new Map(candidates.map((candidate) => [candidate.nameEn, candidate]));
  return suggestions.flatMap(({ nameEn, tier }) => {
    const candidate = byName.get(nameEn);
    return candidate ? { candidate, tier } : [];
  });
}
