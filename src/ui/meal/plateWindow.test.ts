/*
 * Checks that onWholePhoto maps a box and its polygon from the window to the photo, and changes
 * nothing without a window.
 */
import { onWholePhoto } from './plateWindow';

test('what was seen through the window lies there on the whole photo', () => {
  const region = {
    box: [0, 500, 1000, 1000] as const satisfies number[],
    polygon: [[0, 500] as [number, number]],
  };
  // The window is 500 wide and 500 high from (200, 250), so y = 500 lands at 250 + 500 * 500 /
  // 1000 = 500.
  expect(onWholePhoto({ ...region, box: [...region.box] }, [200, 250, 700, 750])).toEqual({
    box: [200, 500, 700, 750],
    polygon: [[200, 500]],
  });
  expect(onWholePhoto({ box: [...region.box] }).box).toEqual(region.box);
});
