import type { ReactNode } from 'react';
import { cn } from './classList';
import { Pressable } from './press/pressable';
import { Sealed } from './sealed';
import { Switch } from './switch';
import { useToggle } from './useToggle';

interface SwitchRowProps {
  checked: boolean;
  onCheckedChange: (checked: boolean) => void;
  disabled?: boolean;
  className?: string;
  testID?: string;
  /** Its words, which are what it is called, and a `SwitchSign`. */
  children: ReactNode;
}

/** A row that is a switch as a whole: a thumb finds it anywhere, and it is read out once. Its owner holds the state. */
export function SwitchRow({ checked, onCheckedChange, className, ...rest }: SwitchRowProps) {
  const { toggle } = useToggle({ value: checked, onChange: onCheckedChange });
  return (
    <Pressable
      {...rest}
      analyticsKind="switch"
      analyticsExtra={{ on: !checked }}
      role="switch"
      aria-checked={checked}
      onPress={toggle}
      className={cn('select-none focus-visible:-outline-offset-2 active:bg-muted/60', className)}
    />
  );
}

/** How the row stands, for those who see it. */
export const SwitchSign = (look: Pick<SwitchRowProps, 'checked' | 'disabled'>) => (
  <Sealed when className="pointer-events-none">
    <Switch {...look} />
  </Sealed>
);
