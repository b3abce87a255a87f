import { implement, ORPCError } from '@orpc/server';
import { contract } from '@/contracts/api';
import { noteTargets } from './areas/nutrition/targets';
import type { Caller } from './trainee';

/** `origin` is the address by which the app reaches this service. */
export type Context = { caller: Caller | undefined; origin: string };

/** The procedures that anybody may call. */
export const open = implement(contract).$context<Context>().trainee;

/** The procedures of a signed-in trainee; their handlers find `trainee` in the context. */
export const signedIn = implement(contract)
  .$context<Context>()
  .use(async ({ context: { caller }, next }) => {
    if (!caller) throw new ORPCError('UNAUTHENTICATED', { status: 401 });
    noteTargets(caller.trainee);
    const answer = await next({ context: caller });
    noteTargets(caller.trainee);
    return answer;
  }).trainee;
