/** The drawing library is part of the phone's app. */
export const loadSkia = async () => {};

export const allowSkia = () => {};
