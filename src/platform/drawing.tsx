import { type ComponentType, useEffect, useState } from 'react';
import { loadSkia } from './skia';

/**
 * A component that draws with Skia, in a module of its own that only `load` may import. In the browser both are
 * fetched when it is first shown; until then, and where they can't be had, `Fallback` stands in its place.
 */
export function drawing<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  Fallback: ComponentType<Props>,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | null = null;

  return function Drawing(props: Props) {
    const [Shown, setShown] = useState(() => loaded ?? Fallback);
    useEffect(() => {
      if (loaded) return;
      let gone = false;
      loadSkia()
        .then(load)
        .then(({ default: component }) => {
          loaded = component;
          if (!gone) setShown(() => component);
        })
        .catch((error: unknown) => console.warn('[drawing] could not load', error));
      return () => {
        gone = true;
      };
    }, []);
    return <Shown {...props} />;
  };
}
