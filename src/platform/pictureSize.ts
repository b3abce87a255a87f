import { Image } from 'react-native';

export type Size = { width: number; height: number };

/** The size in pixels of the picture at an address, of this device or of the network. Fails when there is none. */
export const pictureSize = (uri: string): Promise<Size> =>
  new Promise((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });
