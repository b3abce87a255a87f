import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/ui/kit/button';
import { Sheet, type SheetProps } from '@/ui/kit/sheet';
import { SheetScrollView } from '@/ui/kit/sheetScrollView';
import { Text } from '@/ui/kit/text';
import { GalleryPage, Specimen } from '../galleryPage';

const rows = (count: number) =>
  Array.from({ length: count }, (_, index) => `לחיצת חזה בשיפוע חיובי, סט ${index + 1}`);

const List = ({ length = 3 }: { length?: number }) => (
  <SheetScrollView testID="list" contentContainerClassName="gap-3">
    {rows(length).map((row) => (
      <View key={row} className="rounded-card border border-border bg-card p-4">
        <Text>{row}</Text>
      </View>
    ))}
  </SheetScrollView>
);

type Example = Omit<SheetProps, 'open' | 'onClose'>;

const FOOTER = <Button onPress={() => console.warn('pressed')}>שמירה</Button>;

const EXAMPLES: Record<string, Example> = {
  medium: { title: 'התרגילים של היום', children: <List />, footer: FOOTER },
  long: {
    title: 'התרגילים של היום',
    subtitle: 'אימון רגליים, 45 דקות',
    children: <List length={30} />,
    footer: FOOTER,
    footerFade: true,
  },
  fit: {
    title: 'לסיים את האימון?',
    initialSize: 'fit',
    children: <Text>נשארו עוד שני סטים. אפשר לסיים גם עכשיו.</Text>,
    footer: FOOTER,
  },
  compact: { title: 'משקל', initialSize: 'compact', children: <Text>82.5 ק״ג</Text> },
  resizable: { title: 'היסטוריה', initialSize: 'grid', resizable: true, children: <List length={30} /> },
  locked: {
    title: 'שומרים',
    initialSize: 'fit',
    dismissible: false,
    closeDisabled: true,
    children: <List />,
  },
  dark: {
    title: 'סרטון הדגמה',
    scheme: 'dark',
    headerAlign: 'center',
    subtitle: 'לחיצת חזה',
    children: <List />,
    footer: FOOTER,
  },
};

export default function SheetsPage() {
  const [open, setOpen] = useState<string>();
  return (
    <GalleryPage>
      <Specimen name="Sheet">
        {Object.entries(EXAMPLES).map(([name, example]) => (
          <View key={name}>
            <Button testID={name} variant="secondary" onPress={() => setOpen(name)}>
              {name}
            </Button>
            <Sheet {...example} open={open === name} onClose={() => setOpen(undefined)} />
          </View>
        ))}
      </Specimen>
    </GalleryPage>
  );
}
