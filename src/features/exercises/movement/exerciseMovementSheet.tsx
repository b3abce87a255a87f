/*
 * Gives one sheet two faces: the moving exercise with its steps on a sliding panel, or a plain
 * list of steps, with the picture above it if there is one. The `face` from `useExerciseMovement`
 * decides, and the sheet's look, media and content follow it. For the moving face,
 * `MovingExercise` makes one dock and hands it to the stage, the foot and the steps, so that they
 * move together.
 */
import type { ComponentProps } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { muscleLine } from '@/domain/exercises/movementCopy';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet, type SheetProps } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { ReadingSurface } from '@/ui/kit/text/textScale';
import { ExerciseHowToSteps } from './exerciseHowToSteps';
import { ExerciseMovementCard } from './exerciseMovementCard';
import { ExerciseMovementFoot } from './exerciseMovementFoot';
import { ExerciseMovementStage } from './exerciseMovementStage';
import { ExerciseMovementSteps } from './exerciseMovementSteps';
import { STAGE_SCHEME, stepsPanelHeight } from './measures';
import { type ExerciseMovement, useExerciseMovement } from './useExerciseMovement';
import { useMovementDock } from './useMovementDock';

/** A button at the foot of the sheet. It doesn't close the sheet. */
export type MovementAction = Pick<ComponentProps<typeof GlassPillButton>, 'label' | 'tone' | 'icon'> & {
  onPress: () => void;
};

export interface ExerciseMovementSheetProps {
  open: boolean;
  /** Keep the last one while the sheet closes. */
  guide: MovementGuide | null;
  onClose: () => void;
  action?: MovementAction | null;
}

/** Shows how an exercise is done. With nothing to show it stays closed. */
export function ExerciseMovementSheet({ open, guide, onClose, action }: ExerciseMovementSheetProps) {
  const movement = useExerciseMovement(guide, open);
  const { face } = movement;
  // The null check also tells TypeScript that `guide` is there where `MovingExercise` receives it.
  const moving = guide !== null && face === 'model';
  const muscles = guide && muscleLine(guide.primaryMuscles, guide.secondaryMuscles);
  // The moving face gets no subtitle and no media, because the stage fills the body and writes the
  // muscles itself.
  const look: Partial<SheetProps> = moving
    ? { scheme: STAGE_SCHEME, bodyBleed: true, chromeOverMedia: true }
    : {
        wrapTitle: true,
        subtitle: muscles ?? undefined,
        media: face === 'photo' && guide?.media && (
          <ExerciseMovementCard media={guide.media} name={guide.nameHe} />
        ),
      };
  return (
    <ReadingSurface>
      <Sheet
        {...look}
        // The picture that takes the figure's place doesn't change the sheet's height under the reader's eyes.
        initialSize={movement.hadModel ? 'large' : 'medium'}
        open={open && face !== 'none'}
        onClose={onClose}
        title={guide?.nameHe ?? ''}
        footer={action && <GlassPillButton {...action} variant="activity" testID="movement-drawer-action" />}
      >
        {moving ? (
          <MovingExercise guide={guide} movement={movement} />
        ) : (
          <SheetScrollView>
            <ExerciseHowToSteps lines={guide?.steps ?? []} />
          </SheetScrollView>
        )}
      </Sheet>
    </ReadingSurface>
  );
}

/**
 * A component of its own, so that the dock lives as long as the moving face and goes when the
 * picture takes over.
 */
function MovingExercise({ guide, movement }: { guide: MovementGuide; movement: ExerciseMovement }) {
  const { bottom } = useSafeAreaInsets();
  // One height for all three: the stage rises by half of it, the foot by the whole, and the panel
  // slides by it. Different values would pull them apart.
  const height = stepsPanelHeight(bottom);
  const { howToOpen, setHowTo } = movement;
  // The dock and the handle's accessibility action change the same `howToOpen`, so neither has a
  // state of its own to keep in step.
  const dock = useMovementDock({ open: howToOpen, setOpen: setHowTo, panelHeight: height });
  return (
    <>
      <ExerciseMovementStage guide={guide} movement={movement} raised={dock.raised} panelHeight={height} />
      <ExerciseMovementFoot dock={dock} movement={movement} panelHeight={height} bottomInset={bottom} />
      <ExerciseMovementSteps open={howToOpen} steps={guide.steps} dock={dock} height={height} />
    </>
  );
}
