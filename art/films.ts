/*
 * Films each figure's finished model in a browser page: three.js draws it inside the room, the
 * browser's encoder packs one round of its loop, and the result is written as an mp4 beside the
 * model. Node starts the browser and answers the page's requests itself, then hands over models as
 * base64 text, because whatever goes into or comes out of the page has to be serialised. Only
 * after the last film is the list of models renewed, since that reads the videos back from disk.
 */
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { launchBrowser } from '../e2e/browser';
import { FIGURES, listModels, MODELS } from './models/models';
import { CHARACTER_SCALE } from './models/room';
import { mp4 } from './mp4';

// Films of the moving figures, for phones that can't draw them. What they show is what the app's viewer shows first.

const SIZE = { width: 360, height: 640 };
const FRAMES_PER_SECOND = 15;
/**
 * A loop of 4 seconds comes to about 110,000 × 4 / 8 = 55,000 bytes.
 */
const BITS_PER_SECOND = 110_000;
// Browsers only encode for pages of an origin they trust.
const PAGE = 'http://films.localhost/';
const THREE = join(__dirname, '../node_modules/three');

/**
 * The loader imports 'three' by its bare name, which the import map resolves to the same copy that
 * the page uses. A module keeps its names to itself, so both are put on window for film to find.
 */
const STAGE = `<script type="importmap">{"imports":{"three":"/build/three.module.js"}}</script>
<script type="module">
import * as THREE from 'three';
import { GLTFLoader } from '/examples/jsm/loaders/GLTFLoader.js';
Object.assign(window, { THREE, GLTFLoader });
</script>`;

type Order = typeof SIZE & {
  figure: string;
  room: readonly string[];
  scale: number;
  framerate: number;
  bitrate: number;
};

/** Runs in the browser: puts the figure into its room and encodes one round of its movement. */
async function film({ figure, room, scale, width, height, framerate, bitrate }: Order) {
  // Only this function's source reaches the page, so nothing imported or declared outside it
  // exists here; the imports below are mere types.
  const { THREE, GLTFLoader } = window as unknown as {
    THREE: typeof import('three');
    GLTFLoader: typeof import('three/examples/jsm/loaders/GLTFLoader.js').GLTFLoader;
  };
  const load = async (base64: string) => {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    return new GLTFLoader().parseAsync(bytes.buffer, '');
  };
  const renderer = new THREE.WebGLRenderer({ antialias: true });
  renderer.setSize(width, height);
  renderer.toneMapping = THREE.ACESFilmicToneMapping;
  renderer.shadowMap.enabled = true;

  const scene = new THREE.Scene();
  for (const { scene: part } of await Promise.all(room.map(load))) {
    part.traverse((thing) => {
      thing.receiveShadow = true;
      // The pattern is tied to the end of the name: what ends in _North, _West or _NorthWest stays
      // visible. The camera stands towards positive x and z.
      if (/_(South|East|NorthEast|SouthEast|SouthWest)$/.test(thing.name)) thing.visible = false;
    });
    scene.add(part);
  }
  const { scene: person, animations } = await load(figure);
  const mixer = new THREE.AnimationMixer(person);
  const [loop] = animations;
  if (!loop) throw new Error('the figure stands still');
  mixer.clipAction(loop).play();
  // The box is measured in the first pose, so the bones have to be placed and their matrices
  // renewed before it is taken.
  mixer.setTime(0);
  person.updateMatrixWorld(true);
  const bounds = new THREE.Box3().setFromObject(person);
  const middle = bounds.getCenter(new THREE.Vector3());
  const size = bounds.getSize(new THREE.Vector3());
  const holder = new THREE.Group();
  holder.add(person);
  holder.scale.setScalar(scale);
  // Puts the figure's middle over the origin and its lowest point on the floor. With a lowest
  // point of -0.02 and a scale of 1.5 it is raised by 0.03.
  holder.position.set(-middle.x * scale, -bounds.min.y * scale, -middle.z * scale);
  person.traverse((thing) => {
    thing.castShadow = true;
    // Culling goes by bounds that aren't renewed as the bones move, so a moving figure could
    // vanish.
    thing.frustumCulled = false;
  });
  scene.add(holder, new THREE.HemisphereLight('white', '#b0a8a0', 1.33));
  const key = new THREE.DirectionalLight('white', 0.43);
  key.position.set(-0.4, 0.3, 3);
  scene.add(key);
  for (const [x, z, candela] of [
    [-2.8, 2.5, 66],
    [2.8, 2.5, 48],
    [-2.8, -2.5, 57],
    [2.8, -2.5, 45],
  ] as const) {
    const lamp = new THREE.SpotLight('white', candela, 32, Math.PI / 3, 1);
    lamp.position.set(x, 7.5, z);
    // Only the first lamp casts shadows; each further one would have the scene drawn once more per
    // frame.
    lamp.castShadow = candela === 66;
    lamp.shadow.mapSize.set(1024, 1024);
    // A lamp's target must be in the scene for its place to count; left unmoved, it aims the lamp
    // at the origin.
    scene.add(lamp, lamp.target);
  }

  const target = new THREE.Vector3(0, (size.y * scale) / 2, 0);
  const camera = new THREE.PerspectiveCamera(35, width / height, 0.05, 100);
  // Half the angle seen from side to side, which is the tighter one in an upright picture: tan
  // 17.5° × 360/640 ≈ 0.177, about 10°.
  const narrow = Math.atan(Math.tan((35 * Math.PI) / 360) * (width / height));
  // Leaves a fifth of room around the longest side, but never comes closer than 12. Figures up to
  // about 3.5 units long are thus all seen from the same distance.
  const away = Math.max((Math.max(size.x, size.y, size.z) * scale * 1.2) / (2 * Math.tan(narrow)), 12);
  camera.position.copy(target).addScaledVector(new THREE.Vector3(9, 8, 12).normalize(), away);
  camera.lookAt(target);

  const frames: { data: string; isKey: boolean }[] = [];
  const text = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  let description = '';
  const encoder = new VideoEncoder({
    output(chunk, about) {
      const own = about?.decoderConfig?.description;
      // In the 'avc' format the decoder's settings come beside the chunks, not within them, and
      // not with every chunk, so they are kept when they appear.
      if (own) description = text(new Uint8Array(own as ArrayBuffer));
      const bytes = new Uint8Array(chunk.byteLength);
      chunk.copyTo(bytes);
      frames.push({ data: text(bytes), isKey: chunk.type === 'key' });
    },
    error(error) {
      throw error;
    },
  });
  encoder.configure({ codec: 'avc1.42001f', width, height, bitrate, framerate, avc: { format: 'avc' } });
  // The frame after the last would equal the first, so it is left out and the film loops without a
  // stutter. A loop of 3.5 seconds gives 52.5, so 53 frames, spread evenly over the movement.
  const count = Math.round(loop.duration * framerate);
  for (let frame = 0; frame < count; frame++) {
    mixer.setTime((loop.duration * frame) / count);
    renderer.render(scene, camera);
    // Must follow the drawing without an await between them, as the canvas may lose its content
    // once the browser has shown it.
    const picture = new VideoFrame(renderer.domElement, { timestamp: (frame * 1e6) / framerate });
    encoder.encode(picture, { keyFrame: frame === 0 });
    picture.close();
    if (encoder.encodeQueueSize > 8) await new Promise((done) => setTimeout(done, 50));
  }
  // Chunks arrive later than encode returns; before this, frames may lack its end.
  await encoder.flush();
  renderer.dispose();
  // One page films all figures, and a browser keeps only so many WebGL contexts alive.
  renderer.forceContextLoss();
  return { frames, description };
}

