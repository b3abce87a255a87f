import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const HOUR_MS = 3_600_000;
const LONGEST_LINK = 2000;

/** Up to where markdown goes on behind a label that is a link itself. */
const SECURE_LINK = /https:\/\/(?:(?!\]\()[^\s<>"'])+/i;
const END_OF_SENTENCE = /[).,;:!?'"\]]+$/;

function findLink(text: string): { written: string; url: string; at: number } | null {
  const found = SECURE_LINK.exec(text);
  if (!found) return null;
  const written = found[0].replace(END_OF_SENTENCE, '');
  try {
    return { written, url: new URL(written).href, at: found.index };
  } catch {
    return null;
  }
}

/** The page that a message shows a preview of. */
export const firstLinkIn = (text: string): string | null => findLink(text)?.url ?? null;

/** How a link may be wrapped: what stands before it and after it, and what is left of that without the link. */
const WRAPPERS: [before: RegExp, after: RegExp][] = [
  // The link is its own label.
  [/\[$/, /^\]\([^)]*\)/],
  [/\[([^\]]*)\]\($/, /^(?:\s+"[^"]*")?\)/],
  [/<$/, /^>/],
  [/\($/, /^\)/],
];

/** A message whose link is shown as a preview: only its other words. */
export function withoutLink(text: string): string {
  const link = findLink(text);
  if (!link) return text;
  let before = text.slice(0, link.at);
  let after = text.slice(link.at + link.written.length);
  const wrapper = WRAPPERS.find(([open, close]) => open.test(before) && close.test(after));
  if (wrapper) {
    before = before.replace(wrapper[0], (_, label: unknown) => (typeof label === 'string' ? label : ''));
    after = after.replace(wrapper[1], '');
  }
  return (before + after)
    .replace(/[ \t]{2,}/g, ' ')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}

/** What the service tells of a web page; null when that is nothing. */
export function useLinkPreview(url: string | null) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.linkPreview(url ?? ''),
    queryFn: () => api.chat.linkPreview({ url: url ?? '' }),
    enabled: url !== null && url.length <= LONGEST_LINK,
    staleTime: HOUR_MS,
    gcTime: HOUR_MS,
    retry: false,
  });
}
