import { type ReactElement, type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { Sealed } from './sealed';

interface Layer {
  key: string;
  element: ReactElement;
  /** Keeps readers and the keyboard off everything beneath. */
  modal: boolean;
}

let layers: readonly Layer[] = [];
const listeners = new Set<() => void>();

function publish(next: readonly Layer[]): void {
  layers = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Puts a layer on top of the others, or draws it anew where it lies. */
export function showLayer(layer: Layer): void {
  const known = layers.some(({ key }) => key === layer.key);
  publish(known ? layers.map((old) => (old.key === layer.key ? layer : old)) : [...layers, layer]);
}

export const layerOf = (key: string): Layer | undefined => layers.find((layer) => layer.key === key);

export const removeLayer = (key: string): void => publish(layers.filter((layer) => layer.key !== key));

/** Takes all sheets away at once, without their way out: the screens they belong to may no longer be seen. */
export const removeLayers = (): void => publish([]);

/**
 * Draws the open sheets over its children. It stands once, around the app's screens and beneath the portal host, so
 * that menus and toasts lie over a sheet. What a sheet holds is drawn here, outside its caller's React contexts.
 */
export function SheetHost({ children }: { children: ReactNode }) {
  const shown = useSyncExternalStore(subscribe, () => layers);
  const topModal = shown.findLastIndex(({ modal }) => modal);
  return (
    <>
      <Sealed when={topModal >= 0} className="flex-1">
        {children}
      </Sealed>
      {shown.map(({ key, element }, index) => (
        <Sealed key={key} when={index < topModal} className="absolute inset-0" style={styles.layer}>
          {element}
        </Sealed>
      ))}
    </>
  );
}

// Browsers only know "box-none" from a style sheet.
const styles = StyleSheet.create({ layer: { pointerEvents: 'box-none' } });
