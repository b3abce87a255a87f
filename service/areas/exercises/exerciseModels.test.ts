/** @jest-environment node */
import '../../settingsForTests';
import { createHash } from 'node:crypto';
import { callProcedure } from '../../calls';
import { signedInWith } from '../../clientForTests';
import { switches } from '../../switches';

// Armed switches outlive the test that set them, so without this the 503 armed below would spoil
// later calls.
afterEach(() => switches.clear());

async function squat() {
  const { api } = signedInWith('joined', 'movingFigures');
  const guide = await api.training.exerciseGuide({ nameEn: 'Barbell Back Squat' });
  const model = guide?.media?.model;
  if (!model?.environment || !model.video) throw new Error('no figure squats');
  return { model, files: [model, model.environment.room, model.environment.floor, model.video] };
}

test('the files of a figure are what their names say, wherever the app was loaded from', async () => {
  for (const { url, hash, bytes } of (await squat()).files) {
    const answer = await callProcedure(new Request(url));
    const file = Buffer.from((await answer?.arrayBuffer()) ?? new ArrayBuffer(0));
    expect(file.length).toBe(bytes);
    // Only the start is anchored, so the listed hash may be a shortened SHA-256.
    expect(createHash('sha256').update(file).digest('hex')).toMatch(new RegExp(`^${hash}`));
    expect(answer?.headers.get('access-control-allow-origin')).toBe('*');
  }
});

test('a film can be wound, an unknown file is missing, and a switch spoils them', async () => {
  const { model } = await squat();
  // Both ends of a range count, so 4-7 is four bytes: an MP4 begins with a four-byte size and then
  // the box type "ftyp".
  const part = await callProcedure(new Request(model.video?.url ?? '', { headers: { range: 'bytes=4-7' } }));
  expect([part?.status, await part?.text()]).toEqual([206, 'ftyp']);
  // The slash stays encoded when the URL is parsed, so the path keeps its prefix and the rest is
  // simply a name that no file has.
  const unknown = await callProcedure(new Request(model.url.replace(model.hash, '..%2fmodels')));
  expect(unknown?.status).toBe(404);

  // Armed last, because it fails every procedure, the files included.
  switches.arm({ procedure: '*', effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  expect((await callProcedure(new Request(model.url)))?.status).toBe(503);
});
