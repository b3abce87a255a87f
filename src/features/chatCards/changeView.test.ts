/*
 * Checks the words that changeView picks for a proposal, with and without details of today's
 * session. The two builders hold a complete valid case, and each test overrides only the fields it
 * is about.
 */
import type { WorkoutProposalCard } from '@/contracts/chat/messages';
import { changeView } from './changeView';

const proposal = (changes: Partial<WorkoutProposalCard>): WorkoutProposalCard => ({
  status: 'pending',
  scope: 'from_now_on',
  summaryHe: 'שינוי',
  beforeHe: '3 פעמים בשבוע',
  afterHe: '4 פעמים בשבוע',
  advisories: [],
  expiresAt: '2026-03-08T16:00:00.000Z',
  today: null,
  why: null,
  ...changes,
});

/**
 * The base case asks for 20 minutes and offers 30, so it carries the note about an unmet request.
 * The row that asks for 30 gets none, because 30 is not less than 30.
 */
const today = {
  sessionName: 'רגליים',
  unit: 'minutes' as const,
  after: 30,
  before: 60,
  requestedMinutes: 20,
  oneSetLessEach: false,
};

test('a change of the programme tells what was and what will be', () => {
  expect(changeView(proposal({}))).toMatchObject({
    title: '4 פעמים בשבוע',
    beforeLine: expect.stringContaining('3 פעמים בשבוע'),
    figure: null,
    note: null,
  });
});

test.each([
  [{}, 'רגליים, קצר יותר', /20 דקות/],
  [{ requestedMinutes: 30 }, 'רגליים, קצר יותר', null],
  [{ sessionName: null, requestedMinutes: null }, 'אימון קצר יותר', null],
  [{ unit: 'sets' as const, oneSetLessEach: true }, 'רגליים, קל יותר', /סט אחד פחות/],
  [{ unit: 'sets' as const }, 'רגליים, קל יותר', null],
])("today's session with %j is called %s, with the note %s", (changes, title, note) => {
  const view = changeView(proposal({ today: { ...today, ...changes } }));
  expect(view.title).toBe(title);
  // A null note passes through && and is compared as null; a pattern becomes a matcher on the
  // text.
  expect(view.note).toEqual(note && expect.stringMatching(note));
});
