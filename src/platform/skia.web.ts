const LONGEST_WAIT_MS = 3000;

let allow = () => {};
const isAllowed = new Promise<void>((resolve) => {
  allow = resolve;
  setTimeout(resolve, LONGEST_WAIT_MS);
});

/** Told when the first screen may show: once that is done, the library's megabytes no longer hold it up. */
export function allowSkia(): void {
  // Not every browser tells when it is idle.
  if ('requestIdleCallback' in window) requestIdleCallback(allow);
  else setTimeout(allow, 300);
}

/** Fetches the drawing library. It must be there before a module that draws with it is imported. */
export async function loadSkia(): Promise<void> {
  await isAllowed;
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web');
  await LoadSkiaWeb({ locateFile: (file) => `/${file}` });
}
