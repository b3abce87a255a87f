import type { Icon as Glyph } from 'phosphor-react-native';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SettingsIconTile } from '@/ui/chrome/profileNavRow';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { SwitchRow, SwitchSign } from '@/ui/kit/switchRow';
import { Text } from '@/ui/kit/text/text';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';

interface RowContentProps {
  label: string;
  note?: string;
  /** Takes the note's place. */
  failure?: string;
  icon?: Glyph;
  /** What stands at the row's end. */
  children: ReactNode;
}

/** A labelled row of the settings. Very large text has its parts stand one above the other. */
export function RowContent({ label, note, failure, icon, children }: RowContentProps) {
  const { accessibilityLayout: isStacked, layoutKey } = useTextLayout();
  return (
    <View
      key={layoutKey}
      className={cn('gap-3 px-4 py-3.5', isStacked ? 'items-start' : 'flex-row items-center')}
    >
      {icon && (
        <View className="self-start">
          <SettingsIconTile as={icon} />
        </View>
      )}
      <View className={isStacked ? 'w-full' : 'min-w-0 flex-1'}>
        <Text className="text-base leading-5">{label}</Text>
        {failure ? (
          <Text aria-live="polite" className="text-destructive text-row-subtitle">
            {failure}
          </Text>
        ) : (
          note && <Text className="text-muted-foreground text-row-subtitle">{note}</Text>
        )}
      </View>
      {children}
    </View>
  );
}

/** Leads on from a row, always on the same side. */
export function RowCaret() {
  const { accessibilityLayout: isStacked } = useTextLayout();
  return (
    <Icon
      as={CaretLeftIcon}
      preset="field"
      className={cn('text-muted-foreground', isStacked && 'self-end')}
    />
  );
}

interface SettingsSwitchRowProps extends Omit<RowContentProps, 'children'> {
  checked: boolean;
  disabled?: boolean;
  onCheckedChange: (checked: boolean) => void;
  /** Also the name under which its changes are counted. */
  testID: string;
}

/** Something to switch on and off. It shows what its owner says. */
export const SettingsSwitchRow = ({ label, note, failure, icon, ...control }: SettingsSwitchRowProps) => (
  <SwitchRow {...control}>
    <RowContent label={label} note={note} failure={failure} icon={icon}>
      <SwitchSign checked={control.checked} disabled={control.disabled} />
    </RowContent>
  </SwitchRow>
);
