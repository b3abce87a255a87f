/*
 * Checks that the parameters survive a round trip, and that malformed ones read as null.
 */
import type { TraineeT01Answers } from '@/contracts/intake/kyc';
import { answersFromParam, daysFromParam, programAskParams, weekdaysFromParam } from './askParams';

const ANSWERS: TraineeT01Answers = {
  equipment: ['gym', 'bands'],
  trainingLevel: 'beginner',
  trainingBackground: 'none',
  sessionLength: '45',
};

test('what is asked for comes out as it went in', () => {
  // `tue` before `sun` shows that the order of the weekdays is kept, not sorted.
  const { days, answers, weekdays } = programAskParams(3, ANSWERS, ['tue', 'sun']);
  expect([daysFromParam(days), answersFromParam(answers), weekdaysFromParam(weekdays)]).toEqual([
    3,
    ANSWERS,
    ['tue', 'sun'],
  ]);
  // Missing values leave their keys out altogether.
  expect(programAskParams(null, null)).toEqual({});
});

test('what is no answer reads as none', () => {
  expect(['', '0', '8', '2.5', 'three'].map(daysFromParam)).toEqual(Array(5).fill(null));
  // Nothing at all, a repeated day, and one unknown name beside a good one.
  expect(['', 'sun,sun', 'sun,someday'].map(weekdaysFromParam)).toEqual(Array(3).fill(null));
  const wrong = [
    { trainingLevel: 'advanced' },
    { sessionLength: '47' },
    { equipment: ['rocket'] },
    { equipment: 1 },
  ];
  // Each change spoils one field of otherwise good answers, so that field alone must sink the
  // whole.
  expect(wrong.map((change) => answersFromParam(JSON.stringify({ ...ANSWERS, ...change })))).toEqual(
    Array(4).fill(null),
  );
  expect(answersFromParam('{')).toBeNull();
});
