import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ChatAttachmentCard } from '@/ui/chat/chatAttachmentCard';
import { BlurImage, type PictureSource } from '@/ui/kit/image/blurImage';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';

interface LinkCardProps {
  picture: PictureSource | null;
  title: string;
  /** Under the title, each with the lines that it may take; those without words are left out. */
  details: readonly { text: string | null; lines: number }[];
  /** What a press opens. The details are read out after it. */
  accessibilityLabel: string;
  onPress: () => void;
  children?: ReactNode;
}

/** A card that leads to its own page. */
export function LinkCard({ picture, title, details, accessibilityLabel, onPress, children }: LinkCardProps) {
  const most = useLineLimit();
  return (
    <PressRow
      accessibilityLabel={[accessibilityLabel, ...details.map(({ text }) => text)].filter(Boolean).join(', ')}
      onPress={onPress}
    >
      <ChatAttachmentCard from="assistant" wide>
        {picture && <BlurImage source={picture} className="h-36 w-full bg-muted" />}
        <View className="gap-0.5 px-3.5 py-3">
          <Text numberOfLines={most(2)} className="font-sans-semibold">
            {title}
          </Text>
          {details.map(
            ({ text, lines }) =>
              text && (
                <NumericText key={text} numberOfLines={most(lines)} className="text-muted-foreground text-sm">
                  {text}
                </NumericText>
              ),
          )}
        </View>
        {children}
      </ChatAttachmentCard>
    </PressRow>
  );
}
