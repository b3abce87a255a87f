/*
 * Lays out the tiles for connected services, side by side as a rule and stacked in the
 * accessibility layout. The grid decides on width and line limits and passes the limit to each
 * tile, which draws logo, name and state from its data. A tile holds no state; what a press does
 * is up to whoever supplies the list.
 */
import { WhatsappLogoIcon } from 'phosphor-react-native/src/icons/WhatsappLogo';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { HealthLogo } from '@/ui/kit/image/healthLogo';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';

/**
 * The colours are fixed and don't come from the theme, as they belong to the logo.
 */
const WhatsAppLogo = () => (
  <View className="size-14 items-center justify-center rounded-xl" style={{ backgroundColor: '#25D366' }}>
    <Icon as={WhatsappLogoIcon} size={32} weight="fill" color="#FFFFFF" />
  </View>
);

/**
 * The record is typed by the tile keys, so a key added to ConnectionTile won't compile until it
 * has a logo here.
 */
const LOGOS: Record<ConnectionTile['key'], () => ReactNode> = {
  'apple-health': HealthLogo,
  whatsapp: WhatsAppLogo,
};

export interface ConnectionTile {
  /**
   * Picks the logo and also serves as React key and in the test ids, so a list should hold a key
   * once.
   */
  key: 'apple-health' | 'whatsapp';
  label: string;
  /** In place of "connected" or "not connected". */
  stateLine?: string;
  connected: boolean;
  /**
   * Takes away the press and the live colour, even where connected is true.
   */
  disabled?: boolean;
  onPress?: () => void;
}

/** What Umo works together with. */
export function ConnectionsGrid({ tiles }: { tiles: readonly ConnectionTile[] }) {
  const { accessibilityLayout } = useTextLayout();
  // In the row each tile takes an equal share and its texts are cut at two lines. Stacked, the
  // limit is undefined, so large text can run on in full.
  return (
    <View className={cn('gap-3', !accessibilityLayout && 'flex-row')}>
      {tiles.map((tile) => (
        <View
          key={tile.key}
          testID={`connection-slot-${tile.key}`}
          className={accessibilityLayout ? undefined : 'min-w-0 flex-1'}
        >
          <Tile tile={tile} lines={accessibilityLayout ? undefined : 2} />
        </View>
      ))}
      {/* One tile alone takes half the row. */}
      {tiles.length === 1 && !accessibilityLayout && (
        <View testID="connection-slot-empty" className="flex-1" />
      )}
    </View>
  );
}

function Tile({ tile, lines }: { tile: ConnectionTile; lines: number | undefined }) {
  const { key, label, connected, disabled = false, onPress } = tile;
  // The default steps in for undefined alone, so a caller that has nothing special to say leaves
  // the line out; an empty string would be shown as it is.
  const { stateLine = t(connected ? 'app:profile.connected' : 'app:profile.notConnected') } = tile;
  // The capital letter matters: JSX takes a lowercase name for a built-in element and not for this
  // variable.
  const Logo = LOGOS[key];
  // A tile that is connected but disabled is shown muted: true and not true gives false.
  const isLive = connected && !disabled;
  return (
    // The two are of one height, whichever name is longer.
    <Card className="grow">
      <PressRow
        testID={`connection-${key}`}
        accessibilityLabel={`${label}, ${stateLine}`}
        accessibilityState={{ disabled }}
        className="items-center gap-2 px-3 py-4"
        onPress={disabled ? undefined : onPress}
      >
        <Logo />
        <Text numberOfLines={lines} className="text-center font-sans-semibold text-sm">
          {label}
        </Text>
        <View className="max-w-full flex-row items-center gap-1.5">
          <View className={cn('size-1.5 rounded-full', isLive ? 'bg-brand' : 'bg-muted-foreground')} />
          <Text
            testID={`connection-state-${key}`}
            numberOfLines={lines}
            className={cn('shrink text-xs', isLive ? 'text-brand' : 'text-muted-foreground')}
          >
            {stateLine}
          </Text>
        </View>
      </PressRow>
    </Card>
  );
}
