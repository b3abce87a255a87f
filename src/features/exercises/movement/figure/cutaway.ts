import type { Vector } from './orbit';

// The walls between the eye and the figure, and what stands at them, are left out. East is +x, south is +z.

const WALLS = ['North', 'South', 'East', 'West'];
const PROP_SIDES = [...WALLS, 'NorthEast', 'NorthWest', 'SouthEast', 'SouthWest'];
/** The parts of a room that can be cut away, by name. */
export const CUT_AWAY = [
  ...WALLS.map((side) => `Wall_${side}`),
  ...PROP_SIDES.map((side) => `Props_${side}`),
];

/** Whether that part of the room stands in the way of somebody who looks at the figure from that direction. */
export function standsInTheWay(name: string, [x, , z]: Vector): boolean {
  return name.includes(x >= 0 ? 'East' : 'West') || name.includes(z >= 0 ? 'South' : 'North');
}
