/*
 * Draws one card in three parts: an icon with its heading and detail, an optional note, and below
 * them whatever `status` calls for. `skin` sets both the frame, through `SKINS`, and the look of
 * the icon, through `OfferIcon`. The card holds no state: the caller moves `status` on and
 * supplies the buttons and the retry handler.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { OfferStatus } from '@/domain/program/offers/useWorkoutOffers';
import { cardClassName } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon, type IconProps } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { ProgressBar } from '@/ui/kit/progressBar';
import { Text } from '@/ui/kit/text/text';
import { IconPlatter } from './iconPlatter';

/**
 * `flat` has neither border nor padding, so it relies on its surroundings for a frame. The keys
 * are also the type of the `skin` prop.
 */
const SKINS = {
  record: 'gap-3 rounded-card border border-brand/25 bg-brand/8 p-4',
  flat: 'gap-3',
  notice: cardClassName('warm', 'gap-3 p-4'),
};

interface OfferCardProps {
  skin: keyof typeof SKINS;
  icon: IconProps['as'];
  title: string;
  detail?: ReactNode;
  note?: string;
  /** At the end of the title's row. */
  trailing?: ReactNode;
  /**
   * Left out, it counts as `idle`, so the buttons show.
   */
  status?: OfferStatus;
  /** What went wrong, and the way to try again. */
  failed?: { text: string; retryLabel: string; onRetry: () => void };
  actionLayout?: 'row' | 'column';
  /** What is read of the card, apart from its buttons. */
  accessibilityLabel: string;
  testID: string;
  /** Buttons, while nothing is under way. */
  children: ReactNode;
}

/** The frame of what the coach offers or warns of. */
export function OfferCard({
  skin,
  icon,
  title,
  detail,
  note,
  trailing,
  status = 'idle',
  failed,
  actionLayout = 'row',
  accessibilityLabel,
  testID,
  children,
}: OfferCardProps) {
  // At most one of the three lower blocks shows. `failed` as a status without the `failed` prop
  // leaves the space empty, with no buttons either. The buttons stay outside the `accessible`
  // group, which a screen reader takes as a single element.
  return (
    <View testID={testID} className={SKINS[skin]}>
      <View accessible aria-label={accessibilityLabel} accessibilityLanguage="he" className="gap-2">
        <View className="flex-row items-start gap-3">
          <OfferIcon skin={skin} icon={icon} />
          <View className="min-w-0 flex-1 gap-0.5">
            <Text role="heading" aria-level={3} className="font-sans-bold">
              {title}
            </Text>
            {detail}
          </View>
          {trailing}
        </View>
        {note && <Text className="text-muted-foreground text-sm">{note}</Text>}
      </View>
      {status === 'busy' && <ProgressBar size="lg" accessibilityLabel={title} />}
      {status === 'failed' && failed && (
        <View className="gap-2">
          <Text className="text-muted-foreground text-sm">{failed.text}</Text>
          <Button variant="ink" size="compact" onPress={failed.onRetry}>
            {failed.retryLabel}
          </Button>
        </View>
      )}
      {status === 'idle' && (
        <View className={cn('gap-2', actionLayout === 'row' && 'flex-row')}>{children}</View>
      )}
    </View>
  );
}

/**
 * `notice` sits on a warm card, so its plate takes the host's contrasting colour. The other two
 * share a brand-coloured glyph, which `record` sets in a tinted square.
 */
function OfferIcon({ skin, icon }: Pick<OfferCardProps, 'skin' | 'icon'>) {
  if (skin === 'notice') return <IconPlatter as={icon} host="warm" />;
  const glyph = <Icon as={icon} preset="compact" weight="bold" className="text-brand" />;
  return skin === 'record' ? (
    <View className="size-7 items-center justify-center rounded-lg bg-brand/20">{glyph}</View>
  ) : (
    <View className="mt-1">{glyph}</View>
  );
}
