/*
 * Films the pictures as short videos. CLIPS describes each clip as sheets stacked from back to
 * front; main goes through them, and make turns a clip's seconds into a frame count and hands its
 * sheets to the studio. Moving figures are drawn from orders, which hold only plain values: a
 * clip's sheets function passes them to shareOut along with this file's path, and draw, given to
 * answerOrders at the bottom, turns one order into one picture.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Pose } from './figure/skeleton';
import { FRAMES_PER_SECOND, openStudio, type Sheet } from './filming';
import { PICTURES } from './manifest';
import {
  AT_REST,
  type Moment,
  type Stance,
  secondsOf,
  stanceAt,
  TODAY_CLIPS,
  WELCOME_CLIPS,
} from './moves/moments';
import { walkingOn } from './moves/walking';
import { answerOrders, shareOut } from './painters';
import { DAY, DUSK, NIGHT, STUDIO } from './palette';
import { type Layer, type Picture, paint } from './picture';
import { welcomer } from './pictures/onboarding';
import { QUICK_POSES, QUICK_SIZE, type QuickCard, quickCoach, quickLand } from './pictures/outdoors';
import { coachAlone } from './pictures/today';

// Pictures set in motion. Each clip begins with its picture, so that it takes its place unseen.

const VIDEOS = join(__dirname, '../assets/videos');

/**
 * The keys are suffixes for names: LAKE adds one to a picture's id, and main adds one to the
 * video's file name. Changing a key therefore changes which picture is found and which file is
 * written.
 */
const HOURS = { '': DAY, '-dark': NIGHT };
type HourName = keyof typeof HOURS;

type Clip = {
  width: number;
  height: number;
  /**
   * Pixels per unit of the picture: the lake's 368 by 276 at density 2 is filmed at 736 by 552.
   */
  density: number;
  seconds: number;
  packing: { bitsPerSecond: number } | { coarseness: number };
  transparent?: boolean;
  /** The hours that it is filmed at; both, unless it looks the same. */
  hours?: readonly HourName[];
  /** From the back to the front. */
  sheets: (hour: HourName, frames: number) => Promise<Sheet[]>;
};

/**
 * Paints only the layers it is given, at the given size, and returns them as a PNG in a data URL.
 */
async function sheetPicture(layers: Layer[], size: Omit<Picture, 'layers'>): Promise<string> {
  const painted = await paint({ ...size, layers: () => layers });
  return `data:image/png;base64,${(await painted.png().toBuffer()).toString('base64')}`;
}

/** Waves run over the lake without end; the near shore stands still before them. */
const LAKE: Clip = {
  width: 368,
  height: 276,
  density: 2,
  seconds: 8,
  packing: { bitsPerSecond: 500_000 },
  sheets: async (hour) => {
    const layers = PICTURES[`onboarding-a15-handoff${hour}`]?.layers() ?? [];
    // The water is recognised by its `line` field. An unknown picture id gives an empty list and
    // so ends in the same error below.
    const water = layers.find((layer) => typeof layer === 'object' && 'line' in layer);
    if (!water) throw new Error('the picture has no water');
    // All layers but the last go into the sheet with the shore, and the last one stands before it.
    // The shore is counted in film pixels, so a line at 100 becomes 200.
    return [
      { pictures: [await sheetPicture(layers.slice(0, -1), LAKE)], shore: water.line * LAKE.density },
      { pictures: [await sheetPicture(layers.slice(-1), LAKE)] },
    ];
  },
};

/** Three waves of the hand that grow out of the still one and die down in it. */
function waving(share: number): Pose {
  const { right, neck, ...rest } = QUICK_POSES['umo-chat'];
  // Three full swings under a curve that is 0 at both ends, so the clip starts and ends in the
  // still pose. At a share of 1/12 the swing is 1 and the curve about 0.51, which moves the hand
  // by about 2. The share must stay within 0 and 1, as the root of a negative sine is NaN.
  const sway = Math.sin(6 * Math.PI * share) * Math.sin(Math.PI * share) ** 0.5;
  const [x, y, z] = right.at;
  const [aside, up, out] = right.fingers;
  return {
    ...rest,
    right: { ...right, at: [x - 4 * sway, y, z], fingers: [aside - 0.45 * sway, up, out] },
    neck: { ...neck, tilt: (neck?.tilt ?? 0) + 2 * Math.sin(Math.PI * share) },
  };
}

const MOTIONS: Record<QuickCard, (share: number) => Pose> = {
  walk: (share) => walkingOn(QUICK_POSES.walk, 2 * share),
  'umo-chat': waving,
};

const QUICK = { ...QUICK_SIZE, density: 3, packing: { bitsPerSecond: 1_000_000 } };

type CoachOrder = { card: QuickCard; hour: HourName; share: number };
const drawCoach = ({ card, hour, share }: CoachOrder) =>
  sheetPicture([quickCoach(HOURS[hour], card, MOTIONS[card](share))], QUICK);

/** The coach of a quick action moves; each layer of the land passes by behind him, so many points. */
const quickClip = (card: QuickCard, seconds: number, ways: readonly number[] = []): Clip => ({
  ...QUICK,
  seconds,
  sheets: async (hour, frames) => {
    // The first call only tells how many layers there are; each is then drawn again on its own,
    // widened by twice its way. A way of 145 adds 290 to the width and is passed on as 435 film
    // pixels.
    const land = quickLand(HOURS[hour], card).map(async (_, index): Promise<Sheet> => {
      const way = ways[index] ?? 0;
      const size = { ...QUICK, width: QUICK.width + 2 * way };
      const layers = quickLand(HOURS[hour], card, size).slice(index, index + 1);
      return { pictures: [await sheetPicture(layers, size)], way: way * QUICK.density };
    });
    // Dividing by one less than the count lets the last frame reach a share of exactly 1. This
    // needs at least two frames.
    const orders = Array.from({ length: frames }, (_, frame) => ({
      card,
      hour,
      share: frame / (frames - 1),
    }));
    return [...(await Promise.all(land)), { pictures: await shareOut<string>(__filename, orders) }];
  },
});

