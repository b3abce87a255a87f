/*
 * Chooses and draws the buttons at the foot of the stage. stageFoot maps the phase to labels and
 * presses and returns them in the shape of StageFoot's props, so the component needs no knowledge
 * of phases. Neither changes the workout itself: they only pass on the functions they were given.
 */
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/button';
import { useFocusBottomPad } from '../screen/insets';

export interface StagePress {
  label: string;
  onPress: () => void;
}

interface StageFootProps {
  /** The one obvious next press. */
  primary: StagePress;
  /**
   * Without it the place under the large button stays empty.
   */
  secondary?: StagePress;
}

export function StageFoot({ primary, secondary }: StageFootProps) {
  const paddingBottom = useFocusBottomPad();
  return (
    <View className="gap-1 px-5" style={{ paddingBottom }}>
      <Button
        testID="focus-primary"
        className="min-h-16 w-full"
        textClassName="text-xl"
        onPress={primary.onPress}
      >
        {primary.label}
      </Button>
      {/* It keeps its room: the large button never moves under a thumb. */}
      <View className="min-h-13 justify-center">
        {secondary && (
          <Button testID="focus-secondary" variant="muted" onPress={secondary.onPress}>
            {secondary.label}
          </Button>
        )}
      </View>
    </View>
  );
}

interface FootInput {
  phase: 'set' | 'correction' | 'rest' | 'handoff';
  /** Another exercise waits. */
  hasNext: boolean;
  /**
   * All of them are required in every phase, though a phase uses two at most.
   */
  presses: Record<'log' | 'skip' | 'leave' | 'startSet' | 'goOn' | 'finish' | 'addSet', () => void>;
}

export function stageFoot({ phase, hasNext, presses }: FootInput): StageFootProps {
  // There is no default on purpose of the types: with strict checks, a phase added to the union
  // without a case here fails to compile.
  switch (phase) {
    case 'set':
      return {
        primary: { label: t('training:session.focus.logSet'), onPress: presses.log },
        secondary: { label: SESSION_COPY.restSkip, onPress: presses.skip },
      };
    // The same press as for a new set under another label. The log of stageActions tells the two
    // apart by spot.banked, and leaves the correction instead of moving on.
    case 'correction':
      return {
        primary: { label: t('training:session.updateSet'), onPress: presses.log },
        secondary: { label: t('common:actions.cancel'), onPress: presses.leave },
      };
    case 'rest':
      return { primary: { label: SESSION_COPY.restStartSet, onPress: presses.startSet } };
    // The only phase that looks at hasNext: it goes on while another exercise waits and finishes
    // otherwise. One more set is on offer either way.
    case 'handoff':
      return {
        primary: hasNext
          ? { label: t('training:session.focus.nextExerciseCta'), onPress: presses.goOn }
          : { label: SESSION_COPY.finishCta, onPress: presses.finish },
        secondary: { label: SESSION_COPY.addSet, onPress: presses.addSet },
      };
  }
}
