type Network = (request: Request | string, init?: RequestInit) => Promise<Response>;

const nobody: Network = () => Promise.reject(new Error('Nobody answers in this test'));
let answer = nobody;

/** The way out of the app, in the place of `expo/fetch`. */
export const fetch: Network = (request, init) => answer(request, init);

export function connectNetwork(next: Network): void {
  answer = next;
}
