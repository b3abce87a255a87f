/*
 * Turns a reference into one pressable card in the ink of the side that sent the message, with the
 * picture above the name. Pressing it pushes the route that referenceRoute gives, so the chat
 * stays on the stack beneath and back returns to it. The kind matters here only for the spoken
 * label, which names what the press opens.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { type ChatReference, REFERENCE_LABELS, referenceRoute } from '@/domain/chat/chatReference';
import { t } from '@/session/i18n/t';
import { ChatAttachmentCard } from '@/ui/chat/chatAttachmentCard';
import { type ChatSide, useChatColors } from '@/ui/chat/useChatColors';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';

/** The meal or the recipe that a message is about. */
export function ReferenceCard({ reference, from }: { reference: ChatReference; from: ChatSide }) {
  const router = useRouter();
  const { ink } = useChatColors()[from];
  const most = useLineLimit();
  // The picture needs both imageUrl and imageBlurhash: when either is null the card is drawn with
  // the name alone.
  const { kind, nameHe: name, imageUrl, imageBlurhash } = reference;
  return (
    <PressRow
      accessibilityLabel={t(REFERENCE_LABELS[kind].open, { name })}
      onPress={() => router.push(referenceRoute(reference))}
    >
      <ChatAttachmentCard from={from}>
        {imageUrl && imageBlurhash && (
          <BlurImage source={{ uri: imageUrl, blurhash: imageBlurhash }} className="h-24 w-full min-w-52" />
        )}
        <View className="px-3 py-2">
          <Text numberOfLines={most(2)} className="font-sans-medium text-sm" style={{ color: ink }}>
            {name}
          </Text>
        </View>
      </ChatAttachmentCard>
    </PressRow>
  );
}
