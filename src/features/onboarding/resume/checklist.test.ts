/*
 * Checks, for several stopping points, which finished items are named and that the status sentence
 * contains what is left.
 */
import { kycResumeSummary } from '@/domain/intake/steps';
import { resumeCompleted, resumeStatus } from './checklist';

// Before b03 its group is still incomplete, so the steps keep their own labels.
test.each([
  ['b01', ['אישורים'], 'שמונה'],
  ['b03', ['מטרות', 'שם'], 'שש'],
  ['t01', ['היכרות', 'יעד ומגבלות'], 'שלוש'],
  ['n01', ['יעד ומגבלות', 'אימונים'], 'שאלה אחת'],
  ['summary', ['אימונים', 'אוכל'], 'הסיכום'],
])('who stopped before %s is reminded of the last things done', (kycStep, labels, left) => {
  const summary = kycResumeSummary(kycStep);
  if (!summary) throw new Error('the interview is open');
  expect(resumeCompleted(summary).map(({ label }) => label)).toEqual(labels);
  expect(resumeStatus(summary)).toContain(left);
});
