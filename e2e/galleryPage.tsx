import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Text } from '@/ui/kit/text/text';

/** One page of the gallery: a column of specimens on the app's background. */
export const GalleryPage = ({ children }: { children: ReactNode }) => (
  <ScrollView className="flex-1 bg-background" contentContainerClassName="gap-8 p-5 pb-16">
    {children}
  </ScrollView>
);

interface SpecimenProps {
  name: string;
  className?: string;
  children: ReactNode;
}

/** A component in one of its states under its name. */
export const Specimen = ({ name, className = 'gap-3', children }: SpecimenProps) => (
  <View className="gap-3">
    <Text variant="label">{name}</Text>
    <View className={className}>{children}</View>
  </View>
);
