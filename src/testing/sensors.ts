// `expo-sensors` on a phone that has none.

export const DeviceMotion = {
  isAvailableAsync: async () => false,
  setUpdateInterval: () => {},
  addListener: () => ({ remove: () => {} }),
};
