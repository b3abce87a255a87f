import {
  createServer,
  request as httpRequest,
  type IncomingMessage,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { TraineeHandoffStatus } from '@/contracts/intake/handoff';
import { aliasPhone, parsePhoneAlias } from '@/contracts/shared/phoneNumbers';
import { serveModelsFrom } from './areas/exercises/exerciseModels';
import { callProcedure } from './calls';
import { clock } from './clock';
import { collected } from './collected';
import { sendFile } from './files';
import type { SeedPiece } from './seeds/seeds';
import { type Switch, switches } from './switches';
import { seedTrainee, traineeOf } from './trainees';

type Options = {
  port: number;
  /** The folder of the built app, or the address of a bundler that builds it anew at each change. */
  app: { folder: string } | { bundler: string };
};

/** Serves the API and, from the same port, the app. Only this machine reaches it. */
export async function startServer({ port, app }: Options): Promise<Server> {
  const server = createServer((request, response) => {
    answer(request, response, app).catch((error) => {
      // The page went away before it had its answer.
      if (error.code === 'ERR_STREAM_PREMATURE_CLOSE') return;
      console.error('[service]', error);
      if (response.headersSent) response.destroy();
      else sendJson(response, 500, { json: { code: 'INTERNAL_SERVER_ERROR', status: 500, message: '' } });
    });
  });
  if ('bundler' in app) {
    server.on('upgrade', (request, socket, head) => {
      const onward = forward(request, app.bundler);
      onward.on('upgrade', (reply, peer, peerHead) => {
        const headers = Object.entries(reply.headers).map(([name, value]) => `${name}: ${value}`);
        socket.write(['HTTP/1.1 101 Switching Protocols', ...headers, '', ''].join('\r\n'));
        socket.write(peerHead);
        peer.write(head);
        peer.pipe(socket).pipe(peer);
        peer.on('error', () => socket.destroy());
        socket.on('error', () => peer.destroy());
      });
      onward.on('error', () => socket.destroy());
      onward.end();
    });
  }
  await new Promise<void>((ready, failed) => {
    server.once('error', failed).listen(port, 'localhost', ready);
  });
  serveModelsFrom(`http://localhost:${(server.address() as AddressInfo).port}`);
  return server;
}

async function answer(
  request: IncomingMessage,
  response: ServerResponse,
  app: Options['app'],
): Promise<void> {
  const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
  if (/^\/(rpc|photos|exercise-models|styles)\//.test(url.pathname)) {
    const reply = await callProcedure(new Request(url, await toRequestInit(request)));
    return reply ? sendReply(response, reply) : void response.destroy();
  }
  if (url.pathname === '/collect') {
    collected.add(await readJson(request));
    return void response.writeHead(204).end();
  }
  if (url.pathname.startsWith('/test/')) return answerTest(url, request, response);
  if (url.pathname.startsWith('/trainee/')) return sendJson(response, 404, { code: 'NOT_FOUND' });
  if (url.pathname === '/phone') return sendFile(__dirname, '/phone.html', response);
  if ('folder' in app) return sendFile(app.folder, url.pathname, response);
  const onward = forward(request, app.bundler);
  request.pipe(onward);
  const reply = await new Promise<IncomingMessage>((replied, failed) => {
    onward.on('response', replied).on('error', failed);
  });
  response.writeHead(reply.statusCode ?? 502, reply.headers);
  await pipeline(reply, response);
}

/** The door of the tests: who somebody is, what the app told, the clock, and a connection that fails when asked to. */
async function answerTest(url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const body = request.method === 'POST' ? await readJson(request) : undefined;
  switch (`${request.method} ${url.pathname}`) {
    case 'GET /test/collected':
      return sendJson(response, 200, collected.all());
    case 'POST /test/switches':
      switches.arm(body as Switch);
      return sendJson(response, 200, {});
    case 'POST /test/switches/clear':
      switches.clear((body as { phone?: string }).phone);
      return sendJson(response, 200, {});
    case 'POST /test/seed': {
      const { phone, pieces } = body as { phone: string; pieces: SeedPiece[] };
      const alias = parsePhoneAlias(phone);
      seedTrainee(alias ? aliasPhone(alias) : phone, pieces);
      return sendJson(response, 200, {});
    }
    case 'POST /test/handoff': {
      const { phone, statuses } = body as { phone: string; statuses: TraineeHandoffStatus[] };
      traineeOf(phone).handoff.script = statuses;
      return sendJson(response, 200, {});
    }
    case 'POST /test/clock':
      clock.set(new Date((body as { now: string }).now));
      return sendJson(response, 200, {});
    default:
      return sendJson(response, 404, { code: 'NOT_FOUND' });
  }
}

function forward(request: IncomingMessage, bundler: string) {
  // It answers no pages but its own.
  const { host, origin } = new URL(bundler);
  const headers = { ...request.headers, host, origin };
  return httpRequest(new URL(request.url ?? '/', bundler), { method: request.method, headers });
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
}

async function readJson(request: IncomingMessage): Promise<unknown> {
  try {
    return JSON.parse((await readBody(request)).toString());
  } catch {
    return {};
  }
}

async function toRequestInit(request: IncomingMessage): Promise<RequestInit> {
  const headers = new Headers();
  for (const [name, value] of Object.entries(request.headers)) if (value) headers.set(name, String(value));
  const hasBody = request.method !== 'GET' && request.method !== 'HEAD';
  return {
    method: request.method,
    headers,
    body: hasBody ? new Uint8Array(await readBody(request)) : undefined,
  };
}

async function sendReply(response: ServerResponse, reply: Response): Promise<void> {
  response.writeHead(reply.status, Object.fromEntries(reply.headers));
  if (reply.body) await pipeline(Readable.fromWeb(reply.body as never), response);
  else response.end();
}

function sendJson(response: ServerResponse, status: number, value: unknown): void {
  response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(value));
}
