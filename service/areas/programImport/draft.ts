/*
 * Works out what follows from a draft's lines and turns the draft into sessions of a programme.
 * Lines go through settled first: it withdraws an exercise that is unknown or harms the trainee,
 * and gives the other paired lines their proposed numbers, techniques and minutes. sessionsOf then
 * builds on those proposals through lineOf, so a paired line without them yields no exercise.
 */
import type { Exercise } from '@/contracts/exercises/prescription';
import { PROGRAM_IMPORT_MAX_INTERVAL_SECONDS } from '@/contracts/training/limits';
import type {
  ProgramImportDraft,
  ProgramImportLine,
  ProgramImportSession,
} from '@/contracts/training/programImportRecords';
import type { WorkoutProgram } from '@/contracts/training/records';
import { weekdaysNamed } from '@/contracts/training/weekdaysNamed';
import { isCompound } from '../../coaching/exerciseChoice';
import { minutesOf, prescribe, line as prescribedLine, startLoad } from '../../coaching/prescription';
import type { ProgramRequest } from '../../coaching/programRequest';
import { canPair } from '../../coaching/supersets';
import type { Trainee } from '../../trainee';
import { type CatalogueExercise, exerciseOfKey } from '../exercises/catalogue';
import { harms } from '../exercises/circumstances';
import { bodyOf } from '../training/basis';
import type { BareLine, ReadLine } from './writtenLines';
import { NO_NUMBERS, writtenNumbers } from './writtenNumbers';

export type PairedLine = Extract<ProgramImportLine, { kind: 'paired' }>;
/**
 * What settled accepts: lines it has worked out before as well as new ones, so a draft can go
 * through it again after each change.
 */
export type AnyLine = ProgramImportLine | ReadLine;

/**
 * A line that states no numbers yet; proposedNumbers fills the gaps later. Callers spread it first
 * and put what they know over it.
 */
export const lineFor = ({ nameEn }: { nameEn: string }): BareLine => ({
  kind: 'paired',
  rawName: nameEn,
  exerciseKey: nameEn,
  decidedBy: 'user',
  ...NO_NUMBERS,
});

/** A time that is longer than a draft's is told only by the line's own words. */
function holdOf({ sets, repMax, holdSeconds, rawName }: BareLine): number | null {
  // Repetitions rule out a time in the words, and a line without sets isn't searched for one. One
  // set of "הליכון 40 דקות" gives 2400 seconds; a told time within the limit gives null, as the
  // draft's own field has room for that.
  if (holdSeconds || repMax || !sets) return holdSeconds;
  const told = writtenNumbers(rawName).numbers.holdSeconds;
  return told && told > PROGRAM_IMPORT_MAX_INTERVAL_SECONDS ? told : null;
}

/** Sets, repetitions and rests as the trainee stated them, and for the rest as the coach would have them. */
function proposedNumbers(
  stated: BareLine,
  exercise: CatalogueExercise,
  request: ProgramRequest,
  trainee: Trainee,
): NonNullable<PairedLine['proposedNumbers']> {
  // Only the last line that prescribe gives serves as the model. If there is none, the fixed
  // numbers below step in.
  const usual = prescribe(exercise, Infinity, request, bodyOf(trainee)).at(-1)?.prescribed;
  const told = holdOf(stated);
  // A told time makes any exercise a held one. Without it, stated repetitions win over the
  // catalogue: a plank with 10 repetitions isn't held.
  const isHeld = told ? true : !stated.repMax && exercise.holdSeconds !== undefined;
  const holdSeconds = told ?? exercise.holdSeconds ?? 30;
  const repMax = stated.repMax || usual?.repRange?.max || 12;
  // The minimum never exceeds the maximum: a usual 8 to 12 with a stated maximum of 6 becomes 6 to
  // 6. A time over the limit is left null here, and lineOf takes it from the line's words again.
  return {
    sets: stated.sets || (usual?.sets ?? 3),
    repMin: isHeld ? null : Math.min(stated.repMin || (usual?.repRange?.min ?? repMax), repMax),
    repMax: isHeld ? null : repMax,
    holdSeconds: isHeld && holdSeconds <= PROGRAM_IMPORT_MAX_INTERVAL_SECONDS ? holdSeconds : null,
    restSeconds: stated.restSeconds || usual?.restSeconds || 60,
    stated: Boolean(stated.sets || stated.repMax || stated.holdSeconds),
  };
}

/**
 * Gives one exercise or none, as a list that flatMap and minutesOf can both take.
 */
function lineOf(line: PairedLine, request: ProgramRequest, trainee: Trainee): Exercise[] {
  const exercise = exerciseOfKey(line.exerciseKey);
  const numbers = line.proposedNumbers;
  if (!exercise || !numbers) return [];
  const { sets, repMin, repMax, holdSeconds, restSeconds } = numbers;
  // The proposal already has the stated numbers in it. A time from the words still goes before it,
  // because the proposal is null for a long one.
  const written = prescribedLine(exercise, request, {
    setKind: 'working',
    sets,
    repRange: repMin && repMax ? { min: repMin, max: repMax } : null,
    holdSeconds: holdOf(line) ?? holdSeconds,
    restSeconds: line.restSeconds ?? restSeconds,
    suggestedStartKg: startLoad(exercise, request, bodyOf(trainee)),
  });
  const { technique } = line;
  // A drop set passes through unmarked; dropSetsOf picks it up from the draft instead.
  if (technique?.kind !== 'superset' || !written.prescribed) return [written];
  return [{ ...written, prescribed: { ...written.prescribed, supersetWithNext: technique.pairing } }];
}

