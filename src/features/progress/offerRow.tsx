/*
 * Offers a first step where there are no figures to show: a pressable card with an icon, a title,
 * a detail and room for something at its end. The icon is imported by its own path rather than
 * through the package's index.
 */
import { ChartLineUpIcon } from 'phosphor-react-native/src/icons/ChartLineUp';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

interface OfferRowProps {
  title: string;
  detail: string;
  /**
   * This, onPress and testID are not picked out below but handed on to PressRow together; a prop
   * added here goes the same way unless it is destructured.
   */
  accessibilityLabel: string;
  onPress: () => void;
  testID: string;
  /** At its end. */
  children?: ReactNode;
}

/** In the place of figures that nobody has taken yet: a press begins with them. */
export const OfferRow = ({ title, detail, children, ...press }: OfferRowProps) => (
  <PressRow {...press}>
    <Card className="flex-row items-center gap-3 p-4">
      <View className="size-9 items-center justify-center rounded-icon bg-muted">
        <Icon as={ChartLineUpIcon} preset="utility" />
      </View>
      <View className="min-w-0 flex-1">
        <Text className="font-sans-semibold text-sm">{title}</Text>
        <Text className="text-muted-foreground text-xs">{detail}</Text>
      </View>
      {children}
    </Card>
  </PressRow>
);
