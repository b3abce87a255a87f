/*
 * Lists the menu variants as numbered cards, each with a sample exercise row that carries the
 * variant's own trigger. The variants get the same items and the same kind of callback, so a new
 * one needs only an entry in the table. A choice is kept per variant and shown below its row,
 * which lets the variants be tried one after another and compared.
 */
import { type ComponentType, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Card } from '@/ui/kit/card';
import { Text } from '@/ui/kit/text/text';
import {
  MenuDrawerGlassFooter,
  MenuDrawerGlassGlyphs,
  MenuDrawerGlassHeader,
  MenuDrawerGlassRows,
  MenuDrawerGlassTray,
} from './glassDrawers';
import { MENU_LAB_ITEMS, type MenuLabMenuProps, SAMPLE_EXERCISE } from './menuLabItems';
import { MenuLabContext, MenuLabGlass, MenuLabMimic, MenuLabSheet } from './menuLabMenus';

/**
 * One card of the page: its texts and the component that opens the menu.
 */
interface MenuLabVariant {
  /**
   * Serves as React key, as part of the card's test id and as the name under which the choice is
   * kept, so it must be unique.
   */
  key: string;
  title: string;
  /**
   * Left empty for `glassHeader`, whose text the route takes from the translations instead.
   */
  note: string;
  /** Null where the system has no such menu. */
  Menu: ComponentType<MenuLabMenuProps> | null;
}

/**
 * The order here gives the numbers on the page, which are the place plus one: `sheet` is 1 and
 * `context` is 10. Moving an entry renumbers those after it. The `glassHeader` key is also
 * compared by name in the route, so renaming it here alone would leave that card with its empty
 * note.
 */
const MENU_LAB_VARIANTS: readonly MenuLabVariant[] = [
  {
    key: 'sheet',
    title: 'מגירת פעולות · הזוכה',
    note: 'שטוחה, בלי ✗. זו ההשוואה שכל השאר נמדדים מולה.',
    Menu: MenuLabSheet,
  },
  {
    key: 'glassTray',
    title: 'מגש זכוכית',
    note: 'הרשימה כולה על משטח זכוכית אחד בתוך המגירה.',
    Menu: MenuDrawerGlassTray,
  },
  {
    key: 'glassRows',
    title: 'שורות זכוכית',
    note: 'כל שורה קפסולת זכוכית משלה, קרובות מספיק כדי להתמזג.',
    Menu: MenuDrawerGlassRows,
  },
  { key: 'glassHeader', title: 'כותרת זכוכית', note: '', Menu: MenuDrawerGlassHeader },
  {
    key: 'glassGlyphs',
    title: 'אייקוני זכוכית',
    note: 'דיסקית זכוכית מתחת לכל אייקון, השורה נשארת שטוחה.',
    Menu: MenuDrawerGlassGlyphs,
  },
  {
    key: 'glassFooter',
    title: 'כפתור זכוכית',
    note: 'הפעולה השכיחה יורדת לכפתור זכוכית אמיתי בתחתית.',
    Menu: MenuDrawerGlassFooter,
  },
  {
    key: 'native',
    title: 'נייטיב מלא',
    note: 'UIMenu של UIKit. הפאנל, הקפיץ, ההפטיק והסגירה שלהם.',
    Menu: null,
  },
  {
    key: 'glass',
    title: 'זכוכית נוזלית',
    note: 'פאנל צף מעל התוכן, על החומר עצמו.',
    Menu: MenuLabGlass,
  },
  {
    key: 'mimic',
    title: 'חיקוי נייטיב',
    note: 'הפאנל שלנו, בגיאומטריה של אפל. אטום, קווי הפרדה דקים.',
    Menu: MenuLabMimic,
  },
  {
    key: 'context',
    title: 'תפריט הקשר',
    note: 'הרקע מתעמעם, השורה מתרוממת, התפריט נתלה עליה.',
    Menu: MenuLabContext,
  },
];

/** Ten ways to show the menu of an exercise, side by side. */
export function MenuLabRoute() {
  // Completes the translation key of the `glassHeader` note, so the texts need an entry for each
  // suffix that the hook can return.
  const address = useAddressSuffix();
  // From the key of a variant to the key of the item last chosen in it. Choosing `remove` in
  // `glassRows` gives { glassRows: 'remove' }; choosing `superset` in `sheet` then adds to it and
  // leaves the first. The update spreads the value before it, so a choice in one card does not
  // wipe the others.
  const [chosen, setChosen] = useState<Record<string, string>>({});
  // `Menu` keeps its capital when taken out of the entry, since JSX reads a lower-case name as a
  // built-in element. Where it is null, the card still shows its row and texts, but has no trigger
  // and so stays without a choice.
  return (
    <ScreenLayout header={(scroll) => <BackTitleHeader scroll={scroll} title={t('dev:menuLab.title')} />}>
      <View className="gap-4 px-5 pb-8">
        {MENU_LAB_VARIANTS.map(({ key, title, note, Menu }, place) => (
          <Card key={key} testID={`menu-lab-${key}`} className="gap-2 p-4">
            <Text role="heading" className="font-sans-bold">{`${place + 1}. ${title}`}</Text>
            <Text className="text-muted-foreground text-sm">
              {key === 'glassHeader' ? t(`dev:menuGlassHeaderNote${address}`) : note}
            </Text>
            <View className="flex-row items-center gap-3 rounded-2xl border border-border p-3">
              <View className="size-8 items-center justify-center rounded-lg bg-muted">
                <Text className="text-muted-foreground text-sm">{SAMPLE_EXERCISE.position}</Text>
              </View>
              <View className="min-w-0 flex-1">
                <Text className="font-sans-semibold">{SAMPLE_EXERCISE.name}</Text>
                <Text className="text-muted-foreground text-xs">{SAMPLE_EXERCISE.detail}</Text>
              </View>
              {Menu && (
                <Menu
                  items={MENU_LAB_ITEMS}
                  onSelect={(item) => setChosen((before) => ({ ...before, [key]: item }))}
                />
              )}
            </View>
            <Text className="text-muted-foreground text-sm">
              {chosen[key] ? `נבחר: ${chosen[key]}` : 'עוד לא נבחר כלום'}
            </Text>
          </Card>
        ))}
      </View>
    </ScreenLayout>
  );
}
