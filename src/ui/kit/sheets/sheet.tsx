import { use, useEffect, useId, useLayoutEffect, useRef } from 'react';
import { ScopedTheme } from 'uniwind';
import { FormInteractionContext } from '../input';
import { TextScaleProvider, useTextScaleSurface } from '../text/textScale';
import type { Scheme } from '../theme/tokens';
import { useScheme } from '../theme/useColors';
import { layerOf, removeLayer, showLayer } from './sheetHost';
import { SheetPanel, type SheetPanelProps } from './sheetPanel';

export interface SheetProps extends Omit<SheetPanelProps, 'modal' | 'onGone'> {
  /** Draws the sheet and all it holds in this scheme, whatever the app's. */
  scheme?: Scheme;
  /** The sheet has left the screen. */
  onDismissed?: () => void;
}

/** The app's one modal surface. What it holds is drawn in the `SheetHost`, outside the caller's React contexts. */
export function Sheet({ scheme, onDismissed, ...props }: SheetProps) {
  const { open, dismissible = true, showClose = true, backdrop = 'system' } = props;
  // Beneath one that can't be closed by itself lies the way out.
  const modal = backdrop === 'system' && (dismissible || showClose);
  const key = useId();
  const around = useScheme();
  const surface = useTextScaleSurface();
  const form = use(FormInteractionContext);

  const gone = () => {
    removeLayer(key);
    onDismissed?.();
  };
  const show = (shown: boolean) =>
    showLayer({
      key,
      modal: shown && modal,
      close: dismissible ? props.onClose : undefined,
      element: (
        <ScopedTheme theme={scheme ?? around}>
          <TextScaleProvider value={surface}>
            <FormInteractionContext value={form}>
              <SheetPanel {...props} modal={modal} open={shown} onGone={gone} />
            </FormInteractionContext>
          </TextScaleProvider>
        </ScopedTheme>
      ),
    });

  const latest = useRef(show);
  useLayoutEffect(() => {
    latest.current = show;
    if (layerOf(key)) show(open);
  });
  // Only as it opens: one that was taken away with its screens doesn't come back over the next ones.
  useLayoutEffect(() => {
    if (open) latest.current(true);
  }, [open]);
  // A caller that goes away with its sheet open still sees it off.
  useEffect(
    () => () => {
      if (layerOf(key)) latest.current(false);
    },
    [key],
  );
  return null;
}
