/*
 * Opens a sheet for each entry of EXAMPLES, one button per name. The page stores only the name of
 * the open example, and each Sheet compares it with its own. Bodies that need to change while
 * open, Growing, Writing and Stacked, keep their state inside, so the examples can stay constants
 * outside the component.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Button } from '@/ui/kit/press/button';
import { Sheet, type SheetProps } from '@/ui/kit/sheets/sheet';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

const SAVE = 'שמירה';
const ANOTHER = 'עוד מגירה';
const DOCKED = 'מונח על תחתית הגוף';
const MORE = 'עוד שורה';

const Row = ({ children }: { children: string }) => (
  <View className="rounded-card border border-border bg-card p-4">
    <Text>{children}</Text>
  </View>
);

/**
 * Children come before the rows, which keeps Growing's button in place while rows are added below
 * it. The set number makes each row text unique, and the text serves as key.
 */
const List = ({ length = 3, children }: { length?: number; children?: ReactNode }) => (
  <SheetScrollView testID="list" contentContainerClassName="gap-3">
    {children}
    {Array.from({ length }, (_, index) => `לחיצת חזה בשיפוע חיובי, סט ${index + 1}`).map((row) => (
      <Row key={row}>{row}</Row>
    ))}
  </SheetScrollView>
);

/**
 * Counts 1, 2, 3, 4 and back to 1, so the body both grows by a row at a time and shrinks by three
 * at once, for the sheets that follow their body's height.
 */
function Growing() {
  const [length, setLength] = useState(1);
  return (
    <List length={length}>
      <Button testID="more" variant="secondary" onPress={() => setLength(length === 4 ? 1 : length + 1)}>
        {MORE}
      </Button>
    </List>
  );
}

/**
 * The text lives here, so typing re-renders this field and not the page with all its sheets.
 */
function Writing() {
  const [text, setText] = useState('');
  return (
    <SheetInput testID="field" value={text} onChangeText={setText} placeholder="שם הארוחה" maxLength={40} />
  );
}

/**
 * The second sheet is rendered inside the first one's body with its own flag. Closing it leaves
 * the page's `open` alone, so the first sheet stays; unmounting the first body would take the
 * second along.
 */
function Stacked() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button testID="another" variant="secondary" onPress={() => setOpen(true)}>
        {ANOTHER}
      </Button>
      <Sheet open={open} initialSize="fit" title="מעל הראשונה" onClose={() => setOpen(false)}>
        <Text>שתיהן נשארות פתוחות.</Text>
      </Sheet>
    </>
  );
}

/**
 * Leaves out the two props the page controls, so an example can't set whether it is open.
 */
type Example = Omit<SheetProps, 'open' | 'onClose'>;

/**
 * One element shared by several examples; React elements are immutable, so it can be rendered in
 * more than one place.
 */
const footer = <Button>{SAVE}</Button>;
const LONG_TITLE = 'לחיצת חזה בשיפוע חיובי עם משקולות יד';

/**
 * The keys become button labels, test ids and the value held in `open`, so renaming one changes
 * all three.
 */
const EXAMPLES: Record<string, Example> = {
  medium: { title: 'התרגילים של היום', children: <List />, footer },
  long: {
    title: LONG_TITLE,
    subtitle: 'אימון רגליים, 45 דקות, RPE 8',
    children: <List length={30} />,
    footer,
    footerFade: true,
  },
  fit: {
    title: 'לסיים את האימון?',
    initialSize: 'fit',
    children: <Text>נשארו עוד שני סטים. אפשר לסיים גם עכשיו.</Text>,
    footer,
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
  following: { title: '', initialSize: 'fit', followsBody: true, animateFit: true, children: <Growing /> },
  writing: { title: 'איך לקרוא לארוחה?', initialSize: 'fit', children: <Writing />, footer },
  docked: {
    title: 'התרגילים של היום',
    children: <List length={30} />,
    dock: <Row>{DOCKED}</Row>,
    footer,
    footerFade: true,
  },
  pulled: {
    title: 'השיחה',
    initialSize: 'fit',
    resizable: true,
    followsBody: true,
    animateFit: true,
    children: <Growing />,
  },
  stacked: { title: 'הראשונה', children: <Stacked />, dock: <Row>{DOCKED}</Row> },
  media: {
    title: 'לחיצת חזה',
    scheme: 'dark',
    initialSize: 'large',
    bodyBleed: true,
    chromeOverMedia: true,
    children: <BlurImage source="workouts/male/chest-press.webp" className="flex-1" />,
  },
  picture: {
    title: 'הדרכה',
    headerAlign: 'center',
    subtitle: 'איך מחזיקים את המוט',
    media: <BlurImage source="workouts/male/dumbbell-row.webp" className="h-40 rounded-card" />,
    children: <List length={1} />,
  },
};

export default function SheetsPage() {
  // Undefined means all are closed. With a single name held, opening one example closes any other;
  // only Stacked puts two sheets up together.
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
