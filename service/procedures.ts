import { implement, ORPCError } from '@orpc/server';
import { contract } from '@/contracts/api';
import type { Caller } from './trainees';

/** The procedures that anybody may call. */
export const open = implement(contract).$context<{ caller: Caller | undefined }>().trainee;

/** The procedures of a signed-in trainee; their handlers find `trainee` in the context. */
export const signedIn = implement(contract)
  .$context<{ caller: Caller | undefined }>()
  .use(({ context, next }) => {
    if (!context.caller) throw new ORPCError('UNAUTHENTICATED', { status: 401 });
    return next({ context: context.caller });
  }).trainee;
