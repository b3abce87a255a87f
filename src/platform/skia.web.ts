/** Fetches the drawing library, several megabytes. It must be there before a module that draws with it is imported. */
export async function loadSkia(): Promise<void> {
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web');
  await LoadSkiaWeb({ locateFile: (file) => `/${file}` });
}
