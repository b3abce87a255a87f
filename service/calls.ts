import { setTimeout as wait } from 'node:timers/promises';
import { ORPCError, onError } from '@orpc/server';
import { RPCHandler } from '@orpc/server/fetch';
import { answerExerciseModel, EXERCISE_MODELS } from './areas/exercises/exerciseModels';
import { answerPhoto, PHOTOS } from './areas/nutrition/photos';
import { answerMapStyle, MAP_STYLES } from './mapStyles';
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

type Answer = (request: Request) => Promise<Response> | Response | undefined;

/** What is fetched beside the procedures, by the beginnings of its addresses. */
const FILES: Record<string, Answer> = {
  [PHOTOS]: answerPhoto,
  [EXERCISE_MODELS]: answerExerciseModel,
  [MAP_STYLES]: answerMapStyle,
};

const answerOfFile = (pathname: string): Answer | undefined =>
  Object.entries(FILES).find(([beginning]) => pathname.startsWith(beginning))?.[1];

/** Whether an address is the service's, and not the app's. */
export const isCall = (pathname: string): boolean =>
  pathname.startsWith('/rpc/') || answerOfFile(pathname) !== undefined;

/** Carries one call out, of a procedure or for a file. Null stands for a connection that broke. */
export async function callProcedure(request: Request): Promise<Response | null> {
  const { pathname, origin } = new URL(request.url);
  const procedure = pathname.replace(/^\/rpc\/(trainee\/)?/, '').replaceAll('/', '.');
  const caller = callerOfToken(request.headers.get('authorization')?.replace('Bearer ', ''));
  let losesAnswer = false;
  let piecesBeforeSilence: number | null = null;
  for (const effect of switches.meet(procedure, caller?.trainee.phone)) {
    switch (effect.kind) {
      case 'delay':
        await wait(effect.ms);
        break;
      case 'fail':
        return refusal(effect.status, effect.code, effect.data);
      case 'answer':
        return Response.json({ json: effect.value });
      case 'drop':
        return null;
      case 'silence':
        return new Promise(() => {});
      case 'stall':
        piecesBeforeSilence = effect.after;
        break;
      case 'loseAnswer':
        losesAnswer = true;
    }
  }
  const requestId = request.headers.get('x-request-id');
  const key = requestId && [caller?.session.id, procedure, requestId].join();
  const response = await answerOnce(key, () => answerOf(request, { caller, origin }));
  if (losesAnswer) {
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
  const answerFile = answerOfFile(new URL(request.url).pathname);
  if (answerFile) return answerFile(request);
  return (await handler.handle(request, { prefix: '/rpc', context })).response;
}

const refusal = (status: number, code: string, data?: unknown) =>
  Response.json({ json: { defined: true, code, status, message: code, data } }, { status });
