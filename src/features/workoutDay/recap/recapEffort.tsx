/*
 * Shows the saved rating and lets it be edited in place, with one button that switches between
 * edit and save. While editing, the slider changes a local draft, and `onSave` hears of it only
 * when the button is pressed again. Outside editing the saved value is what shows.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useState } from 'react';
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { SESSION_RECAP_COPY } from '@/domain/workout/recap/recapCopy';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Text } from '@/ui/kit/text/text';
import { useFilledCtaGreen } from '@/ui/kit/theme/useColors';
import { EffortRating } from '../effortRating';

interface RecapEffortProps {
  /** null while the trainee hasn't rated the workout. */
  saved: number | null;
  /**
   * Called only with a rating that differs from `saved`.
   */
  onSave: (rating: number) => void;
}

/** How hard the workout was, which can still be changed. */
export function RecapEffort({ saved, onSave }: RecapEffortProps) {
  const [isEditing, setEditing] = useState(false);
  // The draft, which counts only while editing; `edit` overwrites whatever an earlier round left
  // here.
  const [choice, setChoice] = useState<number | null>(null);
  const green = useFilledCtaGreen();

  function edit() {
    setChoice(saved);
    setEditing(true);
  }
  function save() {
    setEditing(false);
    // Saving with no choice made, or with the same one, just closes the slider: 3 changed to 4 and
    // back to 3 sends nothing.
    if (choice !== null && choice !== saved) onSave(choice);
  }
  // The button's key changes with the mode, so React mounts a new button instead of updating the
  // old one.
  return (
    <Card className="gap-4 p-4">
      <View className="flex-row items-center justify-between gap-3">
        <Text role="heading" aria-level={2} className="min-w-0 flex-1 font-sans-bold">
          {saved === null ? SESSION_COPY.effortQuestion : SESSION_RECAP_COPY.effortTitle}
        </Text>
        <GlassIconButton
          key={isEditing ? 'save' : 'edit'}
          size={34}
          fallbackIcon={<Icon as={isEditing ? CheckIcon : PencilSimpleIcon} size={15} weight="bold" />}
          glassTint={isEditing ? green : undefined}
          accessibilityLabel={isEditing ? SESSION_RECAP_COPY.effortSave : SESSION_RECAP_COPY.effortEdit}
          onPress={isEditing ? save : edit}
        />
      </View>
      <EffortRating
        value={isEditing ? choice : saved}
        onChange={setChoice}
        unsetLabel={SESSION_RECAP_COPY.effortUnrated}
        open={isEditing}
      />
    </Card>
  );
}
