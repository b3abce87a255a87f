import type { ComponentPropsWithRef } from 'react';
import { TextInput } from 'react-native';
import { cn } from './classList';
import { APP_MAX_FONT_SCALE } from './fontScale';
import { INPUT_CLASSNAME, textInputSizeStyle } from './input';

/** The text field of sheets, which rise above the keyboard while it is in use. */
export const SheetInput = ({ className, style, ...rest }: ComponentPropsWithRef<typeof TextInput>) => (
  <TextInput
    maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
    placeholderTextColorClassName="accent-muted-foreground"
    cursorColorClassName="accent-brand"
    selectionColorClassName="accent-brand/30"
    selectionHandleColorClassName="accent-brand"
    {...rest}
    className={cn(INPUT_CLASSNAME, 'web:outline-none', className)}
    style={[textInputSizeStyle(), style]}
  />
);