async function make(page: Page, name: string): Promise<Buffer> {
  const read = async (own: string) => (await readFile(join(MODELS, `${own}.glb`))).toString('base64');
  const { frames, description } = await page.evaluate(film, {
    ...SIZE,
    figure: await read(name),
    room: [await read('room'), await read('floor')],
    scale: CHARACTER_SCALE,
    framerate: FRAMES_PER_SECOND,
    bitrate: BITS_PER_SECOND,
  });
  return mp4({
    ...SIZE,
    framesPerSecond: FRAMES_PER_SECOND,
    frames: frames.map(({ data, isKey }) => ({ data: Buffer.from(data, 'base64'), isKey })),
    description: Buffer.from(description, 'base64'),
  });
}

/** Films every figure anew, or only those whose name holds one of the given words. */
async function main(words: string[]): Promise<void> {
  const browser = await launchBrowser([
    '--use-gl=angle',
    '--use-angle=swiftshader',
    '--enable-unsafe-swiftshader',
  ]);
  const page = await browser.newPage();
  // The compiler of this script names functions by a helper that the browser doesn't know.
  await page.addInitScript('globalThis.__name = (named) => named');
  // Nothing is fetched from a network: the root is the stage, and any other path is read from
  // three's package.
  await page.route(`${PAGE}**`, async (route) => {
    const { pathname } = new URL(route.request().url());
    if (pathname === '/') return route.fulfill({ contentType: 'text/html', body: STAGE });
    return route.fulfill({ contentType: 'text/javascript', body: await readFile(join(THREE, pathname)) });
  });
  await page.goto(PAGE);
  await page.waitForFunction('window.GLTFLoader');
  for (const name of FIGURES) {
    if (words.length > 0 && !words.some((word) => name.includes(word))) continue;
    await writeFile(join(MODELS, `${name}.mp4`), await make(page, name));
  }
  await browser.close();
  await listModels();
}

main(process.argv.slice(2));
