import { useEffect, useState } from 'react';
import { httpFetch } from '@/platform/http';
import type { MapStyle } from '@/platform/mapProps';
import { MAP_STYLE_ORIGIN } from '@/session/buildSettings';
import type { Scheme } from '@/ui/kit/theme/tokens';

const ADDRESSES: Record<Scheme, string> = {
  light: `${MAP_STYLE_ORIGIN}/styles/positron`,
  dark: `${MAP_STYLE_ORIGIN}/styles/dark`,
};

/** Names of towns and waters would be louder than the way. */
const LOUD = /^(label_|place_|water_name|waterway_line_label|airport)/;

const known = new Map<Scheme, MapStyle>();

async function load(scheme: Scheme): Promise<MapStyle> {
  const style: MapStyle = await (await httpFetch(ADDRESSES[scheme])).json();
  const quiet = { ...style, layers: style.layers.filter(({ id }) => !LOUD.test(id)) };
  known.set(scheme, quiet);
  return quiet;
}

/** What a map is drawn from; null while it loads, and its bare address where that fails. */
export function useQuietMapStyle(scheme: Scheme): MapStyle | string | null {
  const [loaded, setLoaded] = useState<{ scheme: Scheme; style: MapStyle | string } | null>(null);
  useEffect(() => {
    if (known.has(scheme)) return;
    let isWanted = true;
    const tell = (style: MapStyle | string) => isWanted && setLoaded({ scheme, style });
    load(scheme).then(tell, () => tell(ADDRESSES[scheme]));
    return () => {
      isWanted = false;
    };
  }, [scheme]);
  return known.get(scheme) ?? (loaded?.scheme === scheme ? loaded.style : null);
}
