/*
 * Guards the error codes that the contract declares, read from the error map that oRPC keeps on
 * each procedure.
 */
import { traineeWorkoutSessionContract } from './workoutSession';

test('every procedure may find the stored session in contradiction, beside its own errors', () => {
  const codes = Object.values(traineeWorkoutSessionContract).map((procedure) =>
    Object.keys(procedure['~orpc'].errorMap),
  );
  // Comparing the offenders' code lists with an empty one makes a failure show which procedures
  // lack the code.
  expect(codes.filter((own) => !own.includes('CONTRADICTORY_PROVENANCE'))).toEqual([]);
  expect(Object.keys(traineeWorkoutSessionContract.resumePartial['~orpc'].errorMap).sort()).toEqual([
    'ACTIVE_SESSION_EXISTS',
    'CONTRADICTORY_PROVENANCE',
    'PLAN_SUPERSEDED',
    'SESSION_NOT_FOUND',
    'SESSION_NOT_LIVE',
  ]);
});
