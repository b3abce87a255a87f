/*
 * Steps a single value through a fixed list and feeds it to four AnimatedNumbers at once, so the
 * same change can be watched in plain, clock, signed and grouped form.
 */
import { useState } from 'react';
import { mmss } from '@/session/format';
import { Button } from '@/ui/kit/press/button';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { GalleryPage, Specimen } from '../galleryPage';

const NEXT = 'הבא';

/**
 * Neighbours differ in digit count and direction: 59 to 1250 grows from two digits to four, 1250
 * to 7 drops to one.
 */
const VALUES = [90, 59, 1250, 7, 100];

/**
 * The sign depends on the threshold of 100, not on the value's own sign: 90 gives `-9.0`, 100
 * gives `+10.0`.
 */
const signed = (value: number) => `${value < 100 ? '-' : '+'}${(value / 10).toFixed(1)}`;
const grouped = (value: number) => value.toLocaleString('en-US');

export default function NumbersPage() {
  const [step, setStep] = useState(0);
  // `step` only grows and the modulo wraps it, so step 5 shows 90 again.
  const value = VALUES[step % VALUES.length] ?? 0;
  return (
    <GalleryPage>
      <Specimen name="AnimatedNumber" className="items-start gap-2">
        <AnimatedNumber value={value} className="font-sans-bold text-6xl" testID="number" />
        <AnimatedNumber
          value={value}
          format={mmss}
          className="font-sans-semibold text-focus-clock text-brand"
        />
        <AnimatedNumber
          value={value}
          format={signed}
          className="font-numeric text-muted-foreground text-lg"
        />
        <AnimatedNumber
          value={value}
          format={grouped}
          prefix="~"
          suffix=" kcal"
          className="font-sans-bold text-3xl"
        />
        <Button testID="next" variant="secondary" onPress={() => setStep(step + 1)}>
          {NEXT}
        </Button>
      </Specimen>
    </GalleryPage>
  );
}
