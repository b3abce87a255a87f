import type { ComponentPropsWithRef } from 'react';
import { TextInput } from 'react-native';
import { cn } from '../classList';
import { RTL_ATTRIBUTE, RTL_TEXT_STYLE } from '../direction';
import { fieldTextStyle, INPUT_CLASSNAME, LINES_CLASSNAME } from '../input';
import { APP_MAX_FONT_SCALE } from '../text/fontScale';

/** The text field of sheets, which rise above the keyboard while it is in use. */
export const SheetInput = ({ className, style, ...rest }: ComponentPropsWithRef<typeof TextInput>) => (
  <TextInput
    maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
    placeholderTextColorClassName="accent-muted-foreground"
    cursorColorClassName="accent-brand"
    selectionColorClassName="accent-brand/30"
    selectionHandleColorClassName="accent-brand"
    {...RTL_ATTRIBUTE}
    {...rest}
    className={cn(
      INPUT_CLASSNAME,
      'text-right web:outline-none',
      rest.multiline && LINES_CLASSNAME,
      className,
    )}
    style={[RTL_TEXT_STYLE, fieldTextStyle(rest.multiline), style]}
  />
);
