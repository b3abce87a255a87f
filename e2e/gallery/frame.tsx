/*
 * Builds one complete ScreenLayout: header with back button and overflow menu, refreshable
 * content, a docked input and a list of cards. Two buttons in the content drive the frame around
 * them, one through `area`, which picks the ambient, and one through `busy`. The header is a
 * render function, because it needs the scroll offset and scrolled flag that ScreenLayout hands it
 * and passes them on to HeaderShell.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { useState } from 'react';
import { View } from 'react-native';
import { HeaderShell, HeaderTitleBlock } from '@/ui/chrome/headerShell';
import { OverflowMenu } from '@/ui/chrome/overflowMenu';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import type { AmbientArea } from '@/ui/kit/ambient';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { Input } from '@/ui/kit/input';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Text } from '@/ui/kit/text/text';

const AREAS: AmbientArea[] = ['today', 'nutrition', 'workouts', 'progress'];
const BACK = 'חזרה';
const MORE = 'עוד פעולות';
/**
 * The names double as React keys for the cards, so they have to stay unique.
 */
const EXERCISES = [
  'סקוואט',
  'לחיצת כתפיים',
  'היפ תראסט',
  'פשיטת ברך',
  'כפיפת ברך',
  'הרחקת כתף',
  'מכרעים',
  'עליות תאומים',
  'פרפר הפוך',
  'פלאנק',
  'כפיפות בטן',
  'מתיחות',
];

/**
 * Resolves after `ms` milliseconds and never rejects. As the refresh handler it stands for a load
 * of 1.5 seconds that succeeds without changing any data.
 */
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A full screen with everything that can stand around its content. */
export default function FramePage() {
  // An index into AREAS, not the area itself. The button steps it modulo the length, so after 3
  // (`progress`) comes 0 (`today`).
  const [area, setArea] = useState(0);
  const [busy, setBusy] = useState(false);
  // The handlers are empty, so choosing an entry changes nothing on the page; the entries differ
  // in having a description or the destructive flag.
  const items = [
    { key: 'share', label: 'שיתוף', onPress: () => {} },
    { key: 'swap', label: 'החלפת אימון', description: 'רק להיום, התוכנית לא משתנה', onPress: () => {} },
    { key: 'reset', label: 'איפוס האימון', destructive: true, onPress: () => {} },
  ];
  return (
    <ScreenLayout
      ambient={AREAS[area]}
      busy={busy}
      onRefresh={() => pause(1500)}
      refreshFromBottom
      header={({ offsetY, scrolled }) => (
        <HeaderShell offsetY={offsetY} scrolled={scrolled}>
          <GlassIconButton
            size={44}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={BACK}
          />
          <HeaderTitleBlock title="האימון של היום" subtitle="רגליים וכתפיים, 45 דקות" />
          <OverflowMenu items={items} accessibilityLabel={MORE} />
        </HeaderShell>
      )}
      dock={
        <View className="px-5 pb-4">
          <Input placeholder="מה אכלת?" />
        </View>
      }
    >
      <View className="gap-4 px-5">
        <View className="flex-row flex-wrap gap-2">
          <Button size="compact" variant="secondary" onPress={() => setArea((area + 1) % AREAS.length)}>
            {AREAS[area]}
          </Button>
          <Button size="compact" variant="secondary" onPress={() => setBusy(!busy)}>
            {busy ? 'busy' : 'idle'}
          </Button>
        </View>
        {EXERCISES.map((exercise) => (
          <Card key={exercise} className="gap-1 p-4">
            <Text variant="bodyStrong">{exercise}</Text>
            <Text className="text-muted-foreground text-sm">4 סטים של 8 חזרות</Text>
          </Card>
        ))}
      </View>
    </ScreenLayout>
  );
}
