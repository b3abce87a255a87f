import { createUmoApiClient, type TraineeApiClient } from '@/contracts/client';
import { callProcedure } from './calls';
import type { SeedPiece } from './seeds/seeds';
import type { Trainee } from './trainee';
import { openSession } from './trainees';
import { traineeWith } from './traineeWith';

/** The procedures as a phone of this trainee calls them. */
export function apiOf(trainee: Trainee): TraineeApiClient {
  const client = createUmoApiClient({
    url: 'https://service.test/rpc',
    // A token of its own for each call: tests turn the clock on.
    headers: () => ({ authorization: `Bearer ${openSession(trainee).accessToken}` }),
    async fetch(request) {
      const answer = await callProcedure(request);
      if (!answer) throw new TypeError('Network request failed');
      return answer;
    },
  });
  return client.trainee;
}

export function signedInWith(...pieces: SeedPiece[]): { trainee: Trainee; api: TraineeApiClient } {
  const trainee = traineeWith(...pieces);
  return { trainee, api: apiOf(trainee) };
}
