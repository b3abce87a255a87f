import { onlineManager } from '@tanstack/react-query';

/** Calls the listener each time the phone is connected again; answers the function that ends it. */
export const onReconnect = (listener: () => void): (() => void) =>
  onlineManager.subscribe((isOnline) => {
    if (isOnline) listener();
  });
