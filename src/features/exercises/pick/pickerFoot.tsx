/*
 * Lays out the foot of a picker: the search and the button that confirms. With the keyboard closed
 * the full footer stands below the search; with it open, a round button beside the search takes
 * over the same action.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { useKeyboardOpen } from '@/ui/chrome/useKeyboardOpen';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { ExercisePickFooter, type ExercisePickFooterProps } from './exercisePickFooter';

type PickerFootProps = ExercisePickFooterProps & { search: ReactElement };

/** The search lies where the thumb is. Above the keyboard it has one line, which leaves the room to the exercises. */
export function PickerFoot({ search, ...confirm }: PickerFootProps) {
  // The two forms exclude each other. The round button is left out while confirming is disabled,
  // but stays, unpressable, while busy. Its label is only heard, as there is no room to show it.
  const typing = useKeyboardOpen();
  return (
    <View className="gap-3">
      <View className="flex-row gap-2">
        <View className="min-w-0 flex-1">{search}</View>
        {typing && !confirm.disabled && (
          <Pressable
            role="button"
            aria-label={confirm.label}
            disabled={confirm.busy}
            onPress={confirm.onPress}
            className="size-12 items-center justify-center rounded-full bg-brand active:opacity-70"
          >
            <Icon as={CheckIcon} preset="tab" weight="bold" className="text-brand-foreground" />
          </Pressable>
        )}
      </View>
      {!typing && <ExercisePickFooter {...confirm} />}
    </View>
  );
}
