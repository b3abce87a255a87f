import { type ComponentType, useEffect, useState } from 'react';
import { loadSkia } from './skia';

/**
 * A component that draws with Skia, in a module of its own that nothing but `load` imports. Both are fetched when
 * it is first shown. Until then, and where they can't be had, `Fallback` stands in its place, or nothing.
 */
export function drawing<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  Fallback: ComponentType<Props> | null = null,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | null = null;

  return function Drawing(props: Props) {
    const [Loaded, setLoaded] = useState(() => loaded);

    useEffect(() => {
      if (loaded) return;
      let gone = false;
      loadSkia()
        .then(load)
        .then(({ default: component }) => {
          loaded = component;
          if (!gone) setLoaded(() => component);
        })
        .catch((error: unknown) => console.warn('[drawing] could not load', error));
      return () => {
        gone = true;
      };
    }, []);

    const Shown = Loaded ?? Fallback;
    return Shown && <Shown {...props} />;
  };
}
