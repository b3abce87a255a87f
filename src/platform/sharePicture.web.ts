export const toShareUri = (path: string): string => path;

/** Browsers can't take a picture of a view. */
export const SHARES_PICTURES: boolean = false;

export const shareViewAsPicture = async (): Promise<void> => {};
export const copyViewAsPicture = async (): Promise<void> => {};
export const keepViewAsPicture = async (): Promise<boolean> => false;
