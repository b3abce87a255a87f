/*
 * Lays out the surfaces that other components stand on: cards, panels, a subtree with a fixed
 * theme, shadows and a pressable. It holds no state, so what it draws depends on the gallery's
 * theme and the class names given here. The shadow tiles come from a list; the other specimens are
 * written out, each with the props that set it apart.
 */
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { View } from 'react-native';
import { ScopedTheme } from 'uniwind';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * Each entry is both the class on a tile and its React key, so a name may appear once only. The
 * names stand whole because Tailwind finds classes by scanning the source text, and one assembled
 * from pieces at run time would get no style.
 */
const SHADOWS = [
  'shadow-hairline',
  'shadow-sm',
  'shadow-meal-card',
  'shadow-hero-card',
  'shadow-floating-pill',
  'shadow-choice-selected',
  'shadow-status-tag-outline',
  'shadow-status-tag-success',
];

/**
 * The panels lie on a brand-coloured block so that what shines through them can be seen. The first
 * separator's negative margin of 4 cancels the card's padding of 4, so the line reaches both
 * edges. The ScopedTheme card stays dark when the gallery itself is light.
 */
export default function SurfacesPage() {
  return (
    <GalleryPage>
      <Specimen name="Card">
        <Card className="gap-3 p-4">
          <Text variant="bodyStrong">אימון הבא</Text>
          <CardSeparator className="-mx-4" />
          <View className="flex-row items-center gap-3">
            <Text>רגליים</Text>
            <CardSeparator vertical />
            <Text className="text-muted-foreground">45 דקות</Text>
          </View>
        </Card>
        <Card variant="warm" className="rounded-3xl p-4">
          <Text>כרטיס חם</Text>
        </Card>
      </Specimen>
      <Specimen name="Panel">
        <View className="gap-3 rounded-card bg-brand p-4">
          <Panel surfaceClassName="p-4">
            <Text>לוח שקוף</Text>
          </Panel>
          <Panel className="rounded-full" variant="nav" surfaceClassName="bg-card/40 px-5 py-3">
            <Text>עם רקע משלו</Text>
          </Panel>
          <Panel radius={4} hairlineColor={null} surfaceClassName="p-3">
            <Text>בלי קו</Text>
          </Panel>
        </View>
      </Specimen>
      <Specimen name="ScopedTheme">
        <ScopedTheme theme="dark">
          <Card className="gap-3 p-4">
            <View className="flex-row items-center gap-2">
              <Icon as={HeartIcon} weight="fill" className="text-brand" />
              <Text>כהה בכל ערכה</Text>
            </View>
            <Panel surfaceClassName="p-3">
              <Text className="text-muted-foreground text-sm">לוח בתוך כרטיס</Text>
            </Panel>
          </Card>
        </ScopedTheme>
      </Specimen>
      <Specimen name="shadows" className="flex-row flex-wrap gap-5">
        {SHADOWS.map((shadow) => (
          <View key={shadow} className={cn('size-16 rounded-card bg-card', shadow)} />
        ))}
      </Specimen>
      <Specimen name="Pressable">
        <Pressable className="rounded-full bg-primary p-4 active:opacity-60">
          <Text className="text-center text-primary-foreground">לחיצה</Text>
        </Pressable>
      </Specimen>
    </GalleryPage>
  );
}
