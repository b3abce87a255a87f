/**
 * Evaluated in the app's thread: the phone's files, which refuse what its own refuse, and the tools that pick and make
 * pictures. A picture is a few letters here.
 */
(() => {
  const { modules, SharedObject } = expo;
  const PICTURE = 'a picture';
  // Contents by full address, as strings with one character per byte.
  const files = new Map();
  // Addresses without a closing slash, which is why lookups go through bare. The two picture
  // folders must be here from the start, since newPicture puts files there without creating a
  // folder.
  const folders = new Set(['file:///cache', 'file:///cache/ImagePicker', 'file:///cache/ImageManipulator']);
  const bare = (uri) => uri.replace(/\/$/, '');
  const folderOf = (uri) => bare(uri).replace(/\/[^/]*$/, '');
  const demand = (isSo, what, uri) => {
    if (!isSo) throw new Error(`${what}: ${uri}`);
  };

  class FileSystemFile extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri;
    }
    validatePath() {}
    get exists() {
      return files.has(this.uri);
    }
    read() {
      demand(this.exists, 'no such file', this.uri);
      return files.get(this.uri);
    }
    writeSync(base64) {
      demand(folders.has(folderOf(this.uri)), 'no folder for', this.uri);
      files.set(this.uri, atob(base64));
    }
    /**
     * Goes through base64 because writeSync decodes what it gets. The target's folder is checked
     * there.
     */
    copySync(to) {
      demand(!to.exists, 'already there', to.uri);
      to.writeSync(btoa(this.read()));
    }
    async base64() {
      return btoa(this.read());
    }
    async bytes() {
      return new TextEncoder().encode(this.read());
    }
    delete() {
      // Read for its error alone: a missing file can't be deleted.
      this.read();
      files.delete(this.uri);
    }
  }

  class FileSystemDirectory extends SharedObject {
    constructor(uri) {
      super();
      // Ends in one slash whether or not the caller wrote it; delete relies on that.
      this.uri = `${bare(uri)}/`;
    }
    validatePath() {}
    get exists() {
      return folders.has(bare(this.uri));
    }
    create({ intermediates, idempotent }) {
      demand(idempotent || !this.exists, 'already there', this.uri);
      const above = new FileSystemDirectory(folderOf(this.uri));
      if (intermediates && !above.exists) above.create({ intermediates });
      demand(above.exists, 'no folder for', this.uri);
      folders.add(bare(this.uri));
    }
    /**
     * Lists direct children only; what lies deeper has another parent.
     */
    listAsRecords() {
      demand(this.exists, 'no such folder', this.uri);
      const inHere = (uri) => folderOf(uri) === bare(this.uri);
      return [
        ...[...folders].filter(inHere).map((uri) => ({ uri: `${uri}/`, isDirectory: true })),
        ...[...files.keys()].filter(inHere).map((uri) => ({ uri, isDirectory: false })),
      ];
    }
    delete() {
      demand(this.exists, 'no such folder', this.uri);
      for (const all of [files, folders]) {
        for (const uri of [...all.keys()]) if (`${uri}/`.startsWith(this.uri)) all.delete(uri);
      }
    }
  }

  // Counts across both folders, so no two pictures share a name.
  let made = 0;
  const newPicture = (folder) => {
    made += 1;
    const uri = `file:///cache/${folder}/${made}.jpeg`;
    files.set(uri, PICTURE);
    return { uri, width: 3000, height: 4000 };
  };
  // Crop and resize change nothing, so the size stays 3000 by 4000 whatever was asked. Saving does
  // add a file that can be read afterwards.
  class Picture extends SharedObject {
    width = 3000;
    height = 4000;
    crop() {}
    resize() {}
    async renderAsync() {
      return new Picture();
    }
    async saveAsync() {
      return { ...newPicture('ImageManipulator'), base64: btoa(PICTURE) };
    }
  }
  Object.assign(modules.FileSystem, { FileSystemFile, FileSystemDirectory });
  modules.ExpoImageManipulator.manipulate = (source) => {
    // Takes a picture already in hand or the address of a file that exists.
    demand(source instanceof Picture || files.has(source), 'no such picture', source);
    return new Picture();
  };
  modules.ExponentImagePicker.launchImageLibraryAsync = async () => ({
    canceled: false,
    assets: [newPicture('ImagePicker')],
  });
})();
