import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Spinner } from '@/ui/kit/spinner';

/** A quick answer comes before the spinner. */
const COMES = FadeIn.delay(250).duration(150);
const COLORS = { ink: 'text-primary-foreground', brand: 'text-brand-foreground', default: 'text-foreground' };

interface FlowActionProps extends ComponentProps<typeof GlassPillButton> {
  tone?: keyof typeof COLORS;
}

/** A button that sends something: a spinner beside its label tells a wait from a button that is disabled. */
export const FlowAction = ({ tone = 'default', busy, ...rest }: FlowActionProps) => (
  <View>
    <GlassPillButton variant="activity" tone={tone} busy={busy} {...rest} />
    {busy && (
      <AnimatedView
        entering={COMES}
        className="pointer-events-none absolute inset-y-0 end-5 items-center justify-center"
      >
        <Spinner className={COLORS[tone]} />
      </AnimatedView>
    )}
  </View>
);
