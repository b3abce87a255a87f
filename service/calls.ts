import { setTimeout as wait } from 'node:timers/promises';
import { ORPCError, onError } from '@orpc/server';
import { RPCHandler } from '@orpc/server/fetch';
import { answerExerciseModel, isExerciseModel } from './areas/exercises/exerciseModels';
import { answerPhoto } from './areas/nutrition/photos';
import { answerMapStyle, isMapStyle } from './mapStyles';
import { answerOnce } from './repetitions';
import { router } from './router';
import { switches } from './switches';
import type { Caller } from './trainee';
import { callerOfToken } from './trainees';

const handler = new RPCHandler(router, {
  interceptors: [
    onError((error) => {
      const isRefusal =
        error instanceof ORPCError && (error.defined || (error.status < 500 && error.code !== 'BAD_REQUEST'));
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
  let piecesBeforeSilence: number | null = null;
  for (const effect of switches.meet(procedure, phone)) {
    if (effect.kind === 'delay') await wait(effect.ms);
    else if (effect.kind === 'fail') return refusal(effect.status, effect.code, effect.data);
    else if (effect.kind === 'answer') return Response.json({ json: effect.value });
    else if (effect.kind === 'drop') return null;
    else if (effect.kind === 'silence') return new Promise(() => {});
    else if (effect.kind === 'stall') piecesBeforeSilence = effect.after;
    else answers = false;
  }
  const requestId = request.headers.get('x-request-id');
  const key = requestId && [caller?.session.id, procedure, requestId].join();
  const response = await answerOnce(key, () => answerOf(request, { caller, origin }));
  if (!answers) {
    // A streamed answer is only carried out as far as somebody reads it.
    await response?.text();
    return null;
  }
  if (response?.body && piecesBeforeSilence !== null) return stalled(response, piecesBeforeSilence);
  return response ?? refusal(404, 'NOT_FOUND');
}

/** Passes so many pieces of the answer on and then nothing, while the service goes on with it. */
function stalled(response: Response, pieces: number): Response {
  const reader = response.body?.getReader();
  const body = new ReadableStream({
    async start(listener) {
      for (let passed = 0; ; passed++) {
        const piece = await reader?.read();
        if (!piece || piece.done) return;
        if (passed < pieces) listener.enqueue(piece.value);
      }
    },
  });
  return new Response(body, { status: response.status, headers: response.headers });
}

async function answerOf(
  request: Request,
  context: { caller: Caller | undefined; origin: string },
): Promise<Response | undefined> {
  const { pathname } = new URL(request.url);
  if (pathname.startsWith('/photos/')) return answerPhoto(request);
  if (isExerciseModel(pathname)) return answerExerciseModel(request);
  if (isMapStyle(pathname)) return answerMapStyle(request);
  return (await handler.handle(request, { prefix: '/rpc', context })).response;
}

/** Before sign-in a call is known by the phone number it carries. */
async function phoneOf(request: Request): Promise<string | undefined> {
  const body = await request.json().catch(() => undefined);
  return body?.json?.phone;
}

const refusal = (status: number, code: string, data?: unknown) =>
  Response.json({ json: { defined: true, code, status, message: code, data } }, { status });
