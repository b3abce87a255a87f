import { Directory, File, Paths } from 'expo-file-system';

/** Where the app's own files lie: the system may clear the cache, and backs documents up. */
export type Place = 'cache' | 'documents';

export type Folder = ReturnType<typeof folder>;

/** A folder of the app. Every operation is done when its call returns. */
export function folder(place: Place, ...names: string[]) {
  const directory = new Directory(place === 'cache' ? Paths.cache : Paths.document, ...names);
  const entries = () => (directory.exists ? directory.list() : []);
  const files = () => entries().filter((entry) => entry instanceof File);
  return {
    exists: (): boolean => directory.exists,
    /** With its parents; one that is there already stays as it is. */
    make: (): void => directory.create({ intermediates: true, idempotent: true }),
    /** The addresses of its files, without those of folders in it. */
    files: (): string[] => files().map(({ uri }) => uri),
    /** The names of everything in it. */
    names: (): string[] => entries().map(({ name }) => name),
    /** Removes one file or folder of it; one that isn't there is no failure. */
    remove(name: string): void {
      for (const entry of entries()) if (entry.name === name) entry.delete();
    },
    /** One that can't be removed keeps none of the others, and fails in the end. */
    removeFiles(uris: readonly string[]): void {
      const failures: unknown[] = [];
      for (const file of files().filter(({ uri }) => uris.includes(uri))) {
        try {
          file.delete();
        } catch (error) {
          failures.push(error);
        }
      }
      if (failures.length > 0) throw failures[0];
    },
    removeAll(): void {
      if (directory.exists) directory.delete();
    },
    /** Writes a new file and answers its address. */
    write(name: string, base64: string): string {
      const file = new File(directory, name);
      file.writeSync(base64, { encoding: 'base64' });
      return file.uri;
    },
    copyIn(name: string, uri: string): string {
      const file = new File(directory, name);
      new File(uri).copySync(file);
      return file.uri;
    },
  };
}

export const readFileBase64 = (uri: string): Promise<string> => new File(uri).base64();

export const readFileBytes = (uri: string): Promise<Uint8Array<ArrayBuffer>> => new File(uri).bytes();
