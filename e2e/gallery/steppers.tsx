/*
 * Shows a stepper with decimal, whole and large numbers, a range of zero, a choice of step sizes
 * and the compact size. The stepper keeps no number here: a wrapper holds it in state, passes it
 * down and stores what comes back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { Stepper, type StepperProps } from '@/ui/kit/stepper';
import { GalleryPage, Specimen } from '../galleryPage';

const names = { decrementAccessibilityLabel: 'פחות', incrementAccessibilityLabel: 'יותר' };
/**
 * Keeps the decimal on whole numbers, 83 giving 83.0, and hides float remainders from adding 0.1.
 */
const oneDecimal = (value: number) => value.toFixed(1);

/**
 * Reads from on the first render alone, as the initial state. The accessibility labels precede
 * rest, so a specimen may replace them.
 */
function Counted({ from, ...rest }: Omit<StepperProps, 'value' | 'onValueChange'> & { from: number }) {
  const [value, setValue] = useState(from);
  return <Stepper {...names} {...rest} value={value} onValueChange={setValue} />;
}

/**
 * The step lives here and the weight in Counted, so choosing 5 instead of 2.5 leaves the 60
 * untouched.
 */
function Plates() {
  const [step, setStep] = useState(2.5);
  return (
    <Counted
      from={60}
      max={300}
      step={step}
      stepLabel={String}
      stepOptions={[1.25, 2.5, 5]}
      onStepOptionSelect={setStep}
      stepOptionsTitle="גודל הצעד"
      label="ק״ג"
      testID="plates"
    />
  );
}

export default function SteppersPage() {
  return (
    <GalleryPage>
      <Specimen name="Stepper">
        <Card className="p-5">
          <Counted from={82.4} step={0.1} max={300} format={oneDecimal} label="משקל בק״ג" testID="weight" />
        </Card>
        <Counted from={8} max={10} shape="round" />
        <Counted from={10000} max={100000} step={500} label="צעדים ביום" />
        <Counted from={100000} max={1000000} step={500} incrementTone="outline" />
        <Counted from={0} max={0} />
      </Specimen>
      <Specimen name="Stepper with step sizes">
        <Plates />
      </Specimen>
      <Specimen name="Stepper compact" className="flex-row justify-between">
        <Counted size="compact" from={3} label="סטים" />
        <Counted size="compact" from={12} shape="round" label="חזרות" />
        <View />
      </Specimen>
    </GalleryPage>
  );
}
