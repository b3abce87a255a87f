/*
 * Offers a choice as a button inside a form row and reports the chosen id. The row gets no
 * `onPress`, so it has no caret and the button alone opens the menu.
 */
import { Button } from '@/ui/kit/press/button';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';
import { chooseFromMenu, type MenuEntry } from '../choiceMenu';
import { FormRow } from './formRow';

interface ReminderChoiceFieldProps {
  title: string;
  menu: readonly MenuEntry[];
  /** What is chosen now, in words. */
  label: string;
  onSelect: (id: string) => void;
  testID: string;
}

/** A row whose button opens a menu. */
export function ReminderChoiceField({ title, menu, label, onSelect, testID }: ReminderChoiceFieldProps) {
  const { accessibilityLayout: isStacked } = useTextLayout();
  return (
    <FormRow label={title} testID={testID}>
      <Button
        size="compact"
        variant="secondary"
        accessibilityLabel={`${title}, ${label}`}
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        className={isStacked ? 'w-full' : 'shrink'}
        onPress={async () => {
          // Without an id nothing is reported and the choice stays as it was, so no menu entry may
          // have an empty id.
          const id = await chooseFromMenu(title, menu);
          if (id) onSelect(id);
        }}
      >
        {label}
      </Button>
    </FormRow>
  );
}
