/*
 * Runs one large framed shot through preparePhotos with a fake picture editor, and checks which
 * copies are made from the single opened picture.
 */
import { folder } from '@/platform/files';
import { preparePhotos } from './preparePhotos';

const mockOpen = jest.fn();
const mockClose = jest.fn();
const mockToWebp = jest.fn(async (_edit: object) => ({ uri: 'made', base64: btoa('made') }));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/blurhash', () => ({ blurhashOf: async () => null }));
jest.mock('@/platform/imageEditor', () => ({
  async openPicture(uri: string) {
    mockOpen(uri);
    return { width: 4000, height: 3000, toWebp: mockToWebp, close: mockClose };
  },
}));

test('a large shot is decoded once for all that is made of it, and let go', async () => {
  URL.createObjectURL = () => 'blob:shot';
  const uri = folder('cache', 'Camera').write('shot.jpg', btoa('shot'));
  const frame = { originX: 0, originY: 500, width: 3000, height: 2000 };
  const [photo] = await preparePhotos([{ uri, temporaryFile: true, frame }]);
  expect(photo?.image).toEqual({ imageBase64: btoa('made'), mediaType: 'image/webp' });
  // The calls stand in order: smaller copy, thumbnail, framed cut. 4000 is the longer side, so the
  // width becomes 1568, then 32. The frame's 3000 exceeds 1568 too, so its cut is also resized.
  expect(mockToWebp.mock.calls).toEqual([
    [{ resize: { width: 1568 }, quality: 0.7 }],
    [{ resize: { width: 32 }, quality: 0.8 }],
    [{ crop: frame, resize: { width: 1568 }, quality: 0.7 }],
  ]);
  expect(mockOpen.mock.calls).toEqual([[uri]]);
  expect(mockClose).toHaveBeenCalledTimes(1);
});
