import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { sampleImportLine, sampleImportSession } from '@/testing/sampleImport';
import { keepsWhatIsBuilt, weekFixes, weekOf, weekOnDays } from './builderWeek';
import { predictFixes } from './predictFix';

const day = (rawTitle: string, isBuilt = true) =>
  sampleImportSession({ rawTitle, proposedTitle: null, lines: isBuilt ? [sampleImportLine()] : [] });
const draftOf = (...sessions: ReturnType<typeof day>[]) => ({
  sourceKind: 'manual' as const,
  authority: 'user_self_created' as const,
  sessions,
});
const ALL: TraineeWeekday[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

test.each([
  ['a new draft begins with the trainee’s own days', draftOf(), ['thu', 'sun'], ['sun', 'thu']],
  ['of which six at most', draftOf(), ALL, ALL.slice(0, 6)],
  ['days without a weekday find one', draftOf(day('א'), day('ב')), [], ['sun', 'tue']],
  ['and nobody trains without days', draftOf(), [], []],
] as const)('%s', (_, draft, preferred, days) => {
  expect(weekOf(draft, preferred).map(({ weekday }) => weekday)).toEqual(days);
});

test.each([
  ['one more', ['mon', 'tue', 'wed', 'fri'], ['א', 'יום שלישי', 'ב', 'ג']],
  ['another one', ['mon', 'thu', 'fri'], ['א', 'יום חמישי', 'ג']],
  ['one less', ['mon', 'fri'], ['א', 'ג']],
  ['all others', ['sun', 'tue'], ['יום ראשון', 'יום שלישי']],
] as const)('a week with %s keeps what stays, in the order of the week', (_, chosen, titles) => {
  const draft = draftOf(day('א'), day('ב', false), day('ג'));
  const base = weekOf(draft, ['mon', 'wed', 'fri']);
  const fixes = weekFixes(draft, base, weekOnDays(base, chosen));
  expect(predictFixes(draft, fixes, []).sessions.map(({ rawTitle }) => rawTitle)).toEqual(titles);
});

test('a day can only go while it is empty', () => {
  const draft = draftOf(day('א'), day('ב', false));
  const base = weekOf(draft, ['mon', 'wed']);
  const keeps = (...days: TraineeWeekday[]) => keepsWhatIsBuilt(draft, base, weekOnDays(base, days));
  expect([keeps('mon'), keeps('mon', 'sat'), keeps('wed'), keeps()]).toEqual([true, true, false, false]);
});
