import { useState } from 'react';
import { DebugButton, EdgeDebugButton } from './debugButton';
import type { DebugDrawerProps } from './debugDrawer';
import { DebugToolbox } from './debugToolbox';

interface DebugStepSwitcherProps extends Omit<DebugDrawerProps, 'onClose'> {
  variant?: 'onboarding' | 'header';
}

/** The button that a screen places for the development tools, with the tools that it opens. */
export function DebugStepSwitcher({ variant = 'onboarding', ...drawer }: DebugStepSwitcherProps) {
  const [open, setOpen] = useState(false);
  const show = () => setOpen(true);
  return (
    <>
      {variant === 'header' ? (
        <DebugButton glyphSize={19} onPress={show} />
      ) : (
        <EdgeDebugButton onPress={show} />
      )}
      <DebugToolbox {...drawer} open={open} onClose={() => setOpen(false)} />
    </>
  );
}
