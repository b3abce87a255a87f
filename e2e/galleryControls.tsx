/*
 * Draws the bar that switches the gallery's colour scheme, text scale and surface. The address
 * holds the choice: a press rewrites it and loads the page again, and the settings are read from
 * it anew.
 */
import { Link } from 'expo-router';
import { View } from 'react-native';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { settings } from './gallerySettings';

const CHOICES = [
  { name: 'scheme', values: ['light', 'dark'] },
  { name: 'scale', values: ['1', '1.4', '2'] },
  { name: 'surface', values: ['dense', 'reading'] },
] as const;

/**
 * Starts from the current address, so the other choices stay: scale 1.4 on ?scheme=dark gives
 * ?scheme=dark&scale=1.4. The full load is needed because the settings are read once, when their
 * module loads.
 */
function open(name: string, value: string): void {
  const address = new URL(window.location.href);
  address.searchParams.set(name, value);
  window.location.assign(address);
}

export const GalleryControls = () => (
  <View className="flex-row flex-wrap items-center gap-x-4 gap-y-1 border-border border-b bg-card px-5 py-2">
    <Link href="/">
      <Text className="font-sans-bold text-brand text-xs">גלריה</Text>
    </Link>
    {CHOICES.map(({ name, values }) => (
      <View key={name} className="flex-row gap-2">
        {values.map((value) => (
          <BidiText
            key={value}
            className={
              String(settings[name]) === value ? 'font-sans-bold text-xs' : 'text-muted-foreground text-xs'
            }
            onPress={() => open(name, value)}
          >
            {value}
          </BidiText>
        ))}
      </View>
    ))}
  </View>
);
