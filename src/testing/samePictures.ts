// A stand-in for `platform/imageEditor`: pictures stay as they are, and their bytes tell them apart.

export const openPicture = async () => ({
  width: 800,
  height: 600,
  toWebp: async () => ({ uri: 'made' }),
  close: () => {},
});
