/*
 * Shows the same menu in four ways: two floating popovers, a bottom sheet, and a modal over a
 * blurred page. The popovers share FloatingMenu and differ in surface and entrance. The sheet and
 * the modal hold their own open state and close on a choice, while the popovers have no code that
 * does so. Where an entrance is chosen here, a plain fade takes its place if the user prefers
 * reduced motion.
 */
import { BlurView } from 'expo-blur';
import { type ReactNode, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { FadeIn, FadeInDown, ZoomIn } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/chrome/popover';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Card } from '@/ui/kit/card';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import { type MenuLabMenuProps, SAMPLE_EXERCISE } from './menuLabItems';
import { MenuLabList, MenuLabTrigger } from './menuLabList';

/**
 * Has neither spring nor movement, so it can stand in for the entrances below under reduced
 * motion.
 */
const CALM = FadeIn.duration(120);
const FLOATING = ZoomIn.springify().damping(18);
/**
 * With less mass and more damping than FLOATING it settles sooner and swings less.
 */
const FROM_CORNER = ZoomIn.springify().damping(20).mass(0.6);
const FROM_BELOW = FadeInDown.springify().damping(18);

interface FloatingMenuProps {
  testID: string;
  entering: typeof FLOATING;
  /**
   * The point from which the zoom grows. Left out, the style gets undefined and the zoom starts
   * from the centre.
   */
  origin?: string;
  children: ReactNode;
}

/** Stays open after a choice, to be looked at. */
function FloatingMenu({ testID, entering, origin, children }: FloatingMenuProps) {
  // The popover's own border, background, padding and shadow are cleared below, because each
  // variant brings its surface as children. Otherwise two panels would show, one inside the other.
  const still = useReducedMotionPref();
  return (
    <Popover>
      <PopoverTrigger asChild>
        <MenuLabTrigger testID={testID} />
      </PopoverTrigger>
      <PopoverContent align="end" className="w-72 border-0 bg-transparent p-0 shadow-none">
        <AnimatedView entering={still ? CALM : entering} style={{ transformOrigin: origin }}>
          {children}
        </AnimatedView>
      </PopoverContent>
    </Popover>
  );
}

export const MenuLabGlass = (menu: MenuLabMenuProps) => (
  <FloatingMenu testID="menu-lab-trigger-glass" entering={FLOATING}>
    <Panel className="rounded-2xl" surfaceClassName="bg-card/85">
      <MenuLabList {...menu} />
    </Panel>
  </FloatingMenu>
);

/**
 * Takes two nested views: the inner one clips the pressed background of the rows to the round
 * corners, and the outer one carries the shadow, which a view that clips its content would cut off
 * on iOS. The origin at the top right makes the panel grow out of the corner near the trigger.
 */
export const MenuLabMimic = (menu: MenuLabMenuProps) => (
  <FloatingMenu testID="menu-lab-trigger-mimic" entering={FROM_CORNER} origin="top right">
    <View className="rounded-2xl shadow-floating-pill">
      <View className="overflow-hidden rounded-2xl bg-card">
        <MenuLabList {...menu} />
      </View>
    </View>
  </FloatingMenu>
);

export function MenuLabSheet({ items, onSelect }: MenuLabMenuProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <MenuLabTrigger testID="menu-lab-trigger-sheet" onPress={() => setOpen(true)} />
      <Sheet
        open={open}
        onClose={() => setOpen(false)}
        title={SAMPLE_EXERCISE.name}
        subtitle={SAMPLE_EXERCISE.detail}
        initialSize="fit"
        bodyBleed
        showClose={false}
      >
        <MenuLabList
          compact
          items={items}
          onSelect={(key) => {
            // Closing and reporting happen in one press handler, so React can draw both changes
            // together.
            setOpen(false);
            onSelect(key);
          }}
        />
      </Sheet>
    </>
  );
}

/** The exercise rises over the dimmed page, and its menu hangs on it. */
export function MenuLabContext({ items, onSelect }: MenuLabMenuProps) {
  const [open, setOpen] = useState(false);
  const still = useReducedMotionPref();
  const scheme = useScheme();
  // Serves each way out: the back button on Android through `onRequestClose`, a press beside the
  // cards, and a choice.
  const close = () => setOpen(false);
  // The order of the siblings in the modal matters, as later ones lie on top. The blur comes
  // first, then a pressable over the whole area that cancels, then the cards. Were the pressable
  // last, it would take the presses meant for the rows.
  return (
    <>
      <MenuLabTrigger testID="menu-lab-trigger-context" onPress={() => setOpen(true)} />
      <Modal transparent visible={open} animationType="fade" onRequestClose={close}>
        <View className="flex-1 items-center justify-center px-6">
          <BlurView intensity={28} tint={scheme} style={StyleSheet.absoluteFill} />
          <Pressable
            role="button"
            aria-label={t('common:actions.cancel')}
            onPress={close}
            className="absolute inset-0 active:opacity-60"
          />
          <AnimatedView entering={still ? CALM : FROM_BELOW} className="w-full max-w-80 gap-2">
            <Card className="px-4 py-3">
              <Text className="font-sans-semibold">{SAMPLE_EXERCISE.name}</Text>
              <Text className="text-muted-foreground text-xs">{SAMPLE_EXERCISE.detail}</Text>
            </Card>
            <Card>
              <MenuLabList
                items={items}
                onSelect={(key) => {
                  close();
                  onSelect(key);
                }}
              />
            </Card>
          </AnimatedView>
        </View>
      </Modal>
    </>
  );
}
