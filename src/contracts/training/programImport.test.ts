/*
 * Checks the schemas around a programme import: the view that is read back, the input that starts
 * one and the fixes to its draft. The start tests share one helper, so their cases differ only in
 * the source.
 */
import { sampleImport } from '@/testing/sampleImport';
import { PROGRAM_IMPORT_MAX_FILE_BYTES } from './limits';
import { programImportFixSchema } from './programImport';
import { programImportViewSchema, traineeProgramImportStartInputSchema } from './programImportRecords';

test('an import is read whole', () => {
  const view = sampleImport();
  expect(programImportViewSchema.parse(view)).toEqual(view);
});

describe('the start of an import carries the source that it declares', () => {
  // Both files hold a single dot, so their content can't be what tells a photo from a PDF.
  const photo = new File(['.'], 'plan.jpg', { type: 'image/jpeg' });
  const pdf = new File(['.'], 'plan.pdf', { type: 'application/pdf' });
  const text = 'Squat 3x8';
  // The authority is the same for every case; a source's own keys are laid over it.
  const start = (source: object) =>
    traineeProgramImportStartInputSchema.safeParse({ authority: 'unknown', ...source });

  // A PDF passes here although such files are no longer read: the schema lets it through, so the
  // refusal is left to the service.
  test.each([
    { sourceKind: 'manual', fromActivePlan: true },
    { sourceKind: 'text', text, fromActivePlan: false },
    { sourceKind: 'photo', file: photo },
    { sourceKind: 'pdf', file: pdf },
  ])('$sourceKind', (source) => {
    expect(start(source).success).toBe(true);
  });

  test.each([
    ['a built programme with a text', { sourceKind: 'manual', text }],
    ['a text that copies the active programme', { sourceKind: 'text', text, fromActivePlan: true }],
    ['no text', { sourceKind: 'text' }],
    ['a text and a photo', { sourceKind: 'photo', file: photo, text }],
    ['a PDF file as a photo', { sourceKind: 'photo', file: pdf }],
    ['a photo as a PDF file', { sourceKind: 'pdf', file: photo }],
  ])('and not %s', (_, source) => {
    // Expects exactly one issue for each case. A source that was accepted would give undefined
    // here and fail too.
    expect(start(source).error?.issues.map(({ message }) => message)).toEqual([
      'sourceKind must match exactly one of text or file, and the file must match its kind',
    ]);
  });

  test('up to its greatest size', () => {
    const photoOf = (bytes: number) => new File([new Uint8Array(bytes)], 'plan.jpg', { type: 'image/jpeg' });
    const accepts = (bytes: number) => start({ sourceKind: 'photo', file: photoOf(bytes) }).success;
    // The limit is 8 × 1024 × 1024 = 8,388,608 bytes and counts as allowed; one byte more is
    // refused.
    expect(accepts(PROGRAM_IMPORT_MAX_FILE_BYTES)).toBe(true);
    expect(accepts(PROGRAM_IMPORT_MAX_FILE_BYTES + 1)).toBe(false);
  });
});

test('a fix is a whole one of its kind', () => {
  const numbers = { sets: 3, repMin: null, repMax: null, holdSeconds: 30, restSeconds: null };
  // Takes restSeconds out, to show below that a missing number isn't the same as null.
  const { restSeconds, ...partOfThem } = numbers;
  const line = { sessionIndex: 0, lineIndex: 2 };
  const accepts = (fix: object) => programImportFixSchema.safeParse(fix).success;

  expect(accepts({ kind: 'setNumbers', ...line, ...numbers })).toBe(true);
  expect(accepts({ kind: 'setNumbers', ...line, ...partOfThem })).toBe(false);
  // Three drops pass and four fail at the same share, so the count alone decides.
  expect(accepts({ kind: 'setDropSet', ...line, drops: 3, dropPercentOfTop: 0.35 })).toBe(true);
  expect(accepts({ kind: 'setDropSet', ...line, drops: 4, dropPercentOfTop: 0.35 })).toBe(false);
  // Only 'addSession' takes atIndex; a strict branch refuses it on a rename.
  expect(accepts({ kind: 'renameSession', sessionIndex: 0, rawTitle: 'יום ב׳', atIndex: 1 })).toBe(false);
});
