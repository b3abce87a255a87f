import PlatformMask from '@react-native-masked-view/masked-view';
import type { ComponentType, ReactElement } from 'react';
import type { ViewProps } from 'react-native';

/** Shows its children only where the mask is drawn. The package's own types are those of an older React. */
export const MaskedView = PlatformMask as unknown as ComponentType<ViewProps & { maskElement: ReactElement }>;
