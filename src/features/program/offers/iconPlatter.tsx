import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon, type IconProps } from '@/ui/kit/icon';

interface IconPlatterProps {
  as: IconProps['as'];
  /** The card that it stands on. */
  host?: 'default' | 'warm';
}

/** An icon on a small plate, at the head of a card. */
export const IconPlatter = ({ as, host = 'default' }: IconPlatterProps) => (
  <View
    className={cn(
      'size-9 shrink-0 items-center justify-center rounded-icon',
      host === 'warm' ? 'bg-card' : 'bg-muted',
    )}
  >
    <Icon as={as} size={17} className="text-muted-foreground" />
  </View>
);
