/*
 * Turns an exercise into a glTF model whose skin follows moving bones. The motion is sampled into
 * poses, each pose becomes a place and a turn for every bone in the space of the whole figure, and
 * flesh and gear are tied to those bones by weights. Only at the end, in written, are joints made
 * relative to their parents and centimetres turned into metres. The order of the kept bones
 * numbers weights, nodes and matrices alike, so all of them must be built from the same list.
 */
import { add, dot, length, subtract, type Vec } from '../clay/vector';
import { ATHLETES, type Athlete } from '../figure/people';
import { type Pose, type Skeleton, skeletonOf } from '../figure/skeleton';
import type { Move } from '../moves/move';
import { Glb } from './glb';
import { type Motion, poseBetween, tempoOf } from './motion';
import { BONES, gearJoints, type Hold, type Joint, type Joints, jointsOf, PARENTS, restPose } from './rig';
import { fleshOf, gearOf, type Skin } from './skin';
import { after, apart, back, NO_TURN, near, turnedBy } from './turns';

const FLESH = 5000;
const FRAMES_PER_SECOND = 15;
/** Models measure in metres, the drawings in centimetres. */
const METRE = 100;

/** An exercise as a figure that moves for ever. */
export function figureModel(move: Move, motion: Motion, who: Athlete): Buffer {
  const { build } = ATHLETES[who];
  const rest = skeletonOf(build, restPose(build, [move.pose.left, move.pose.right]));
  // Gear and ropes have their coordinates in this pose, so their ties are measured against it and
  // not against the rest pose.
  const drawn = skeletonOf(build, move.pose);
  const holder = motion.holder ?? 'hands';
  const drawnGear = gearJoints(holder, drawn, rest, drawn);
  // The place and turn of every bone for one pose. A rope's end keeps the offset that it had from
  // the nearer gear joint as drawn, turned along with that joint; the rope's bone itself doesn't
  // turn. Missing ropes borrow the gear's joint, so that no bone is without a place.
  const jointsIn = (posed: Skeleton): Joints => {
    const gear = gearJoints(holder, drawn, rest, posed);
    const ropes = (move.ropes ?? []).map(([, end]): Joint => {
      const side = nearer(end, drawnGear);
      return {
        at: add(gear[side].at, turnedBy(gear[side].turn, subtract(end, drawnGear[side].at))),
        turn: NO_TURN,
      };
    });
    return {
      ...jointsOf(rest, posed),
      DEF_GEAR_L: gear[0],
      DEF_GEAR_R: gear[1],
      DEF_ROPE_L: ropes[0] ?? gear[0],
      DEF_ROPE_R: ropes[1] ?? gear[1],
    };
  };

  const { seconds, shareAt } = tempoOf(motion);
  const count = Math.round(seconds * FRAMES_PER_SECOND);
  // Both ends of the loop get a key: 4 seconds make 60 steps and 61 times, from 0 to 4.
  const times = Float32Array.from({ length: count + 1 }, (_, at) => (seconds * at) / count);
  const poses = Array.from(times, (time) =>
    jointsIn(skeletonOf(build, poseBetween(build, motion, move.pose, shareAt(time)))),
  );
  // Gear is tied to its bones in the pose in which it was drawn, flesh at rest.
  const { DEF_GEAR_L, DEF_GEAR_R, DEF_ROPE_L, DEF_ROPE_R } = jointsIn(drawn);
  const tied: Joints = { ...jointsOf(rest, rest), DEF_GEAR_L, DEF_GEAR_R, DEF_ROPE_L, DEF_ROPE_R };

  const gear = gearThings(move, drawnGear);
  // The order chooses the material: flesh takes the first, gear the second. Without gear there is
  // just one skin.
  const skins = [knownFlesh(who, rest, move.pose), ...(gear.length ? [gearOf(gear, 150 * gear.length)] : [])];
  return written(skins, tied, times, poses, motion.quarters ?? 0);
}

const fleshes = new Map<string, Skin>();

/** At rest the same figures differ only in how they hold their hands. */
function knownFlesh(who: Athlete, rest: Skeleton, { left, right }: Pose): Skin {
  // Whatever else comes to change the flesh at rest has to join this key, or figures would share a
  // wrong skin.
  const key = JSON.stringify([who, left.curl, left.thumb, right.curl, right.thumb]);
  const known = fleshes.get(key) ?? fleshOf(ATHLETES[who], rest, FLESH);
  fleshes.set(key, known);
  return known;
}

