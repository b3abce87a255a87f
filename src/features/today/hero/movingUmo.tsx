/*
 * Shows a still picture until the first frame of a clip is drawn, and gives the clip player its
 * three parts: an intro for the first mount since the start, the idle loop, and one surprise for
 * the current open of the app. The surprise is loaded from a stored index, which moves on when the
 * player reports it as played.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  currentOpen,
  loadMomentIndex,
  markShownInOpen,
  momentAt,
  saveMomentIndex,
  shownInOpen,
} from '@/domain/today/umoMoments';
import { useSharedState } from '@/platform/sharedState';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';
import { type Surprise, UmoClipVideo } from '@/ui/scene/umoClipVideo';
import { IDLE, LOOKS_UP, UMO_MOMENTS } from './umoFilms';

/** He looks up at who comes, once since the app was started. */
let hasLookedUp = false;

/** The coach in motion, and as he stands until his first clip has come. */
export function MovingUmo({ running }: { running: boolean }) {
  // Fixed for the life of this mount: the effect below sets the flag after the first render, and
  // reading it again would drop the intro in mid-film.
  const [lookUp] = useState(() => !hasLookedUp);
  useEffect(() => {
    hasLookedUp = true;
  }, []);
  const [drawn, setDrawn] = useState(false);
  const poster = lookUp ? 'today-parallax/umo-looks-up-poster.webp' : 'today-parallax/umo-idle-poster.webp';
  return (
    <>
      {!drawn && (
        <ExpoImage source={IMAGE_CATALOG[poster].source} contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
      <TodayUmoVideo lookUp={lookUp} onFirstFrame={() => setDrawn(true)} running={running} />
    </>
  );
}

interface TodayUmoVideoProps {
  lookUp: boolean;
  onFirstFrame: () => void;
  running: boolean;
}

function TodayUmoVideo({ lookUp, onFirstFrame, running }: TodayUmoVideoProps) {
  const open = useSharedState(currentOpen);
  const [surprise, setSurprise] = useState<Surprise | null>(null);
  useEffect(() => {
    if (shownInOpen(open)) return;
    // The index comes later; by then the page may be gone or a newer open may have asked for its
    // own.
    let isWanted = true;
    loadMomentIndex().then((index) => {
      const moment = momentAt(index, UMO_MOMENTS);
      if (!isWanted || !moment) return;
      setSurprise({
        id: `${open}:${moment.key}`,
        source: moment.source,
        afterLoops: 1,
        // Until this is called the open stays unmarked, so a page that mounts again in it loads
        // the same moment. The index is saved without wrapping: after 13 comes 14, which
        // `momentAt` turns into the first film.
        onPlayed() {
          markShownInOpen(open);
          saveMomentIndex(index + 1);
        },
      });
    });
    return () => {
      isWanted = false;
    };
  }, [open]);
  return (
    <UmoClipVideo
      fit="cover"
      intro={lookUp ? LOOKS_UP : null}
      loop={IDLE}
      onFirstFrame={onFirstFrame}
      running={running}
      surprise={surprise}
    />
  );
}
