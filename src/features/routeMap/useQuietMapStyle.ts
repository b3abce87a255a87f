import { useEffect, useState } from 'react';
import { httpFetch } from '@/platform/http';
import type { MapStyle } from '@/platform/mapProps';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { MAP_STYLE_ORIGIN } from '@/session/buildSettings';
import { themeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';

const ADDRESSES: Record<Scheme, string> = {
  light: `${MAP_STYLE_ORIGIN}/styles/positron`,
  dark: `${MAP_STYLE_ORIGIN}/styles/dark`,
};

/** Names of towns and waters would be louder than the way. */
const LOUD = /^(label_|place_|water_name|waterway_line_label|airport)/;

const known = createSharedState<Partial<Record<Scheme, MapStyle>>>({});

async function load(scheme: Scheme): Promise<void> {
  const style: MapStyle = await (await httpFetch(ADDRESSES[scheme])).json();
  const quiet = { ...style, layers: style.layers.filter(({ id }) => !LOUD.test(id)) };
  known.set({ ...known.get(), [scheme]: quiet });
}

/** Ground without land: a way can be seen on it. */
const plain = (scheme: Scheme): MapStyle => ({
  version: 8,
  sources: {},
  layers: [
    { id: 'background', type: 'background', paint: { 'background-color': themeColor('muted', scheme) } },
  ],
});
const PLAIN: Record<Scheme, MapStyle> = { light: plain('light'), dark: plain('dark') };

const LATE_MS = 3000;
const AGAIN_MS = 15_000;

/** What a map is drawn from; null at first. On a bad line the land comes later than the way. */
export function useQuietMapStyle(scheme: Scheme): MapStyle | null {
  const style = useSharedState(known)[scheme];
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (style) return;
    const tellLate = () => setIsLate(true);
    const ask = () => load(scheme).catch(tellLate);
    ask();
    const late = setTimeout(tellLate, LATE_MS);
    const again = setInterval(ask, AGAIN_MS);
    return () => {
      clearTimeout(late);
      clearInterval(again);
    };
  }, [scheme, style]);
  return style ?? (isLate ? PLAIN[scheme] : null);
}
