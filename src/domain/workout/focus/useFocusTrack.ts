import { useMemo, useState } from 'react';
import type { SessionScreenView } from '../view/screenView';
import { unchangedParts } from '../view/unchangedParts';
import type { FocusTrack } from './station';
import { buildFocusTrack } from './track';

const NO_TRACK: FocusTrack = [];

/** The running workout's exercises. A press on one of them leaves the others as they are. */
export function useFocusTrack(view: SessionScreenView | null): FocusTrack {
  const [withUnchangedParts] = useState(unchangedParts<FocusTrack>);
  return useMemo(
    () => withUnchangedParts(view ? buildFocusTrack(view) : NO_TRACK),
    [withUnchangedParts, view],
  );
}
