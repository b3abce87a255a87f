/*
 * Checks the words for a logged set, its place and its figures, with parts of the data left out.
 */
import type { LiveWorkoutSetCard } from '@/contracts/chat/cards';
import { setFigures, setPlace } from './setWords';

/**
 * The cast lets the card hold just the fields that the two functions read.
 */
const card = { setNumber: 3, plannedSets: 4, reps: 8, loadKg: 20, perDumbbell: false } as LiveWorkoutSetCard;

// Each row gives the changes to the card, then the expected place and figures.
test.each([
  [{}, 'סט 3 מתוך 4', '8 חזרות, 20 ק״ג'],
  [{ plannedSets: null, perDumbbell: true }, 'סט 3', '8 חזרות, 20 ק״ג לכל יד'],
  [{ setNumber: null, reps: 1, loadKg: null, perDumbbell: true }, null, 'חזרה אחת'],
])('a set with %j is told as "%s" and "%s"', (changes, place, figures) => {
  expect(setPlace({ ...card, ...changes })).toBe(place);
  expect(setFigures({ ...card, ...changes })).toBe(figures);
});
