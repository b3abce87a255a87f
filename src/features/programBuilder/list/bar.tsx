import { View } from 'react-native';
import { DECORATIVE } from '@/ui/kit/decorative';

/** A share of a whole, from 0 to 1. Nothing still leaves a dot. */
export const Bar = ({ share }: { share: number }) => (
  <View {...DECORATIVE} className="h-1.5 flex-1 overflow-hidden rounded-full bg-muted">
    <View
      className="h-full min-w-1.5 rounded-full bg-brand"
      style={{ width: `${Math.round(share * 100)}%` }}
    />
  </View>
);
