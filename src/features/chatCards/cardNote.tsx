import type { Icon as Glyph } from 'phosphor-react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';
import { CardNews } from './cardNews';

interface CardNoteProps {
  children: string;
  icon?: Glyph;
  tone?: keyof typeof TONES;
}

const TONES = {
  plain: { text: 'text-muted-foreground', icon: 'text-muted-foreground' },
  /** In a card that is faded as a whole, where a quiet ink couldn't be read. */
  faded: { text: 'text-foreground', icon: 'text-foreground' },
  done: { text: 'text-muted-foreground', icon: 'text-brand' },
  failed: { text: 'text-destructive', icon: 'text-destructive' },
};

/** What became of a card, or of a press on it. */
export const CardNote = ({ children, icon, tone = 'plain' }: CardNoteProps) => (
  <CardNews className="flex-row items-center gap-1.5">
    {icon && <Icon as={icon} size={14} weight="bold" className={TONES[tone].icon} />}
    <Text className={cn('min-w-0 shrink text-sm', TONES[tone].text)}>{children}</Text>
  </CardNews>
);
