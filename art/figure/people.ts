/*
 * Holds the bodies, looks and clothes of the coach and the athletes as plain data and turns a
 * person in a pose into solids. `figure` builds the skeleton once and gives it to both head and
 * body, so that they fit together. It returns the skeleton beside the solids, so a caller can find
 * places on the body, as `crownOf` does for the hair.
 */
import type { Solid } from '../clay/field';
import { skin } from '../clay/materials';
import { at, type Vec } from '../clay/vector';
import { COACH_GREEN, COACH_GREEN_DEEP, CREAM, INK, SAND } from '../palette';
import { bodySolids, type Outfit } from './clothes';
import type { Look } from './face';
import { type Expression, headSolids } from './head';
import { type Build, type Pose, type Skeleton, skeletonOf } from './skeleton';

/**
 * What belongs to a person in any picture; pose and expression are given to `figure` separately.
 */
export type Person = { build: Build; look: Look; outfit: Outfit };

/** Umo: a big head with curls, beard and headband over a green hoodie. */
export const COACH: Person = {
  build: {
    head: 16.6,
    neck: 1.4,
    shoulders: 17.5,
    hips: 8.6,
    upperArm: 26,
    forearm: 23,
    thigh: 36,
    shin: 35,
    chest: 1,
    waist: 1,
    seat: 1,
    arms: 1,
    legs: 1,
    bust: 0,
  },
  look: { skin: skin('#d9a27c'), hairColor: '#3a2418', hair: 'curls', beard: true, band: CREAM },
  outfit: {
    top: { kind: 'hoodie', color: COACH_GREEN, trim: COACH_GREEN_DEEP },
    bottom: { kind: 'joggers', color: INK },
    shoes: SAND,
  },
};

/**
 * Two athletes share this object, so a change reaches both. The skeleton test takes its arm
 * lengths from here too: 28 and 25 make a reach of 53.
 */
const MAN: Build = {
  head: 11.6,
  neck: 6,
  shoulders: 17.8,
  hips: 8.8,
  upperArm: 28,
  forearm: 25,
  thigh: 42,
  shin: 41,
  chest: 1.06,
  waist: 0.96,
  seat: 0.95,
  arms: 1,
  legs: 1,
  bust: 0,
};
/**
 * Shared by two athletes as well, and the one build here with a `bust` above 0.
 */
const WOMAN: Build = {
  head: 11.4,
  neck: 5.2,
  shoulders: 15.4,
  hips: 8.8,
  upperArm: 26.5,
  forearm: 24,
  thigh: 41.5,
  shin: 40.5,
  chest: 0.86,
  waist: 0.8,
  seat: 1.06,
  arms: 0.82,
  legs: 0.98,
  bust: 0.86,
};

/**
 * Worn by all four athletes; the coach takes `SAND` directly and does not follow a change here.
 */
const SHOES = SAND;

/** The people who train. Noam and Maya stand for the trainee wherever one is shown; the others join in on exercises. */
export const ATHLETES = {
  noam: {
    build: MAN,
    look: { skin: skin('#cd9268'), hairColor: '#2e1e16', hair: 'short', nose: 0.8, brow: 0.8 },
    outfit: {
      top: { kind: 'tee', color: COACH_GREEN },
      bottom: { kind: 'shorts', color: INK },
      shoes: SHOES,
    },
  },
  eitan: {
    build: MAN,
    look: { skin: skin('#a86f4a'), hairColor: '#1c1412', hair: 'curls', nose: 0.85, brow: 0.85 },
    outfit: { top: { kind: 'tee', color: '#e0ab48' }, bottom: { kind: 'shorts', color: INK }, shoes: SHOES },
  },
  maya: {
    build: WOMAN,
    look: {
      skin: skin('#e3b08c'),
      hairColor: '#4a2c1a',
      hair: 'ponytail',
      nose: 0.62,
      brow: 0.45,
      lashes: true,
    },
    outfit: {
      top: { kind: 'tank', color: COACH_GREEN },
      bottom: { kind: 'leggings', color: INK },
      shoes: SHOES,
    },
  },
  selam: {
    build: WOMAN,
    look: { skin: skin('#9a6341'), hairColor: '#1f1512', hair: 'bun', nose: 0.62, brow: 0.45, lashes: true },
    outfit: {
      top: { kind: 'tank', color: '#5e97a6' },
      bottom: { kind: 'leggings', color: INK },
      shoes: SHOES,
    },
  },
} satisfies Record<string, Person>;

/**
 * `satisfies` checks the entries but keeps their keys, so this is a union of the names; had the
 * table been annotated as a record with string keys, it would be plain `string`.
 */
export type Athlete = keyof typeof ATHLETES;

/** The highest point of a figure's hair. */
export const crownOf = ({ head, build }: Skeleton): Vec => at(head, [0, build.head * 1.06, 0]);

export function figure(
  person: Person,
  pose: Pose,
  expression: Expression,
): { solids: Solid[]; skeleton: Skeleton } {
  // Comes first, since head and body both read their places from it. The expression goes to the
  // head alone.
  const skeleton = skeletonOf(person.build, pose);
  return {
    skeleton,
    solids: [
      ...headSolids(skeleton, person.look, expression),
      ...bodySolids(skeleton, person.look.skin, person.outfit),
    ],
  };
}
