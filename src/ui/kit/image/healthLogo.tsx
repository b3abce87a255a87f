import { View } from 'react-native';
import { BlurImage } from './blurImage';

/** The phone's health store. */
export const HealthLogo = () => (
  <View className="size-14 items-center justify-center overflow-hidden rounded-xl border border-border bg-brand-gradient-foreground">
    <BlurImage source="health-connect-logo.webp" className="size-10" cutout />
  </View>
);
