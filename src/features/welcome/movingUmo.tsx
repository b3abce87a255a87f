/*
 * Shows the coach as a still poster until his film has drawn its first frame. The film may run
 * once the app has landed, a fixed delay has passed and the caller allows it. Poster and film
 * report through the same callback, so it may be called twice.
 */
import { useEffect, useState } from 'react';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';
import { useScheme } from '@/ui/kit/theme/useColors';
import { UmoClipVideo } from '@/ui/scene/umoClipVideo';
import { UMO_DELAY_MS } from './stations';

/**
 * `as const` keeps each poster a literal name, with which the image catalogue can be indexed.
 */
const FILMS = {
  light: {
    poster: 'onboarding-preface/umo-hoodie-start.webp',
    hello: require('../../../assets/videos/preface-umo-hello.webm'),
    breathe: require('../../../assets/videos/preface-umo-breathe.webm'),
  },
  dark: {
    poster: 'onboarding-preface/umo-hoodie-start-night.webp',
    hello: require('../../../assets/videos/preface-umo-hello-dark.webm'),
    breathe: require('../../../assets/videos/preface-umo-breathe-dark.webm'),
  },
} as const;

/** He has half risen when he begins to wave. */
const START_MS = UMO_DELAY_MS + 500;

interface MovingUmoProps {
  running: boolean;
  /** The picture is there in which he rises. */
  onLoadEnd: () => void;
}

/** The coach who says hello, and breathes from then on. */
export function MovingUmo({ running, onLoadEnd }: MovingUmoProps) {
  const scheme = useScheme();
  const landed = useAppLanded();
  const [started, setStarted] = useState(false);
  useEffect(() => {
    if (!landed) return;
    const timer = setTimeout(() => setStarted(true), START_MS);
    // Cancels the pending start if the coach is unmounted before it.
    return () => clearTimeout(timer);
  }, [landed]);
  // The key mounts new films when the scheme changes, so `drawn` starts at false and the new
  // poster shows. `started` lives out here and survives, so the delay is not served again.
  return <Films key={scheme} {...FILMS[scheme]} running={running && started} onLoadEnd={onLoadEnd} />;
}

type FilmsProps = MovingUmoProps & (typeof FILMS)[keyof typeof FILMS];

function Films({ poster, hello, breathe, running, onLoadEnd }: FilmsProps) {
  const [drawn, setDrawn] = useState(false);
  return (
    <>
      {!drawn && (
        <ExpoImage source={IMAGE_CATALOG[poster].source} className="size-full" onLoadEnd={onLoadEnd} />
      )}
      <UmoClipVideo
        intro={hello}
        loop={breathe}
        onFirstFrame={() => {
          setDrawn(true);
          // The picture may not have come before.
          onLoadEnd();
        }}
        running={running}
      />
    </>
  );
}
