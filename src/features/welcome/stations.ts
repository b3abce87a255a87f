import { Easing, type WithSpringConfig } from 'react-native-reanimated';

/** The welcome's four stations. The position between them runs from 0, the first, to 3. */
export const PREFACE_STEPS = [1, 2, 3, 4] as const;
export type PrefaceStep = (typeof PREFACE_STEPS)[number];
export const PREFACE_LAST_STEP = 4;
export const PREFACE_LAST_INDEX = 3;

export const TITLE_TYPE_SCALE = 1.35;
export const BODY_TYPE_SCALE = 1.6;
/** Texts in the scene are part of the picture: they keep their size. */
export const SCENE_TYPE_SCALE = 1;

const SHORT_SCREEN_BELOW = 700;
export const isShortPrefaceScreen = (windowHeight: number): boolean => windowHeight < SHORT_SCREEN_BELOW;

/** One value for each station. */
export type PerStation = readonly [number, number, number, number];

/** Where a piece stands at each station: offsets from its box in composition units, and degrees. */
export interface Poses {
  x: PerStation;
  y: PerStation;
  scale: PerStation;
  rotate: PerStation;
  opacity: PerStation;
}

export const DUMBBELL_POSES: Poses = {
  x: [131, 125, 84, 84],
  y: [247, 187, -100, -122],
  scale: [0.5, 0.673, 0.92, 0.6],
  rotate: [-24, -14, 18, 22],
  opacity: [0, 1, 1, 0],
};
export const BOWL_POSES: Poses = {
  x: [-214, -220, -206, -206],
  y: [46, -28, 40, 40],
  scale: [0.72, 1.04, 0.72, 0.72],
  rotate: [0, -8, 0, 0],
  opacity: [0, 1, 0, 0],
};
export const FIRST_LEAF_POSES: Poses = {
  x: [262, 262, 10, 6],
  y: [120, 66, 60, 250],
  scale: [0.7, 1, 0.7, 1.1],
  rotate: [0, 18, 0, -30],
  opacity: [0, 1, 0, 1],
};
export const SECOND_LEAF_POSES: Poses = {
  x: [-120, -120, -184, 54],
  y: [392, 346, -20, -30],
  scale: [0.7, 1, 1, 1.15],
  rotate: [0, 0, 0, 24],
  opacity: [0, 1, 1, 1],
};

/** A part of the way from the second station to the third. */
export interface LegWindow {
  from: number;
  to: number;
}

/** How long a move between stations takes by the buttons, and for each station after a drag. */
export const SLIDE_MS = 1100;
export const SETTLE_MIN_MS = 420;
export const POSE_EASING = Easing.bezier(0.22, 0.9, 0.24, 1);
export const DRAG_FOLLOW: WithSpringConfig = { damping: 34, mass: 1, stiffness: 190 };

/** A skip from afar fades out and plays only the end of the way. */
export const SKIP_REPLAY = 0.35;
export const SKIP_OUT_MS = 200;
export const SKIP_ARRIVE_MS = 385;
export const SKIP_IN_MS = 520;

export const UMO_DELAY_MS = 420;

/** From here on the last station counts as reached. */
export const LANDED = 2.98;
