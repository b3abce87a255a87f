/*
 * Draws the coach with up to seven reason bubbles around him and opens an explanation card for the
 * one tapped. Each pill reports its centre, which is kept in a ref; a tap turns that centre into a
 * starting point for the card. Closing takes two steps: `closing` is set first, and the opening is
 * dropped once the card reports that it has closed.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { UmoInDisc } from '@/ui/kit/image/umoFigure';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { WhyBubblePill } from './whyBubblePill';
import type { WhyBubble } from './whyBubbles';
import { type Point, WhyDetailCard } from './whyDetailCard';
import { WHY_SLOTS, whyMapHeight } from './whySlots';

const UMO_TOP = 46;
/** Under his face. */
const CARD_TOP = UMO_TOP + 146;

interface Opened {
  bubble: WhyBubble;
  /** Where the bubble stands, from the card's place. */
  from: Point;
  closing: boolean;
  /** Each opening has a card of its own. */
  time: number;
}

/** The coach among his reasons. A tap on one lets him explain it. */
export function WhyMap({ bubbles }: { bubbles: readonly WhyBubble[] }) {
  const [opened, setOpened] = useState<Opened | null>(null);
  const [width, setWidth] = useState(0);
  // Kept in a ref because a newly reported centre needs no render; it is read only at a tap.
  const centres = useRef(new Map<string, Point>());
  const shown = opened && !opened.closing ? opened.bubble : null;

  const open = (bubble: WhyBubble) => {
    const centre = centres.current.get(bubble.label);
    // Measured from the middle of the map's width and the card's top edge. With a width of 360, a
    // centre at (60, 170) gives x = 60 - 180 = -120 and y = 170 - 192 = -22.
    const from = centre ? { x: centre.x - width / 2, y: centre.y - CARD_TOP } : { x: 0, y: 0 };
    // The number grows while an opening is still held, so the late `onClosed` of card 1 cannot
    // remove card 2.
    setOpened((last) => ({ bubble, from, closing: false, time: (last?.time ?? 0) + 1 }));
  };
  const close = () => setOpened((now) => now && { ...now, closing: true });

  return (
    <View
      testID="program-why-map"
      style={{ height: whyMapHeight(bubbles.length) }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <View className="absolute inset-x-0" style={{ top: UMO_TOP }}>
        <UmoInDisc pose="portrait" size="drawer" />
      </View>
      {bubbles.map((bubble, index) => {
        // An eighth bubble finds no slot and is not drawn.
        const slot = WHY_SLOTS[index];
        return (
          slot && (
            <WhyBubblePill
              key={bubble.label}
              bubble={bubble}
              slot={slot}
              index={index}
              state={shown === null ? 'idle' : shown.label === bubble.label ? 'open' : 'receded'}
              onPlaced={(centre) => centres.current.set(bubble.label, centre)}
              onPress={() => open(bubble)}
            />
          )
        );
      })}
      {shown && (
        <Pressable
          role="button"
          aria-label={t('training:programWhy.detailClose')}
          className="absolute inset-0"
          onPress={close}
        />
      )}
      {opened && (
        <View className="absolute inset-x-4" style={[PASS_TOUCHES, { top: CARD_TOP }]}>
          <WhyDetailCard
            key={opened.time}
            {...opened}
            onClose={close}
            onClosed={() => setOpened((now) => (now?.time === opened.time ? null : now))}
          />
        </View>
      )}
    </View>
  );
}
