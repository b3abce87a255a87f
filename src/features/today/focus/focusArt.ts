import type { TraineeSex } from '@/contracts/account/profile';
import type { TodayFocusKey } from '@/domain/today/focus/pickFocus';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import type { Scheme } from '@/ui/kit/theme/tokens';

const SUBJECTS = { water: 'water', nutrition: 'meals', training: 'training', steps: 'steps' } as const;

/** The trainee at it, on a ground in the page's light. Who is done for today sees the coach cheer. */
export function todayFocusArt(
  key: TodayFocusKey,
  scheme: Scheme,
  sex: TraineeSex | null | undefined,
): ImageId {
  const light = scheme === 'light' ? '-light' : '';
  if (key === 'done') return `today-focus-done${light}.webp`;
  return `today-focus-${SUBJECTS[key]}${sex === 'f' ? '-female' : ''}${light}.webp`;
}
