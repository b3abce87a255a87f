import * as Primitive from '@rn-primitives/popover';
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { takeSystemBack } from '@/platform/systemBack';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';

export { Root as Popover, Trigger as PopoverTrigger } from '@rn-primitives/popover';

/** The library places panels from left to right, and the app reads from right to left. */
const ALIGN = { start: 'end', center: 'center', end: 'start' } as const;

interface PopoverContentProps extends Primitive.ContentProps {
  /** Which edges of trigger and panel stand above each other, in reading order. */
  align?: keyof typeof ALIGN;
  portalHost?: string;
}

/** A panel that floats beside its trigger until something else is pressed. */
export function PopoverContent({
  align = 'center',
  sideOffset = 4,
  portalHost,
  className,
  style,
  ...rest
}: PopoverContentProps) {
  const { open, onOpenChange } = Primitive.useRootContext();
  const close = useEffectEvent(() => onOpenChange(false));
  // The library only knows the back of phones.
  useEffect(() => {
    if (open) return takeSystemBack(close);
  }, [open]);
  return (
    <Primitive.Portal hostName={portalHost}>
      <View {...LTR_ATTRIBUTE} className="absolute inset-0 z-50" style={LTR_LAYOUT_STYLE}>
        {/* In browsers it doesn't close by itself. */}
        <Primitive.Overlay className="absolute inset-0" tabIndex={-1} onPress={() => onOpenChange(false)} />
        <Primitive.Content
          {...RTL_ATTRIBUTE}
          {...rest}
          align={ALIGN[align]}
          sideOffset={sideOffset}
          className={cn('rounded-2xl border border-input bg-card p-2 shadow-floating-pill', className)}
          style={{ ...RTL_ROOT_STYLE, ...style }}
        />
      </View>
    </Primitive.Portal>
  );
}
