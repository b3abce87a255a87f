import { type AnimationClip, AnimationMixer, Box3, type Object3D } from 'three';
import { keyLightDirection } from './lights';
import { loadModel } from './loadModel';
import { placementFor } from './orbit';

const HEAD = 'DEF_HEAD';
/** At so many moments of its movement the figure is measured, so that all of it stays in view. */
const MEASURED_MOMENTS = 6;

export type Figure = Awaited<ReturnType<typeof loadFigure>>;

/** The figure with its feet on the ground, in the middle of everything, and what the camera and the light need of it. */
export async function loadFigure(uri: string, scale: number) {
  const { scene: model, animations } = await loadModel(uri);
  const movement = movementOf(model, animations[0]);
  const head = model.getObjectByName(HEAD);
  // Somebody who stands still shows nothing of an exercise.
  if (head && !movement) throw new Error(`exercise model doesn't move: ${uri}`);

  const { position, ...subject } = placementFor(extentOf(model, movement), scale);
  model.scale.setScalar(scale);
  model.position.set(...position);
  movement?.pose(0);
  model.updateMatrixWorld(true);
  model.traverse((part) => {
    part.castShadow = true;
    // Its parts move out of the space that they are taken to fill.
    part.frustumCulled = false;
  });
  return { model, movement, subject, keyLight: head ? keyLightDirection(head) : null };
}

type Movement = { seconds: number; pose: (place: number) => void };

function movementOf(model: Object3D, clip: AnimationClip | undefined): Movement | null {
  if (!clip || clip.duration <= 0) return null;
  const mixer = new AnimationMixer(model);
  mixer.clipAction(clip).play();
  return { seconds: clip.duration, pose: (place) => void mixer.setTime(place * clip.duration) };
}

function extentOf(model: Object3D, movement: Movement | null) {
  const extent = new Box3();
  for (let moment = 0; moment < (movement ? MEASURED_MOMENTS : 1); moment += 1) {
    movement?.pose(moment / MEASURED_MOMENTS);
    model.updateMatrixWorld(true);
    extent.expandByObject(model, true);
  }
  return { min: extent.min.toArray(), max: extent.max.toArray() };
}
