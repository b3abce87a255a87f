/*
 * Works out which exercises can join a given one in a superset and shapes them into sections for
 * the picker. The service's advice comes in as line and candidate indexes; `partnerOffers` matches
 * these with the day and the catalogue and drops what no longer fits. `partnerSections` then
 * filters the offers by the search text and turns them into rows. While there is no advice yet,
 * placeholder sections with the same keys and titles stand in.
 */
import type { ProgramImportPairingOptions } from '@/contracts/training/programImport';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { type PickRow, type PickSection, section } from '@/domain/exercises/pickSections';
import { searchCandidates } from '@/domain/exercises/searchCandidates';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { candidateOfKey } from '@/domain/program/import/lines';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { builderRows, placeOfLine } from '../list/builderRows';
import { supersetReason } from '../list/supersetWords';

/** The exercises of the day that are free to form a superset with this one. */
export const supersetPartners = (lines: readonly BuilderLine[], lead: number): BuilderLine[] =>
  lines.filter(
    ({ lineIndex, exerciseKey, closesPair, technique }) =>
      lineIndex !== lead && exerciseKey !== null && !closesPair && technique === null,
  );

/**
 * Tells the caller how to attach the partner: a line that is already in the day, or a candidate to
 * be added from the catalogue.
 */
export type Partner = { kind: 'day'; lineIndex: number } | { kind: 'catalogue'; candidateIndex: number };

/**
 * `partner` is what gets attached, `candidate` is what the picker shows, and `tally` is the text
 * for the foot of the sheet once the offer is picked.
 */
type Offer = { partner: Partner; candidate: ProgramImportCandidate; tally: string; note?: string };

type PartnerOffers = { fromDay: Offer[]; fromCatalogue: Offer[] };

interface OffersOptions {
  lead: number;
  lines: readonly BuilderLine[];
  options: ProgramImportPairingOptions;
  candidates: readonly ProgramImportCandidate[];
}

/** What the service advises, as far as the day allows it. */
export function partnerOffers({ lead, lines, options, candidates }: OffersOptions): PartnerOffers {
  // The advice may name a line that is already paired, carries a technique or has no exercise key.
  // Looking it up among the free lines filters those out.
  const free = supersetPartners(lines, lead);
  const rows = builderRows(lines);
  const leadPlace = placeOfLine(rows, lead);
  const fromDay = options.fromDay.flatMap(({ lineIndex, pairing }): Offer[] => {
    const line = free.find((one) => one.lineIndex === lineIndex);
    if (!line) return [];
    const known = candidateOfKey(candidates, line.exerciseKey) ?? noLongerOffered(line);
    const place = placeOfLine(rows, lineIndex);
    // Places are compared, not line indexes. Places 2 and 3 are neighbours and need no note; with
    // 2 and 5 the note tells that the partner will move.
    const isBeside = leadPlace !== null && place !== null && Math.abs(place - leadPlace) === 1;
    return [
      {
        partner: { kind: 'day', lineIndex },
        // The same exercise may be offered from the catalogue, or stand in the day twice.
        candidate: { ...known, index: candidates.length + lineIndex },
        tally: `${known.nameHe} · ${supersetReason(pairing)}`,
        note: isBeside
          ? undefined
          : t('training:superset.partnerMoves', { place: isolateLtr(fmt(place ?? 0)) }),
      },
    ];
  });
  const fromCatalogue = options.fromCatalogue.flatMap(({ candidateIndex, pairing }): Offer[] => {
    const candidate = candidates.find(({ index }) => index === candidateIndex);
    // An exercise that is already in the day is not offered a second time from the catalogue. A
    // line's `exerciseKey` is compared with the candidate's `nameEn`.
    if (!candidate || lines.some(({ exerciseKey }) => exerciseKey === candidate.nameEn)) return [];
    return [
      {
        partner: { kind: 'catalogue', candidateIndex },
        candidate,
        tally: `${candidate.nameHe} · ${supersetReason(pairing)}`,
      },
    ];
  });
  return { fromDay, fromCatalogue };
}

/** An exercise of the day that has left the catalogue since. */
const noLongerOffered = ({ name, exerciseKey, implement }: BuilderLine): ProgramImportCandidate => ({
  index: -1,
  nameHe: name,
  nameEn: exerciseKey ?? name,
  muscles: [],
  secondaryMuscles: [],
  implement,
  counsel: null,
});

export function partnerSections({ fromDay, fromCatalogue }: PartnerOffers, query: string): PickSection[] {
  const rowsOf = (offers: readonly Offer[]): PickRow[] => {
    const all = offers.map(({ candidate }) => candidate);
    // The note is found again by object identity, so it shows only if the search hands back the
    // same candidate objects that it was given.
    return searchCandidates(all, query).map((candidate) => ({
      key: `c${candidate.index}`,
      kind: 'candidate',
      candidate,
      note: offers.find((offer) => offer.candidate === candidate)?.note,
    }));
  };
  // Kept in a variable because the section needs both the rows and their count, taken after the
  // search.
  const palette = rowsOf(fromCatalogue);
  return [
    ...section({ key: 'fromDay', title: t('training:superset.fromThisDay'), data: rowsOf(fromDay) }),
    ...section({
      key: 'fromPalette',
      title: t('training:superset.fromPalette'),
      count: palette.length,
      data: palette,
    }),
  ];
}

/**
 * The key prefix keeps placeholders of the two sections apart, such as `fromDay-0` and
 * `fromPalette-0`.
 */
const waitingRows = (key: string, count: number): PickRow[] =>
  Array.from({ length: count }, (_, place) => ({ key: `${key}-${place}`, kind: 'placeholder' }));

/** While the service thinks. */
export const waitingPartnerSections = (): PickSection[] => [
  ...section({
    key: 'fromDay',
    title: t('training:superset.fromThisDay'),
    data: waitingRows('fromDay', 3),
  }),
  ...section({
    key: 'fromPalette',
    title: t('training:superset.fromPalette'),
    data: waitingRows('fromPalette', 5),
  }),
];
