/*
 * Turns what stands on the stage into the rows of its menu, either for an exercise or for a
 * warm-up. Both ways go through focusMenuRows, so the two menus differ only in the flags given
 * here.
 */
import { hasMovementDoor } from '@/domain/exercises/movementGuide';
import { isBanked } from '@/domain/workout/focus/station';
import type { SessionWarmup } from '@/domain/workout/view/sessionPrep';
import { type FocusMenu, focusMenuRows } from '../screen/menuRows';
import type { StagePlace } from './model/stageActions';

/**
 * Skipping needs at least one row that isn't banked, deleting needs the spot itself to be banked.
 * On the third of three rows with two banked, canSkip is true and canDeleteSet is false.
 */
export const exerciseMenu = ({ station, member, spot, row }: StagePlace): FocusMenu =>
  focusMenuRows({
    name: member.name,
    hasMovement: hasMovementDoor(member.guide),
    skipped: member.skipped,
    canSkip: member.rows.some((one) => !isBanked(one)),
    canAddSet: true,
    canDeleteSet: spot.banked,
    paired: station.kind === 'superset',
    cardio: row?.cardio,
    canSwap: member.canSwap,
  });

/** While the workout's warm-up has the stage to itself, the menu is about that, not about the exercise behind it. */
export const warmupMenu = ({ name, guide }: SessionWarmup): FocusMenu =>
  focusMenuRows({
    name,
    hasMovement: hasMovementDoor(guide),
    skipped: false,
    canSkip: true,
    canAddSet: false,
    canDeleteSet: false,
    paired: false,
    cardio: true,
  });