export const isPaired = (line: AnyLine): line is PairedLine => line.kind === 'paired';

/** Works out anew what follows for the lines: their numbers, their minutes, what they may become. */
export function settled(
  sessions: readonly (Pick<ProgramImportSession, 'rawTitle'> & {
    proposedTitle?: string | null;
    lines: AnyLine[];
  })[],
  request: ProgramRequest,
  trainee: Trainee,
): ProgramImportDraft['sessions'] {
  return sessions.map(({ rawTitle, proposedTitle = null, lines }) => {
    const whole = lines.map((line): ProgramImportLine => {
      if (line.kind !== 'paired') return line;
      const exercise = exerciseOfKey(line.exerciseKey);
      // Checked on each call, so a line that was paired earlier becomes unresolved once the
      // trainee's circumstances forbid it. Its words and numbers stay, its key and technique go.
      if (!exercise || harms(exercise, trainee)) {
        const { rawName, sets, repMin, repMax, holdSeconds, restSeconds } = line;
        const numbers = { sets, repMin, repMax, holdSeconds, restSeconds };
        return { kind: 'unresolved', rawName, reason: 'candidate_withdrawn', ...numbers };
      }
      // The minutes are null for now, since lineOf needs the proposed numbers that are set here
      // before it can tell them.
      const paired: PairedLine = {
        ...line,
        allowedTechniques: [
          ...(canPair(exercise) ? ['superset' as const] : []),
          ...(exercise.startShare && !isCompound(exercise) ? ['drop_set' as const] : []),
        ],
        proposedNumbers: proposedNumbers(line, exercise, request, trainee),
        estimatedMinutes: null,
      };
      return { ...paired, estimatedMinutes: Math.round(minutesOf(lineOf(paired, request, trainee))) };
    });
    return { rawTitle, proposedTitle, estimatedMinutes: null, lines: whole };
  });
}

/**
 * One letter or digit after the word, with or without a geresh: "יום ב׳" and "Workout 3" match,
 * "יום שלישי" doesn't.
 */
const NUMBERED_DAY = /^(?:יום|אימון|day|workout)\s+([א-ו]|[a-g]|\d)['׳]?$/i;
/**
 * The first group is as short as it can be, so it ends at the first separator: "יום ב - רגליים"
 * gives "יום ב" and "רגליים". "Day B:" gives "Day B" and an empty name.
 */
const DAY_AND_NAME = /^(.+?)(?:\s*[-–:.,]\s*(.*)|\s*\((.+)\))$/;

/**
 * "יום ב - רגליים" may come on another day than Monday: it is called by what it trains, or else by its letter. A day of the
 * week is no name.
 */
function nameOfDay(title: string): string | null {
  // Without a match the whole title is the day. An empty name counts as none.
  const [, day = title, ...names] = DAY_AND_NAME.exec(title) ?? [];
  const name = names.find(Boolean);
  const [, letter] = NUMBERED_DAY.exec(day) ?? [];
  if (letter) return name ?? `אימון ${letter}`;
  // Only a single word, with or without "יום" before it, is tried as a weekday. A longer title
  // such as "רגליים ביום שלישי" is kept whole.
  const isWeekday = /^(?:יום\s+)?\S+$/.test(day) && weekdaysNamed([day]);
  return isWeekday ? (name ?? null) : title || null;
}

/** The draft as sessions of a programme; days without an exercise aren't among them. */
export const sessionsOf = (
  { sessions }: ProgramImportDraft,
  request: ProgramRequest,
  trainee: Trainee,
): WorkoutProgram['sessions'] =>
  sessions
    .map(({ rawTitle, proposedTitle, lines }) => {
      // Unresolved and dropped lines bring no exercise. A day made of nothing else is filtered out
      // below, so a place in the result may differ from the day's place in the draft.
      const exercises = lines.filter(isPaired).flatMap((line) => lineOf(line, request, trainee));
      // A proposed title goes before the written one, unless it is blank.
      const written = proposedTitle?.trim() || rawTitle.trim();
      const name = nameOfDay(written);
      // For a plain weekday shapeName is null, which leaves the naming to others, while the title
      // still shows what was written.
      return {
        title: name ?? (written || 'אימון'),
        // What the trainee calls the day is its name everywhere.
        shapeName: name,
        focus: null,
        completion: {
          state: 'not_started' as const,
          lastCompletedAt: null,
          timesThisWeek: 0,
          attemptSessionId: null,
        },
        estimatedMinutes: Math.max(1, Math.round(minutesOf(exercises))),
        exercises,
      };
    })
    .filter(({ exercises }) => exercises.length > 0);
