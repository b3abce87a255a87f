import type { DownloadedFile } from './downloadedFiles';

// The browser keeps what it has loaded, so the address itself stands in for the file.
export const downloadedFile = ({ url }: DownloadedFile): string | null => url;
export const downloadFile = async ({ url }: DownloadedFile): Promise<string> => url;

export async function readDownloadedFile(url: string): Promise<ArrayBuffer> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`file wasn't found: ${url}`);
  return answer.arrayBuffer();
}
