import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { readDownloadedFile } from '@/platform/downloadedFiles';

/** Reads the file itself: the library's own way to files differs from platform to platform. */
export const loadModel = async (uri: string) =>
  new GLTFLoader().parseAsync(await readDownloadedFile(uri), '');
