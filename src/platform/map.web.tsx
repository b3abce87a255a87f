/*
 * Draws the browser's vector map with MapLibre GL, loaded when the first map mounts. `MapView`
 * opens the map in a plain div and keeps it in state; from there separate effects bring style,
 * line, camera and gestures up to date as their values change. The style comes before the line,
 * since a replaced style takes the route with it. Markers are ordinary elements laid over the map:
 * they take it from context and move along with it.
 */
import type { GeoJSONSource, Map as LibraryMap } from 'maplibre-gl';
import { createContext, use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { location } from './location';
import type { LocationFix } from './locationFix';
import {
  ATTRIBUTION,
  lineLayer,
  lineOf,
  type MapMarkerProps,
  type MapPictureOptions,
  type MapViewProps,
} from './mapProps';

type Library = typeof import('maplibre-gl');

/** It lies beside the app as it is, and comes with the first map: `scripts/webLibraries.cjs` puts it there. */
const FOLDER = '/maplibre/';
/**
 * Set while the load is still running, so two maps that mount together wait for the same promise.
 */
let library: Promise<Library> | undefined;

/** Those who drew the land are named in full at first, and behind a small sign from then on. */
const NAMES_SHOWN_MS = 5000;
const OPEN_NAMES = '.maplibregl-compact-show .maplibregl-ctrl-attrib-button';

function loadLibrary(): Promise<Library> {
  if (library) return library;
  const looks = { rel: 'stylesheet', href: `${FOLDER}maplibre-gl.css` };
  document.head.append(Object.assign(document.createElement('link'), looks));
  const loading: Promise<Library> = import(/* @metro-ignore */ `${FOLDER}maplibre-gl.mjs`);
  library = loading;
  // The next map tries again.
  loading.catch(() => {
    library = undefined;
  });
  return loading;
}

const DrawnMap = createContext<LibraryMap | null>(null);

/** A vector map with a line on it. */
export function MapView({
  ref,
  mapStyle,
  camera,
  moveMs = 0,
  minZoom,
  line,
  live = false,
  onCameraMove,
  attribution = ATTRIBUTION,
  style,
  children,
}: MapViewProps) {
  const box = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<LibraryMap | null>(null);
  /** Nothing can be drawn on a map before its style is there, and a new one takes away what was. */
  const [loadedStyle, setLoadedStyle] = useState<typeof mapStyle | null>(null);

  const tellMove = useEffectEvent((moved: LibraryMap) => {
    const { lng, lat } = moved.getCenter();
    onCameraMove?.({ center: [lng, lat], zoom: moved.getZoom(), bearing: moved.getBearing() });
  });

  // An effect event, so the map opens with the camera and `minZoom` of the latest render, however
  // long the library took, and a change of them doesn't open another.
  const open = useEffectEvent((loaded: Library, container: HTMLDivElement) => {
    const opened = new loaded.Map({
      ...camera,
      container,
      minZoom,
      attributionControl: false,
      pitchWithRotate: false,
      touchPitch: false,
    });
    opened.addControl(new loaded.AttributionControl({ compact: true }), 'bottom-left');
    opened.on('moveend', () => tellMove(opened));
    setMap(opened);
    return opened;
  });

  useEffect(() => {
    let opened: LibraryMap | undefined;
    let isGone = false;
    loadLibrary()
      .then((loaded) => {
        if (!isGone && box.current) opened = open(loaded, box.current);
      })
      .catch((error) => console.warn('[map] could not be drawn', error));
    // While the library still loads, the flag keeps a map from being opened for a view that has
    // gone; one already open is removed.
    return () => {
      isGone = true;
      opened?.remove();
    };
  }, []);

  useEffect(() => {
    if (!map) return;
    const tellLoaded = () => setLoadedStyle(mapStyle);
    map.once('style.load', tellLoaded);
    // Without a diff the whole style is replaced and `style.load` comes again, on which the
    // drawing of the line waits. If the style changes before that, the clean-up drops the old
    // listener, so an outdated style isn't reported as loaded.
    map.setStyle(mapStyle as Parameters<LibraryMap['setStyle']>[0], { diff: false });
    return () => void map.off('style.load', tellLoaded);
  }, [map, mapStyle]);

  useEffect(() => {
    if (!map || loadedStyle !== mapStyle) return;
    const source = map.getSource<GeoJSONSource>('route');
    // With the same style the source is still there and only its data changes; after a new style
    // it is gone, and is added again with its layer.
    if (source) source.setData(lineOf(line.pieces));
    else {
      map.addSource('route', { type: 'geojson', data: lineOf(line.pieces) });
      map.addLayer({ ...lineLayer(line), source: 'route' });
    }
    // A layer that was already there keeps its old paint until it is set here.
    map.setPaintProperty('route-line', 'line-color', line.color);
    map.setPaintProperty('route-line', 'line-width', line.width);
  }, [map, loadedStyle, mapStyle, line]);

  const { zoom, bearing } = camera;
  // Taken apart into numbers, so a new camera object with the same values starts no movement.
  const [longitude, latitude] = camera.center;
  useEffect(() => {
    map?.easeTo({ center: [longitude, latitude], zoom, bearing, duration: moveMs });
  }, [map, longitude, latitude, zoom, bearing, moveMs]);

  useEffect(() => {
    if (!map) return;
    map.setMinZoom(minZoom);
    const turn = live ? 'enable' : 'disable';
    map.dragPan[turn]();
    map.dragRotate[turn]();
    if (live) map.touchZoomRotate.enableRotation();
    else map.touchZoomRotate.disableRotation();
  }, [map, minZoom, live]);

  const { bottom, left } = attribution;
  useEffect(() => {
    const corner = map?.getContainer().querySelector<HTMLElement>('.maplibregl-ctrl-bottom-left');
    if (corner) Object.assign(corner.style, { bottom: `${bottom}px`, left: `${left}px` });
  }, [map, bottom, left]);
  useEffect(() => {
    if (!map) return;
    // The click toggles, but the selector only finds names that stand open: those folded by hand
    // before the time is up stay folded.
    const fold = () => map.getContainer().querySelector<HTMLElement>(OPEN_NAMES)?.click();
    const timer = setTimeout(fold, NAMES_SHOWN_MS);
    return () => clearTimeout(timer);
  }, [map]);

  useImperativeHandle(ref, () => ({
    easeTo: (next, durationMs) => void map?.easeTo({ ...next, duration: durationMs }),
  }));

  return (
    <View style={style}>
      <div ref={box} dir="ltr" style={{ position: 'absolute', inset: 0 }} />
      {map && (
        <DrawnMap value={map}>
          {children}
          {live && <Here />}
        </DrawnMap>
      )}
    </View>
  );
}

export function MapMarker({ id, at: [longitude, latitude], children }: MapMarkerProps) {
  const map = use(DrawnMap);
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const follow = () => {
      const { x, y } = map?.project([longitude, latitude]) ?? { x: 0, y: 0 };
      // The second translate is measured in the marker's own size and puts its middle on the
      // point: a marker of 40 by 20 pixels for the point 100, 60 has its corner at 80, 50. Written
      // straight to the element, it needs no render while the map moves.
      if (place.current) place.current.style.transform = `translate(${x}px, ${y}px) translate(-50%, -50%)`;
    };
    follow();
    map?.on('move', follow);
    return () => void map?.off('move', follow);
  }, [map, longitude, latitude]);
  return (
    <div id={id} ref={place} style={{ position: 'absolute', left: 0, top: 0, pointerEvents: 'none' }}>
      {children}
    </div>
  );
}

/** Browsers send no pictures of what they show. */
export const drawMap = async (_: MapPictureOptions): Promise<string | null> => null;

const DOT = {
  width: 16,
  height: 16,
  borderRadius: 8,
  borderWidth: 2,
  borderColor: '#fff',
  backgroundColor: '#4a90e2',
};

function Here() {
  const [fix, setFix] = useState<LocationFix | null>(null);
  useEffect(() => {
    const watching = location.watch(setFix);
    // `watch` answers a promise; waiting for it here ends the watching even if the view goes
    // before it has begun.
    return () => void watching.then((stop) => stop());
  }, []);
  if (!fix) return null;
  return (
    <MapMarker id="here" at={[fix.longitude, fix.latitude]}>
      <View style={DOT} />
    </MapMarker>
  );
}
