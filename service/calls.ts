import { setTimeout as wait } from 'node:timers/promises';
import { ORPCError, onError } from '@orpc/server';
import { RPCHandler } from '@orpc/server/fetch';
import { answerExerciseModel, isExerciseModel } from './areas/exercises/exerciseModels';
import { answerPhoto } from './areas/nutrition/photos';
import { router } from './router';
import { switches } from './switches';
import { type Caller, callerOfToken } from './trainees';

const handler = new RPCHandler(router, {
  interceptors: [
    onError((error) => {
      const isRefusal = error instanceof ORPCError && (error.defined || error.status === 401);
      if (!isRefusal) console.error('[service]', error);
    }),
  ],
});

/** Carries one call out, of a procedure or for a file. Null stands for a connection that broke. */
export async function callProcedure(request: Request): Promise<Response | null> {
  const { pathname, origin } = new URL(request.url);
  const procedure = isExerciseModel(pathname)
    ? 'exerciseModel'
    : pathname.replace(/^\/rpc\/(trainee\/)?/, '').replaceAll('/', '.');
  const caller = callerOfToken(request.headers.get('authorization')?.replace('Bearer ', ''));
  const phone = caller?.trainee.phone ?? (await phoneOf(request.clone()));
  let answers = true;
  for (const effect of switches.meet(procedure, phone)) {
    if (effect.kind === 'delay') await wait(effect.ms);
    else if (effect.kind === 'fail') return refusal(effect.status, effect.code, effect.data);
    else if (effect.kind === 'answer') return Response.json({ json: effect.value });
    else if (effect.kind === 'drop') return null;
    else if (effect.kind === 'silence') return new Promise(() => {});
    else answers = false;
  }
  const response = await answerOf(request, { caller, origin });
  if (!answers) return null;
  return response ?? refusal(404, 'NOT_FOUND');
}

async function answerOf(
  request: Request,
  context: { caller: Caller | undefined; origin: string },
): Promise<Response | undefined> {
  const { pathname } = new URL(request.url);
  if (pathname.startsWith('/photos/')) return answerPhoto(request);
  if (isExerciseModel(pathname)) return answerExerciseModel(request);
  return (await handler.handle(request, { prefix: '/rpc', context })).response;
}

/** Before sign-in a call is known by the phone number it carries. */
async function phoneOf(request: Request): Promise<string | undefined> {
  const body = await request.json().catch(() => undefined);
  return body?.json?.phone;
}

const refusal = (status: number, code: string, data?: unknown) =>
  Response.json({ json: { defined: true, code, status, message: code, data } }, { status });
