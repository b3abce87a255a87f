import { useEffect } from 'react';
import { preloadImages } from '@/ui/kit/image/imagePreload';
import { useScheme } from '@/ui/kit/theme/useColors';
import { PLATE_KEYS } from '@/ui/scene/landscape';

/** Has the landscape at hand before a wait first shows it. */
export function useProgramWaitArt(active: boolean): void {
  const scheme = useScheme();
  useEffect(() => {
    if (active) preloadImages(PLATE_KEYS[scheme]);
  }, [active, scheme]);
}
