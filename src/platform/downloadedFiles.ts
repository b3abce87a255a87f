import { Directory, File, Paths } from 'expo-file-system';

/** A file of the app's cache, which the system may clear, and where it comes from. */
export type DownloadedFile = { folder: string; name: string; url: string };

const place = ({ folder, name }: DownloadedFile) => new File(Paths.cache, folder, name);

/** The address to load the file from if it is at hand, else null. */
export function downloadedFile(file: DownloadedFile): string | null {
  const { exists, uri } = place(file);
  return exists ? uri : null;
}

/** A file has its name only once it is whole. An answer that isn't a success is a failure. */
export async function downloadFile(file: DownloadedFile): Promise<string> {
  const whole = place(file);
  const part = new File(`${whole.uri}.part`);
  new Directory(Paths.cache, file.folder).create({ intermediates: true, idempotent: true });
  try {
    await File.downloadFileAsync(file.url, part, { idempotent: true });
    await part.move(whole, { overwrite: true });
  } catch (error) {
    if (part.exists) part.delete();
    throw error;
  }
  return whole.uri;
}

/** The content of a file that was downloaded, by the address that it was given. */
export const readDownloadedFile = (uri: string): Promise<ArrayBuffer> => new File(uri).arrayBuffer();
