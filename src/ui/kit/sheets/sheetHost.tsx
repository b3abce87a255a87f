import { createContext, type ReactElement, type ReactNode, use } from 'react';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { PASS_TOUCHES } from '../press/touches';
import { Sealed } from '../sealed';

interface Layer {
  key: string;
  element: ReactElement;
  /** Keeps readers and the keyboard off everything beneath. */
  modal: boolean;
  /** Asks its owner to close it, unless it has to stay. */
  close?: () => void;
}

const layers = createSharedState<readonly Layer[]>([]);

/** Puts a layer on top of the others, or draws it anew where it lies. */
export function showLayer(layer: Layer): void {
  const shown = layers.get();
  const known = shown.some(({ key }) => key === layer.key);
  layers.set(known ? shown.map((old) => (old.key === layer.key ? layer : old)) : [...shown, layer]);
}

export const layerOf = (key: string): Layer | undefined => layers.get().find((layer) => layer.key === key);

export const removeLayer = (key: string): void =>
  layers.set(layers.get().filter((layer) => layer.key !== key));

/** Takes all sheets away at once, without their way out: the screens they belong to may no longer be seen. */
export const removeLayers = (): void => layers.set([]);

/** Closes what lies over the page, as the trainee would, before another one opens beneath it. */
export function closeSheets(): void {
  for (const { modal, close } of layers.get()) if (modal) close?.();
}

const Covered = createContext(false);

/** Whether another sheet lies over the one that asks. */
export const useIsCovered = (): boolean => use(Covered);

/**
 * Draws the open sheets over its children. It stands once, around the app's screens and beneath the portal host, so
 * that menus and toasts lie over a sheet. What a sheet holds is drawn here, outside its caller's React contexts.
 */
export function SheetHost({ children }: { children: ReactNode }) {
  const shown = useSharedState(layers);
  const topModal = shown.findLastIndex(({ modal }) => modal);
  return (
    <>
      <Sealed when={topModal >= 0} role="main" className="flex-1">
        {children}
      </Sealed>
      {shown.map(({ key, element }, index) => (
        <Sealed key={key} when={index < topModal} className="absolute inset-0" style={PASS_TOUCHES}>
          <Covered value={index < topModal}>{element}</Covered>
        </Sealed>
      ))}
    </>
  );
}
