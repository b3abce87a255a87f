import { useState } from 'react';
import { Object3D, Quaternion, Vector3 } from 'three';

/** From the head towards the light, as the head looks at it: from the front, a little from the side and below. */
const KEY_FROM_HEAD = [-0.4, -0.29349422216302806, 3.0271870014184654] as const;

/** The light lies on the face as the movement begins, and stays where it is then. */
export const keyLightDirection = (head: Object3D): Vector3 =>
  new Vector3(...KEY_FROM_HEAD).applyQuaternion(head.getWorldQuaternion(new Quaternion())).normalize();

// `around` comes from all sides, and a little warmer from the ground. In a room the lamps do most.
const STUDIO = { around: 4.2, key: 1.8 };
const ROOM = { around: 1.33, key: 0.43 };
const GROUND_TINT = '#b0a8a0';

/** Lamps under the ceiling, at the corners of the room. One throws the shadows. */
const LAMPS = [
  { position: [-2.8, 7.5, 2.5], aim: [0, 0, 0], candela: 66, castShadow: true },
  { position: [2.8, 7.5, 2.5], aim: [0, 0.6, 0], candela: 48, castShadow: false },
  { position: [-2.8, 7.5, -2.5], aim: [0, 0.5, 0], candela: 57, castShadow: false },
  { position: [2.8, 7.5, -2.5], aim: [0, 0, 0], candela: 45, castShadow: false },
] as const;
const LAMP_REACH = 32;

interface FigureLightsProps {
  /** Where the key light comes from; null leaves it out. */
  keyLight: Vector3 | null;
  inRoom: boolean;
}

export function FigureLights({ keyLight, inRoom }: FigureLightsProps) {
  const light = inRoom ? ROOM : STUDIO;
  return (
    <>
      <hemisphereLight args={['white', GROUND_TINT, light.around]} />
      {keyLight && <directionalLight position={keyLight} intensity={light.key} />}
      {inRoom && LAMPS.map((lamp) => <Lamp key={lamp.position.join()} {...lamp} />)}
    </>
  );
}

function Lamp({ position, aim, candela, castShadow }: (typeof LAMPS)[number]) {
  const [target] = useState(() => new Object3D());
  return (
    <>
      <primitive object={target} position={aim} />
      <spotLight
        target={target}
        position={position}
        intensity={candela}
        distance={LAMP_REACH}
        angle={Math.PI / 3}
        penumbra={1}
        castShadow={castShadow}
      />
    </>
  );
}
