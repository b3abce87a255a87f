/*
 * Puts into words why an exercise is prescribed the way it is, and measures its part in the week's
 * training. `exerciseReasons` gathers labelled texts on rest, numbers, technique and duration,
 * leaving out those that don't apply to the line. `volumeShare` sets the line's sets against the
 * week's total for the same muscle family. Everything is computed from the line and the import
 * view, without any state.
 */
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { numbersOf } from '@/domain/program/import/lines';
import { familyOfExercise, lineSets, muscleSetCounts } from '@/domain/program/import/setCounts';
import { durationLabel } from '@/domain/words/durations';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { supersetTypeLabel, supersetTypeNote } from '../list/supersetWords';

type Reason = { key: string; label: string; text: string };

const figure = (value: number) => isolateLtr(fmt(value));
/**
 * The opening line of a pair carries the superset technique, while the closing one is marked by
 * `closesPair`, so both have to be checked.
 */
const isInPair = ({ technique, closesPair }: BuilderLine) => technique?.kind === 'superset' || closesPair;

/** Whether the trainee gave the exercise a number of their own. */
export const isAuthored = (line: BuilderLine): boolean =>
  Object.values(numbersOf(line)).some((value) => value !== null);

/** What the line gives of the week's sets for its muscles. */
export function volumeShare(line: BuilderLine, { draft, candidates }: ProgramImportView) {
  const sets = lineSets(line);
  const family = line.exerciseKey === null ? null : familyOfExercise(line.exerciseKey, candidates);
  const week = muscleSetCounts(draft.sessions, candidates).find((count) => count.family === family);
  // A missing muscle count and a weekly total of zero both end here, so a caller can divide by
  // `weekSets`.
  if (sets === null || !week?.sets) return null;
  return { muscle: week.label, lineSets: sets, weekSets: week.sets };
}

function restReason(line: BuilderLine, restSeconds: number): Reason {
  const rest = durationLabel(restSeconds);
  // The order matters. An own rest that differs from the proposal comes first: with 60 of their
  // own against a proposed 90, the text is `restAuthored` and still names the 90. `closesPair`
  // must come before `isInPair`, which is true for a closing line too and would make `restRound`
  // unreachable.
  const kind =
    line.restSeconds !== null && line.restSeconds !== restSeconds
      ? 'restAuthored'
      : line.closesPair
        ? 'restRound'
        : isInPair(line)
          ? 'restGap'
          : 'restBand';
  return {
    key: 'rest',
    label: t('training:program.rhythmRestLabel'),
    text: t(`training:programImport.why.${kind}`, { rest }),
  };
}

function techniqueReason({ technique }: BuilderLine): Reason[] {
  if (!technique) return [];
  if (technique.kind === 'superset') {
    const { pairing } = technique;
    const text = `${supersetTypeLabel(pairing)}. ${supersetTypeNote(pairing)}`;
    return [{ key: 'technique', label: t('training:programImport.why.pairLabel'), text }];
  }
  const { drops, dropPercentOfTop } = technique;
  // The share is stored as a fraction and shown as a percentage: 0.2 becomes 20. `count` is passed
  // as a bare number beside the formatted `drops`.
  const text = t('training:programImport.why.dropText', {
    drops: figure(drops),
    percent: figure(dropPercentOfTop * 100),
    count: drops,
  });
  return [{ key: 'technique', label: t('training:programImport.why.dropLabel'), text }];
}

/** Why the exercise is as it is. */
export function exerciseReasons(line: BuilderLine): Reason[] {
  // The order of the entries below is the order on screen. A reason that doesn't apply spreads an
  // empty array and leaves no gap.
  const { proposedNumbers: proposed, technique, closesPair, estimatedMinutes: minutes } = line;
  return [
    ...(proposed ? [restReason(line, proposed.restSeconds)] : []),
    ...(proposed && !proposed.stated
      ? [
          {
            key: 'band',
            label: t('training:programImport.why.numbersLabel'),
            text: t('training:programImport.why.numbersBand'),
          },
        ]
      : []),
    ...techniqueReason(line),
    ...(technique || closesPair
      ? [
          {
            key: 'evidence',
            label: t('training:programImport.why.evidenceLabel'),
            text: t('training:programImport.why.evidenceText'),
          },
        ]
      : []),
    ...(minutes === null
      ? []
      : [
          {
            key: 'minutes',
            label: t('training:programImport.why.minutesLabel'),
            text: t('training:programImport.why.minutesText', { minutes: figure(minutes), count: minutes }),
          },
        ]),
  ];
}
