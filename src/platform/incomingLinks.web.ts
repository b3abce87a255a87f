/** A page has an address of its own; nothing hands it another. */
export const onIncomingLink = (_listener: (url: string) => void) => () => {};
