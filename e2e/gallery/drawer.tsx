/*
 * Lists one button for each key of FACES and lays the chosen variant of a pull-down screen over
 * the list. Pressing a button stores its key in `open`; the overlay then spreads that key's props
 * into PullDownToDismiss, and a dismissal clears the key, which uncovers the list again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FlowFooter, flowFooterClearance } from '@/ui/chrome/flowFooter';
import { DrawerGrabber, PullDownToDismiss } from '@/ui/chrome/pullDownToDismiss';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Input } from '@/ui/kit/input';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';

const BAR = { left: 24, top: 640, width: 342, height: 56 };
/**
 * The keys serve as button labels and the values as extra props, so a new variant needs just an
 * entry here. `bar` shares BAR with the drawn brand bar, so the target and the visible shape can't
 * drift apart.
 */
const FACES = { drawer: {}, header: { dragStartMaxY: 120 }, bar: { shrinkTo: BAR } };
type Face = keyof typeof FACES;

/** Screens that are pulled down to leave: from anywhere, by their header only, and into the bar they came from. */
export default function DrawerPage() {
  const [open, setOpen] = useState<Face | null>(null);
  // Follows the font scale and goes to ScreenLayout as its bottom inset, leaving room for the
  // footer laid over it.
  const clearance = flowFooterClearance(0, useFontScale(), true);
  return (
    <View className="flex-1 bg-background">
      <View className="gap-3 p-5">
        {(Object.keys(FACES) as Face[]).map((face) => (
          <Button key={face} variant="secondary" onPress={() => setOpen(face)}>
            {face}
          </Button>
        ))}
      </View>
      <View className="absolute rounded-full bg-brand" style={BAR} />
      {open && (
        <View key={open} className="absolute inset-0">
          <PullDownToDismiss enabled {...FACES[open]} onDismiss={() => setTimeout(setOpen, 600, null)}>
            <ScreenLayout headerless ambient="workouts" bottomInset={clearance}>
              <View className="gap-4 px-5 pt-10">
                <Text variant="heading">האימון של היום</Text>
                <Input placeholder="הערה לאימון" />
              </View>
            </ScreenLayout>
            <FlowFooter showScrim>
              <Button>שמירת האימון</Button>
            </FlowFooter>
            <DrawerGrabber />
          </PullDownToDismiss>
        </View>
      )}
    </View>
  );
}
