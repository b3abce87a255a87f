/*
 * Draws a swatch with its name for each colour in the three token tables, in the current scheme. A
 * token added to a table shows up here by itself.
 */
import { View } from 'react-native';
import { Text } from '@/ui/kit/text/text';
import { classColors, semanticColors, traineeColors } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * The property names become the headings and keys of the specimens.
 */
const TABLES = { semanticColors, traineeColors, classColors };

export default function ColorsPage() {
  // Selects the side of each table that is drawn.
  const scheme = useScheme();
  return (
    <GalleryPage>
      {Object.entries(TABLES).map(([name, table]) => (
        <Specimen key={name} name={name} className="flex-row flex-wrap gap-2">
          {Object.entries(table[scheme]).map(([token, backgroundColor]) => (
            <View key={token} className="w-20 gap-1">
              <View className="h-10 rounded-md border border-border" style={{ backgroundColor }} />
              <Text className="text-chart-label text-muted-foreground">{token}</Text>
            </View>
          ))}
        </Specimen>
      ))}
    </GalleryPage>
  );
}
