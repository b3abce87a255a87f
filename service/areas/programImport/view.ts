/*
 * Puts together what a trainee sees of an imported programme: its draft, the exercises that their
 * circumstances leave to pick from, and the volume limits. Only the id and the draft are taken
 * from the import; whether it is open and what it was made from stay out of the view.
 */
import type { ProgramImportCandidate, ProgramImportView } from '@/contracts/training/programImportRecords';
import { VOLUME } from '../../coaching/weekChecks';
import type { Trainee } from '../../trainee';
import { CATALOGUE } from '../exercises/catalogue';
import { circumstancesOf } from '../exercises/circumstances';
import { exercisePalette } from '../exercises/exerciseRecords';
import type { ProgramImport } from './records';

/** Each keeps its place in the catalogue as its number, whatever this trainee may not pick. */
export const candidatesFor = (trainee: Trainee): ProgramImportCandidate[] =>
  exercisePalette(circumstancesOf(trainee)).map(
    ({ nameHe, nameEn, muscles, secondaryMuscles, implement, card, cardImage, counsel }) => {
      // The position in the palette would shift with the trainee's circumstances, so the place is
      // looked up by English name; a name not in the catalogue gives -1.
      const index = CATALOGUE.findIndex((one) => one.nameEn === nameEn);
      return { index, nameHe, nameEn, muscles, secondaryMuscles, implement, card, cardImage, counsel };
    },
  );

const SOURCE = 'סקירה של מחקרי נפח אימון';
const practice = (value: number) => ({ value, evidence: 'practice' as const, source: SOURCE });

/**
 * The weekly ceiling is given twice, in the band and as a bare number, both from the same
 * constant.
 */
export const viewOf = (trainee: Trainee, { id, draft }: ProgramImport): ProgramImportView => ({
  importId: id,
  draft,
  candidates: candidatesFor(trainee),
  band: {
    low: VOLUME.low,
    high: VOLUME.high,
    evidence: 'meta_analysis',
    source: SOURCE,
    minimum: practice(VOLUME.minimum),
    ceiling: practice(VOLUME.ceiling),
    perSession: practice(VOLUME.perSession),
  },
  weeklySetsPerMuscleCeiling: VOLUME.ceiling,
  sessionWorkingSetsMax: VOLUME.sessionSets,
});
