import type { HttpFetch } from '@/platform/http';

/** No answer of the service: a hotel's sign-in page, a firewall's or a proxy's word. Without a code, as a lost line. */
const noReply = (status: number): Error =>
  Object.assign(new Error('Network request failed: what came is no reply of the service'), { status });

/**
 * Lets only the service's own answers through: a stream, or JSON with the member "json". Whatever else answers a
 * call on the way must neither count as its success nor end the session.
 */
export const onlyReplies =
  (next: HttpFetch): HttpFetch =>
  async (input, init) => {
    const response = await next(input, init);
    const { ok, status, headers } = response;
    if (ok && headers.get('content-type')?.startsWith('text/event-stream')) return response;
    const text = await response.text();
    const reply = parseReply(text);
    if (!reply || (!ok && !isRefusal(text))) throw noReply(status);
    if (ok) return new Response(text, { status, headers });
    // The RPC library reads a refusal's code only from records that it knows by this mark.
    const refusal = JSON.stringify({ ...reply, json: { defined: true, ...(reply.json as object) } });
    // Phones have no `Response.json`.
    return new Response(refusal, { status, headers: { 'content-type': 'application/json' } });
  };

function parseReply(text: string): { json: unknown } | null {
  try {
    const reply: unknown = JSON.parse(text);
    return typeof reply === 'object' && reply !== null && 'json' in reply ? reply : null;
  } catch {
    return null;
  }
}

/** Whether a body is a refusal of the service, which names its reason. */
export function isRefusal(text: string): boolean {
  const refusal = parseReply(text)?.json;
  return typeof refusal === 'object' && refusal !== null && 'code' in refusal;
}
