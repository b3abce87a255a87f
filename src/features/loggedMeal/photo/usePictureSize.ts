import { useEffect, useState } from 'react';
import { pictureSize, type Size } from '@/platform/pictureSize';

/** The size of a picture once it is known, and null when it can't be. */
export function usePictureSize(uri: string | undefined): Size | null | undefined {
  const [known, setKnown] = useState<{ uri: string; size: Size | null }>();
  useEffect(() => {
    if (!uri) return;
    let wanted = true;
    const learn = (size: Size | null) => wanted && setKnown({ uri, size });
    pictureSize(uri).then(learn, () => learn(null));
    return () => {
      wanted = false;
    };
  }, [uri]);
  return known?.uri === uri ? known?.size : undefined;
}
