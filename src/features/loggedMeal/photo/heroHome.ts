import type { Frame, Mask } from '@/ui/lightbox/lightboxGeometry';
import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';
import { PARALLAX } from '../fold/foldMaths';

/**
 * Where the whole photo of a page lies on the screen, and how much of it is cut away there: by the screen's edges and
 * by the sheet over its foot.
 */
export function heroHome(aspect: number, width: number, scroll: number): { origin: Frame; mask: Mask } {
  const scrolled = Math.max(0, scroll);
  const shift = -PARALLAX * scrolled;
  const isWide = aspect > width / MEAL_PAGE_HERO_HEIGHT;
  const photo = isWide
    ? { width: MEAL_PAGE_HERO_HEIGHT * aspect, height: MEAL_PAGE_HERO_HEIGHT }
    : { width, height: width / aspect };
  const x = (width - photo.width) / 2;
  const y = (MEAL_PAGE_HERO_HEIGHT - photo.height) / 2 + shift;
  const foot = Math.min(MEAL_PAGE_HERO_HEIGHT + shift, MEAL_PAGE_DRAWER_REST - scrolled);
  const side = Math.max(0, -x);
  return {
    origin: { x, y, ...photo },
    mask: {
      left: side,
      right: side,
      top: Math.max(0, -y),
      bottom: Math.max(0, y + photo.height - foot),
      topRadius: 0,
    },
  };
}
