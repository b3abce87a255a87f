/*
 * Draws the exercise menu in five drawers that differ in where the translucent surface lies: under
 * the whole list, under each row, under a heading, behind the glyphs, or in a footer button. All
 * five share GlassDrawer, which holds the open state and puts the trigger next to the sheet. The
 * rows come from the shared menu list and report a choice straight to `onSelect`, without touching
 * the drawer.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Panel } from '@/ui/kit/panel';
import { Button } from '@/ui/kit/press/button';
import { impactLight } from '@/ui/kit/press/haptics';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { type MenuLabMenuProps, SAMPLE_EXERCISE } from './menuLabItems';
import { MenuLabGlyph, MenuLabList, MenuLabRow, MenuLabTrigger } from './menuLabList';

const SLAB_RADIUS = 18;
/**
 * A glyph of the default size 18 leaves 8 on each side of the disc.
 */
const DISC_SIZE = 34;

interface GlassDrawerProps {
  children: ReactNode;
  /**
   * Goes to the sheet as `bodyBleed`. It is true unless a caller passes false, as the two do whose
   * slabs carry no side margin of their own.
   */
  bleed?: boolean;
  footer?: ReactNode;
}

/** Stays open after a choice, to be looked at. */
function GlassDrawer({ children, bleed = true, footer }: GlassDrawerProps) {
  // The children never get this setter, so only the `onClose` of the sheet shuts the drawer.
  const [open, setOpen] = useState(false);
  return (
    <>
      <MenuLabTrigger onPress={() => setOpen(true)} />
      <Sheet
        open={open}
        onClose={() => setOpen(false)}
        title={SAMPLE_EXERCISE.name}
        subtitle={SAMPLE_EXERCISE.detail}
        initialSize="fit"
        showClose={false}
        bodyBleed={bleed}
        footer={footer}
      >
        {children}
      </Sheet>
    </>
  );
}

/** Android and browsers have no glass of their own: a translucent panel stands for it. */
const GlassSlab = ({ className, children }: { className?: string; children: ReactNode }) => (
  <Panel className={className} surfaceClassName="bg-card/85" radius={SLAB_RADIUS}>
    {children}
  </Panel>
);

/**
 * One slab holds the whole list, so the lines between the rows stay inside it.
 */
export const MenuDrawerGlassTray = (menu: MenuLabMenuProps) => (
  <GlassDrawer bleed={false}>
    <GlassSlab className="mb-2">
      <MenuLabList compact {...menu} />
    </GlassSlab>
  </GlassDrawer>
);

/**
 * Uses MenuLabRow directly, because MenuLabList would draw separator lines between slabs that
 * already stand apart.
 */
export const MenuDrawerGlassRows = ({ items, onSelect }: MenuLabMenuProps) => (
  <GlassDrawer bleed={false}>
    <View className="mb-2">
      {items.map((item) => (
        <GlassSlab key={item.key}>
          <MenuLabRow compact item={item} onSelect={onSelect} />
        </GlassSlab>
      ))}
    </View>
  </GlassDrawer>
);

/**
 * The body bleeds here, so the list runs from edge to edge and the heading slab has to bring its
 * own side margin.
 */
export const MenuDrawerGlassHeader = (menu: MenuLabMenuProps) => (
  <GlassDrawer>
    <GlassSlab className="mx-4 mb-3">
      <View className="px-4 py-3">
        <Text className="font-sans-semibold">{SAMPLE_EXERCISE.name}</Text>
        <Text className="text-muted-foreground text-xs">{SAMPLE_EXERCISE.detail}</Text>
      </View>
    </GlassSlab>
    <MenuLabList compact {...menu} />
  </GlassDrawer>
);

/**
 * Lays out the rows itself, since the disc stands beside the row and not in it. `hideGlyph` keeps
 * the row from drawing the icon a second time. The lines are drawn here too, before each item but
 * the first: four items get three lines.
 */
export const MenuDrawerGlassGlyphs = ({ items, onSelect }: MenuLabMenuProps) => (
  <GlassDrawer>
    {items.map((item, place) => (
      <Fragment key={item.key}>
        {place > 0 && <View className="mx-4 h-px bg-border" />}
        <View className="flex-row items-center pe-4">
          <View className="min-w-0 flex-1">
            <MenuLabRow compact hideGlyph item={item} onSelect={onSelect} />
          </View>
          <View
            className="items-center justify-center rounded-full bg-muted"
            style={{ width: DISC_SIZE, height: DISC_SIZE }}
          >
            <MenuLabGlyph item={item} />
          </View>
        </View>
      </Fragment>
    ))}
  </GlassDrawer>
);

/** What is done most stands at the thumb. */
export function MenuDrawerGlassFooter({ items, onSelect }: MenuLabMenuProps) {
  // The order of the items decides what gets the button: with the sample items `numbers` goes to
  // the footer and the other three stay in the list. An empty list leaves `first` undefined, and
  // then there is no footer. The button does not look at `inert`, so the first item has to be one
  // that may be chosen.
  const [first, ...others] = items;
  return (
    <GlassDrawer
      footer={
        first && (
          <Button
            onPress={() => {
              // The same light tap that MenuLabRow gives before it reports a choice.
              impactLight();
              onSelect(first.key);
            }}
          >
            {first.label}
          </Button>
        )
      }
    >
      <MenuLabList compact items={others} onSelect={onSelect} />
    </GlassDrawer>
  );
}
