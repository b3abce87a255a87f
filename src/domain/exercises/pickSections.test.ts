/*
 * Checks which sections the exercise picker shows and in what order, by reducing them to keys and
 * candidate indexes. The cases change a few fields of one resting request, so whatever they leave
 * out stays empty.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { sampleImportCandidate } from '@/testing/sampleImport';
import { buildPickSections, type PickRequest, resolveSuggestedCandidates } from './pickSections';

const exercise = (index: number, nameEn: string, ...muscles: MuscleGroup[]) =>
  sampleImportCandidate({ index, nameEn, nameHe: nameEn, muscles, secondaryMuscles: [], counsel: null });

/**
 * Three rows are edge cases: 5 trains no muscle and can only land in the rest, 6 has a counsel and
 * so falls behind 7 in the chest tile, and 2 trains two groups of one tile but must show once.
 */
const CANDIDATES = [
  exercise(0, 'Bench Press', 'chest'),
  exercise(1, 'Lat Pulldown', 'lats'),
  exercise(2, 'Cable Row', 'middle back', 'lats'),
  exercise(3, 'Back Extension', 'lower back'),
  exercise(4, 'Biceps Curl', 'biceps'),
  exercise(5, 'Walk'),
  { ...exercise(6, 'Chest Press', 'chest'), counsel: 'equipment_missing' as const },
  exercise(7, 'Push-Up', 'chest'),
];
const REST: PickRequest = { candidates: CANDIDATES, query: '', groups: new Set(), placed: [], suggested: [] };

/** Each section's key with the indexes of its rows. */
const layout = (changes: Partial<PickRequest>) =>
  buildPickSections({ ...REST, ...changes }).map(({ key, data }) => [
    key,
    ...data.map((row) => (row.kind === 'candidate' ? row.candidate.index : '…')),
  ]);

/**
 * "Unheard Of" matches no candidate and drops out here. Push-Up does resolve, but the case below
 * also places it in the day, which claims it first, so no recommended section appears there.
 */
const suggested = resolveSuggestedCandidates(
  [
    { nameEn: 'Lat Pulldown', tier: 'chosen' },
    { nameEn: 'Unheard Of', tier: 'chosen' },
    { nameEn: 'Push-Up', tier: 'recommended' },
  ],
  CANDIDATES,
);

test.each<[string, Partial<PickRequest>, unknown[]]>([
  [
    'by muscle, with what needs other equipment last',
    {},
    [
      ['tile-chest', 0, 7, 6],
      ['tile-back', 1, 2, 3],
      ['tile-biceps', 4],
      ['rest', 5],
    ],
  ],
  [
    'the day, the coach and the muscles in focus first, everything in one place only',
    { placed: [7, 7, 99], suggested, groups: new Set<MuscleGroup>(['chest']) },
    [
      ['inDay', 7],
      ['chosen', 1],
      ['tile-chest', 0, 6],
      ['rest', 2, 3, 4, 5],
    ],
  ],
  [
    'what trains the same as the replaced exercise first',
    { anchor: ['lats'] },
    [
      ['anchor-own', 1, 2],
      ['anchor-family', 3],
      ['tile-chest', 0, 7, 6],
      ['tile-biceps', 4],
      ['rest', 5],
    ],
  ],
  [
    'a search in the muscles in focus first',
    { query: 'press', groups: new Set<MuscleGroup>(['lats']) },
    [['rest', 0, 6]],
  ],
  ['no section when nothing is found', { query: '99' }, []],
])('%s', (_, changes, expected) => {
  expect(layout(changes)).toEqual(expected);
});

test('the coach’s place is kept while the suggestions are on their way', () => {
  // Null, unlike an empty list, means that suggestions are still awaited; the six rows are
  // placeholders.
  const [first, second] = buildPickSections({ ...REST, suggested: null, placed: [0] });
  expect([first?.key, second?.key, second?.waiting, second?.data.length]).toEqual([
    'inDay',
    'chosen',
    true,
    6,
  ]);
});