type Sides = readonly [left: Joint, right: Joint];

/**
 * Answers an index into the two sides, 0 for left; a tie goes to the left.
 */
const nearer = (point: Vec, [left, right]: Sides): 0 | 1 =>
  length(subtract(point, left.at)) <= length(subtract(point, right.at)) ? 0 : 1;

/**
 * Pairs each solid with a function that says which bones move a point of it, and by what share:
 * standing gear stays with the ground, held gear follows the side nearer to its first shape, and
 * ropes stretch between both.
 */
function gearThings({ gear = [], held = [], ropes = [] }: Move, sides: Sides) {
  return [
    ...gear.map((solid) => ({ solid, hold: (): Hold => [['DEF_GROUND', 1]] })),
    ...held.map((solid) => {
      const bone = nearer(solid.shapes[0]?.centre ?? [0, 0, 0], sides) ? 'DEF_GEAR_R' : 'DEF_GEAR_L';
      return { solid, hold: (): Hold => [[bone, 1]] };
    }),
    ...ropes.flatMap(([from, to, draw], index) => {
      const way = subtract(to, from);
      const bone = index ? 'DEF_ROPE_R' : 'DEF_ROPE_L';
      const hold = (point: Vec): Hold => {
        // How far along the rope the point lies, from 0 at its fixed end to 1 at the moving one.
        // On a rope from [0, 0, 0] to [0, 200, 0] the point [0, 50, 0] gets 10,000 / 40,000 = 0.25
        // and follows a quarter of the movement. Points beyond the ends are held to 0 or 1.
        const share = Math.min(Math.max(dot(subtract(point, from), way) / length(way) ** 2, 0), 1);
        return [
          [bone, share],
          ['DEF_GROUND', 1 - share],
        ];
      };
      return [draw(from, to)].flat().map((solid) => ({ solid, hold }));
    }),
  ];
}