/** The coach by himself, on the ground of whatever lies behind him. */
const COACH_CLIPS = {
  ...named('today-umo-', TODAY_CLIPS, coachAlone),
  ...named('preface-umo-', WELCOME_CLIPS, (stance, hour) => welcomer(stance, hour ? DUSK : STUDIO)),
};

type CoachPicture = (stance: Stance, hour: HourName) => Picture;

/**
 * Runs while the module loads. COACH_CLIPS can call it from above because function declarations
 * are hoisted; an arrow function in a const could not be used there.
 */
function named(beginning: string, moments: Record<string, Moment>, picture: CoachPicture) {
  return Object.fromEntries(
    Object.entries(moments).map(([key, moment]) => [beginning + key, { moment, picture }]),
  );
}

/**
 * Must stand above CLIPS, which calls momentClip as the module loads.
 */
const MOMENT_DENSITY = 2;

type MomentOrder = { name: string; hour: HourName; stance: Stance };
async function drawMoment({ name, hour, stance }: MomentOrder): Promise<string> {
  // An order names its clip, and the function that draws it is looked up here again.
  const picture = COACH_CLIPS[name]?.picture(stance, hour);
  if (!picture) throw new Error(`no clip "${name}"`);
  return sheetPicture(picture.layers(), { ...picture, density: MOMENT_DENSITY });
}

function momentClip(name: string, { moment, picture }: { moment: Moment; picture: CoachPicture }): Clip {
  // The size is read from the picture at rest and holds for the whole clip, so a picture must keep
  // its size in every stance.
  const { width, height } = picture(AT_REST, '');
  return {
    width,
    height,
    density: MOMENT_DENSITY,
    seconds: secondsOf(moment),
    packing: { coarseness: 60 },
    transparent: true,
    // On Today he stands in the same light all day.
    hours: name.startsWith('today') ? [''] : undefined,
    sheets: async (hour, frames) => {
      // What he does and undoes he does through the same stances, and each is drawn once.
      const places = new Map<string, number>();
      // Gives each frame the place of its picture in the list below. Stances A, B, A give the
      // order 0, 1, 0 and only two pictures.
      const order = Array.from({ length: frames }, (_, frame) => {
        // A slow moment holds each stance for three frames: frames 3, 4 and 5 all show the stance
        // of frame 3.
        const drawn = moment.slow ? frame - (frame % 3) : frame;
        const stance = JSON.stringify(stanceAt(moment, drawn / FRAMES_PER_SECOND), rounded);
        // A new stance takes the next free number. Map keeps its keys in the order of insertion,
        // so that number is also the stance's index among the orders.
        const place = places.get(stance) ?? places.size;
        places.set(stance, place);
        return place;
      });
      const orders = [...places.keys()].map((stance) => ({ name, hour, stance: JSON.parse(stance) }));
      return [{ pictures: await shareOut<string>(__filename, orders), order }];
    },
  };
}

/**
 * Rounds to three decimals as JSON is written, so that stances differing only by tiny fractions
 * share one key: 0.1234 and 0.12345 both become 0.123.
 */
const rounded = (_: string, value: unknown) =>
  typeof value === 'number' ? Math.round(value * 1000) / 1000 : value;

const CLIPS: Record<string, Clip> = {
  'onboarding-a15-lake': LAKE,
  'quick-walk': quickClip('walk', 2.5, [0, 0, 8, 60, 145]),
  'quick-umo-chat': quickClip('umo-chat', 3),
  ...Object.fromEntries(Object.entries(COACH_CLIPS).map(([name, clip]) => [name, momentClip(name, clip)])),
};

const draw = (order: CoachOrder | MomentOrder) => ('card' in order ? drawCoach(order) : drawMoment(order));

type Studio = Awaited<ReturnType<typeof openStudio>>;

async function make(studio: Studio, clip: Clip, hour: HourName): Promise<Buffer> {
  const { width, height, density, seconds, packing, transparent, sheets } = clip;
  // The same count goes to the sheets and to the film, so that both agree on the number of frames.
  const count = Math.round(seconds * FRAMES_PER_SECOND);
  return studio.film({
    width: width * density,
    height: height * density,
    sheets: await sheets(hour, count),
    count,
    packing,
    transparent,
  });
}

/** Films every clip anew, or only those whose name holds one of the given words. */
async function main(words: string[]): Promise<void> {
  await mkdir(VIDEOS, { recursive: true });
  const studio = await openStudio();
  for (const [name, clip] of Object.entries(CLIPS)) {
    // Without words nothing is skipped.
    if (words.length > 0 && !words.some((word) => name.includes(word))) continue;
    for (const hour of clip.hours ?? (Object.keys(HOURS) as HourName[])) {
      await writeFile(join(VIDEOS, `${name}${hour}.webm`), await make(studio, clip, hour));
    }
  }
  await studio.close();
}

// Films only if answerOrders returns something falsy; otherwise this run is there to draw orders.
if (!answerOrders(draw)) main(process.argv.slice(2));
