import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export type PictureSize = { width: number; height: number };
export type PictureCrop = PictureSize & { originX: number; originY: number };
type Edit = {
  crop?: PictureCrop;
  /** One side; the other follows. */
  resize?: { width: number } | { height: number };
  quality: number;
};

type Released = { release: () => void };

/** Pictures take much memory until somebody lets them go. */
async function releasing<Result>(run: (hold: <One extends Released>(one: One) => One) => Promise<Result>) {
  const held: Released[] = [];
  try {
    return await run((one) => {
      held.push(one);
      return one;
    });
  } finally {
    for (const one of held.reverse()) one.release();
  }
}

/** Makes a WEBP picture of another one: its bytes, and the file that the tool left behind. */
const toWebp = (
  source: Parameters<typeof ImageManipulator.manipulate>[0],
  { crop, resize, quality }: Edit,
): Promise<{ uri: string; base64?: string }> =>
  releasing(async (hold) => {
    const context = hold(ImageManipulator.manipulate(source));
    if (crop) context.crop(crop);
    if (resize) context.resize(resize);
    const picture = hold(await context.renderAsync());
    return picture.saveAsync({ format: SaveFormat.WEBP, compress: quality, base64: true });
  });

export type OpenPicture = PictureSize & {
  toWebp: (edit: Edit) => ReturnType<typeof toWebp>;
  close: () => void;
};

/** Decodes a picture once, for all that is made of it until it is closed. */
export async function openPicture(uri: string): Promise<OpenPicture> {
  const picture = await releasing((hold) => hold(ImageManipulator.manipulate(uri)).renderAsync());
  const { width, height } = picture;
  return { width, height, toWebp: (edit) => toWebp(picture, edit), close: () => picture.release() };
}
