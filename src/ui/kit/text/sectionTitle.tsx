import { cn } from '../classList';
import { Text, type TextProps } from './text';

interface SectionTitleProps extends TextProps {
  /** For the main parts of a long page, such as a tab's or a recipe's. */
  large?: boolean;
}

/** Names a part of a page, quietly, in line with the text of the card under it. */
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
