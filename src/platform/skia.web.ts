const LONGEST_WAIT_MS = 3000;

let allow = () => {};
const isAllowed = new Promise<void>((resolve) => {
  allow = resolve;
  setTimeout(resolve, LONGEST_WAIT_MS);
});

/** Told when the first screen stands, which the library's megabytes would hold up. */
export const allowSkia = () => allow();

/** Fetches the drawing library. It must be there before a module that draws with it is imported. */
export async function loadSkia(): Promise<void> {
  await isAllowed;
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web');
  await LoadSkiaWeb({ locateFile: (file) => `/${file}` });
}
