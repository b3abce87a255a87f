import { View, type ViewProps } from 'react-native';
import { DECORATIVE } from './decorative';

// `inert` is the browser's: it keeps the Tab key out as well.
const SEALED = { ...DECORATIVE, inert: true };

interface SealedProps extends ViewProps {
  when: boolean;
}

/**
 * Keeps screen readers and the keyboard out of what lies beneath something modal. A phone leaves out views that draw
 * nothing: this one would come and go there, and all it holds would be taken down and put up again each time.
 */
export const Sealed = ({ when, ...rest }: SealedProps) => (
  <View collapsable={false} {...rest} {...(when && SEALED)} />
);
