import type { Object3D } from 'three';
import { CUT_AWAY, standsInTheWay } from './cutaway';
import { loadModel } from './loadModel';
import type { Vector } from './orbit';

/** A room's files on the device, and how large the figure is in it. */
export interface RoomFiles {
  shell: string;
  floor: string;
  characterScale: number;
}

export type Room = Awaited<ReturnType<typeof loadRoom>>;

export async function loadRoom(files: RoomFiles) {
  const [shell, floor] = await Promise.all([loadModel(files.shell), loadModel(files.floor)]);
  return furnish(shell.scene, floor.scene);
}

/** The shell has a floor of its own, which the better one replaces. */
function furnish(shell: Object3D, floor: Object3D) {
  const parts = CUT_AWAY.flatMap((name) => shell.getObjectByName(name) ?? []);
  const ownFloor = shell.getObjectByName('Floor');
  if (ownFloor) ownFloor.visible = false;
  floor.traverse((part) => {
    part.receiveShadow = true;
  });
  return {
    shell,
    floor,
    openTowards(direction: Vector): void {
      for (const part of parts) part.visible = !standsInTheWay(part.name, direction);
    },
  };
}
