/*
 * Shows the page behind a link as a card: placeholders while it is being fetched, nothing when
 * there is no data, else whichever of picture, site name, title and description the page has. A
 * press opens the page. ChatMessage asks useLinkPreview for the same link, and takes the link out
 * of its words once the data is there.
 */
import { View } from 'react-native';
import { useLinkPreview } from '@/domain/chat/links';
import { openPublicLink } from '@/session/publicLinks';
import { ChatAttachmentCard } from '@/ui/chat/chatAttachmentCard';
import { type ChatSide, useChatColors } from '@/ui/chat/useChatColors';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';
import { withAlpha } from '@/ui/kit/theme/colorText';

/**
 * Shared by the placeholder and the picture, so the card keeps its place for a picture when the
 * page arrives.
 */
const PICTURE = 'h-32 w-full';

/** The web page that a message links to. */
export function LinkPreviewCard({ url, from }: { url: string; from: ChatSide }) {
  const { data: page, isPending, fetchStatus } = useLinkPreview(url);
  const { ink, time } = useChatColors()[from];
  // On the user's side the lesser text is the ink at 75%, while the assistant's side takes the
  // colour of the time.
  const faded = from === 'user' ? withAlpha(ink, 0.75) : time;
  const most = useLineLimit();

  // Pending alone isn't enough: a query that is paused, as it can be without a network, is pending
  // too, and the placeholders would pulse with nothing on its way.
  if (isPending && fetchStatus === 'fetching') {
    return (
      <ChatAttachmentCard from={from} placement="below">
        <Skeleton pulse className={`${PICTURE} min-w-52 rounded-none`} />
        <View className="gap-2 p-3">
          <Skeleton pulse className="h-2.5 w-16" />
          <Skeleton pulse className="h-3.5 w-32" />
          <Skeleton pulse className="h-2.5 w-44" />
        </View>
      </ChatAttachmentCard>
    );
  }
  // A failed or paused query ends here as well. No words are lost, as ChatMessage then still has
  // the link in its text.
  if (!page) return null;
  return (
    <PressRow accessibilityLabel={page.title ?? page.url} onPress={() => openPublicLink(page.url)}>
      <ChatAttachmentCard from={from} placement="below">
        {page.imageUrl !== null && (
          <BlurImage
            source={{ uri: page.imageUrl, thumbnailUri: page.imageUrl }}
            accessibilityLabel={page.title ?? ''}
            className={PICTURE}
          />
        )}
        <View className="gap-0.5 p-3">
          {page.siteName !== null && (
            <Text numberOfLines={most(1)} className="text-2xs" style={{ color: faded }}>
              {page.siteName}
            </Text>
          )}
          {page.title !== null && (
            <Text numberOfLines={most(2)} className="font-sans-semibold text-sm" style={{ color: ink }}>
              {page.title}
            </Text>
          )}
          {page.description !== null && (
            <Text numberOfLines={most(2)} className="text-2xs" style={{ color: faded }}>
              {page.description}
            </Text>
          )}
        </View>
      </ChatAttachmentCard>
    </PressRow>
  );
}
