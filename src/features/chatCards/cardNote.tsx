import type { Icon as Glyph } from 'phosphor-react-native';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';

interface CardNoteProps {
  children: string;
  icon?: Glyph;
  tone?: 'plain' | 'done' | 'failed';
}

const TONES = {
  plain: { text: 'text-muted-foreground', icon: 'text-muted-foreground' },
  done: { text: 'text-muted-foreground', icon: 'text-brand' },
  failed: { text: 'text-destructive', icon: 'text-destructive' },
};

/** What became of a card, or of a press on it. It is read out as it comes. */
export const CardNote = ({ children, icon, tone = 'plain' }: CardNoteProps) => (
  <View aria-live="polite" className="flex-row items-center gap-1.5">
    {icon && <Icon as={icon} size={14} weight="bold" className={TONES[tone].icon} />}
    <Text className={cn('min-w-0 shrink text-sm', TONES[tone].text)}>{children}</Text>
  </View>
);
