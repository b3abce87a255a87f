import { use } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { withUniwind } from 'uniwind';
import { cn } from './classList';
import { DECORATIVE } from './decorative';
import { TextClassContext } from './text/text';

const StyledIndicator = withUniwind(ActivityIndicator, {
  color: { fromClassName: 'className', styleProperty: 'color' },
});

/** The progress indicator, in the colour of the texts around it. To be heard, what it stands in is marked as busy. */
export const Spinner = ({ className, ...rest }: ActivityIndicatorProps) => (
  <StyledIndicator
    {...DECORATIVE}
    {...rest}
    className={cn('text-foreground', use(TextClassContext), className)}
  />
);
