/** Browsers have no collection to add to. */
export const gallery = {
  isAvailable: (): boolean => false,
  requestAddOnlyAccess: async (): Promise<boolean> => false,
  add: async (_uri: string): Promise<void> => {},
};