function written(
  skins: readonly Skin[],
  rest: Joints,
  times: Float32Array,
  poses: readonly Joints[],
  quarters: number,
): Buffer {
  const glb = new Glb();
  const used = new Set(skins.flatMap(({ holds }) => holds.flatMap((hold) => hold.map(([bone]) => bone))));
  // Drops bones that move no point, unless another bone hangs on them; so the parent of a kept
  // bone is always kept too.
  const bones = BONES.filter((bone) => used.has(bone) || BONES.some((child) => PARENTS[child] === bone));
  // Points are kept as shares of the figure's reach; the bones take them back to their size.
  const reach = Math.max(...skins.flatMap(({ points }) => points.map(Math.abs)));
  // Column by column: scales a stored share to metres, then takes off the joint's place. With a
  // reach of 200 and a joint at a height of 100, a stored 0.75 becomes 1.5 - 1 = 0.5 metres above
  // the joint. No turn is undone here, so the joints given as rest must be unturned.
  const inverses = bones.flatMap((bone) => {
    const [x, y, z] = rest[bone].at;
    const size = reach / METRE;
    return [size, 0, 0, 0, 0, size, 0, 0, 0, 0, size, 0, -x / METRE, -y / METRE, -z / METRE, 1];
  });
  // Indices have 16 bits, of which glTF forbids the highest value, so a skin can have at most
  // 65,535 points.
  const primitives = skins.map((skin, index) => ({
    attributes: {
      POSITION: glb.add(
        Int16Array.from(skin.points, (value) => Math.round((value / reach) * 32767)),
        { type: 'VEC3', normalized: true, bounds: true },
        'points',
      ),
      ...glb.surface(skin),
      JOINTS_0: glb.add(
        Uint8Array.from(skin.holds.flatMap((hold) => four(hold.map(([bone]) => bones.indexOf(bone))))),
        { type: 'VEC4' },
        'points',
      ),
      WEIGHTS_0: glb.add(
        Uint8Array.from(skin.holds.flatMap((hold) => bytesOf(hold.map(([, share]) => share)))),
        { type: 'VEC4', normalized: true },
        'points',
      ),
    },
    indices: glb.add(Uint16Array.from(skin.triangles), { type: 'SCALAR' }, 'triangles'),
    material: index,
  }));
  const inverseBindMatrices = glb.add(Float32Array.from(inverses), { type: 'MAT4' });

  const input = glb.add(times, { type: 'SCALAR', bounds: true });
  const channels: object[] = [];
  const samplers: object[] = [];
  // The sampler's number is read before it is pushed, so each channel points at its own. All share
  // one list of times.
  const tracked = (node: number, path: string, output: number) => {
    channels.push({ sampler: samplers.length, target: { node, path } });
    samplers.push({ input, output });
  };
  const nodes = bones.map((bone, node) => {
    const parent = PARENTS[bone];
    const own = poses.map((joints) => inParent(joints[bone], parent && joints[parent]));
    // Goes from first to last, as each turn is fitted to the one before it, which is already
    // settled. The joints are fresh from inParent, so poses stays as it was.
    own.forEach((joint, at) => {
      joint.turn = near(joint.turn, own[at - 1]?.turn ?? joint.turn);
    });
    const [first] = own;
    // A bone that stays within half a millimetre of its first place gets no track; the translation
    // of its node then holds for the whole loop. Turns are treated likewise.
    const moves = own.some(({ at }) => length(subtract(at, first?.at ?? at)) > 0.05);
    const turns = own.some(({ turn }) => apart(turn, first?.turn ?? turn) > 0.002);
    if (moves) {
      tracked(
        node,
        'translation',
        glb.add(Float32Array.from(own.flatMap(({ at }) => metres(at))), { type: 'VEC3' }),
      );
    }
    if (turns) {
      const values = own.flatMap(({ turn }) => turn.map((value) => Math.round(value * 32767)));
      tracked(node, 'rotation', glb.add(Int16Array.from(values), { type: 'VEC4', normalized: true }));
    }
    const children = bones.flatMap((child, place) => (PARENTS[child] === bone ? place : []));
    return {
      name: bone,
      translation: metres(first?.at ?? [0, 0, 0]),
      rotation: first?.turn,
      ...(children.length ? { children } : {}),
    };
  });
  const roots = bones.flatMap((bone, node) => (PARENTS[bone] ? [] : node));
  // Bones come first, so a bone's place in the list is also its node; the mesh and the outer node
  // follow at nodes.length and one beyond. A quaternion holds half the angle: one quarter gives
  // sin 45° and cos 45°, a turn of 90° about the upright axis.
  return glb.file({
    extensionsUsed: ['KHR_mesh_quantization'],
    extensionsRequired: ['KHR_mesh_quantization'],
    scene: 0,
    scenes: [{ nodes: [nodes.length + 1] }],
    nodes: [
      ...nodes,
      { name: 'Figure', mesh: 0, skin: 0 },
      {
        name: 'Exercise',
        children: [...roots, nodes.length],
        rotation: [0, Math.sin((Math.PI * quarters) / 4), 0, Math.cos((Math.PI * quarters) / 4)],
      },
    ],
    meshes: [{ primitives }],
    materials: MATERIALS.slice(0, skins.length),
    skins: [{ joints: bones.map((_, node) => node), inverseBindMatrices }],
    animations: [{ name: 'Loop', channels, samplers }],
  });
}

const MATERIALS = [
  { name: 'Cloth and skin', pbrMetallicRoughness: { metallicFactor: 0, roughnessFactor: 0.82 } },
  { name: 'Gear', pbrMetallicRoughness: { metallicFactor: 0, roughnessFactor: 0.48 } },
];

/**
 * Five decimals are a hundredth of a millimetre and keep the JSON short: 123.4567 becomes 1.23457.
 */
const metres = (vec: Vec): number[] => vec.map((value) => Math.round((value / METRE) * 1e5) / 1e5);

/**
 * Undoes the parent's place and turn, as glTF wants each node relative to its parent. A root is
 * measured from the origin.
 */
const inParent = (own: Joint, parent: Joint = { at: [0, 0, 0], turn: NO_TURN }): Joint => ({
  at: turnedBy(back(parent.turn), subtract(own.at, parent.at)),
  turn: after(back(parent.turn), own.turn),
});

/** Always four: a point moved by fewer bones names the first one again, without weight. */
const four = (numbers: readonly number[]) => Array.from({ length: 4 }, (_, at) => numbers[at] ?? 0);

/** Shares as bytes that add up to 255, whatever was lost by rounding. */
function bytesOf(shares: readonly number[]): number[] {
  // Two halves round to 128 each, 256 in all; the first is then set to 255 - 128 = 127.
  const bytes = four(shares.map((share) => Math.round(share * 255)));
  bytes[0] = 255 - (bytes[1] ?? 0) - (bytes[2] ?? 0) - (bytes[3] ?? 0);
  return bytes;
}
