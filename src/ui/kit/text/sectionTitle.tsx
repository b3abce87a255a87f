import { cn } from '../classList';
import { Text, type TextProps } from './text';

interface SectionTitleProps extends TextProps {
  /** It leads through a page by itself, such as the sheet of a tab or a list of months. */
  large?: boolean;
}

/** Names a part of a page: quietly over a card, in line with the card's text, or `large` where the page has no cards. */
export const SectionTitle = ({ large = false, className, ...rest }: SectionTitleProps) => (
  <Text
    role="heading"
    aria-level={2}
    {...rest}
    className={cn(
      large ? 'font-sans-bold text-lg' : 'px-4 font-sans-medium text-muted-foreground text-section-title',
      className,
    )}
  />
);
