import type { DownloadedFile } from './downloadedFiles';

// The browser keeps what it has loaded, so the address itself stands in for the file.
export const downloadedFile = ({ url }: DownloadedFile): string | null => url;
export const downloadFile = async ({ url }: DownloadedFile): Promise<string> => url;
