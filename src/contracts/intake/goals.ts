/*
 * Turns a trainee's goals, with what is known of body and training history, into one combination
 * of direction, protein floor, deficit ceiling and training emphasis. resolveGoalSet does this for
 * a given trainee: baseCombination picks the combination and the energy cap is then laid over it.
 * combinationForEngineGoal goes through the same baseCombination with a set of one goal and no
 * known facts. The helpers that change a set return a new one.
 */
import type { TraineeTrainingBackground, TraineeTrainingLevel } from './limits';

/** In the order in which goals are listed. */
export const TRAINEE_GOALS = ['fat_loss', 'strength', 'fitness', 'energy'] as const;
export type TraineeGoal = (typeof TRAINEE_GOALS)[number];
export type TraineeGoalSet = Record<TraineeGoal, boolean>;

/** The one goal that programmes and nutrition targets are computed for. */
export const ENGINE_GOALS = ['fat_loss', 'maintain', 'gain'] as const;
export type EngineGoal = (typeof ENGINE_GOALS)[number];

/** Each fact is null while it is unknown. */
export type GoalContext = {
  trainingLevel: TraineeTrainingLevel | null;
  trainingBackground: TraineeTrainingBackground | null;
  bmi: number | null;
};

/** What a trainee's goals amount to together. */
export type GoalCombination = {
  kind:
    | 'fat_loss'
    | 'strength'
    | 'general'
    | 'none_selected'
    | 'recomposition_supported'
    | 'recomposition_limited';
  direction: 'deficit' | 'maintain' | 'surplus';
  engineGoal: EngineGoal;
  proteinFloorGPerKg: number;
  /** The largest energy deficit, as a fraction. */
  deficitCeiling: number | null;
  trainingEmphasis: 'strength_led' | 'balanced' | 'conditioning_led';
  tensions: 'energy_caps_the_cut'[];
};

/**
 * toggleGoal and applyEngineGoalToSet spread their input into a new object, so this shared
 * constant stays unchanged when passed to them.
 */
export const EMPTY_GOAL_SET: TraineeGoalSet = {
  fat_loss: false,
  strength: false,
  fitness: false,
  energy: false,
};

/**
 * Serves both as the ceiling of a supported recomposition and as the cap that the energy goal puts
 * on a plain cut.
 */
export const GENTLE_CUT_CEILING = 0.18;

/** From this body-mass index up, fat can go while muscle grows, whatever the training history. */
export const RECOMPOSITION_BMI = 27;

export const goalSetFromGoals = (goals: readonly TraineeGoal[]): TraineeGoalSet => ({
  fat_loss: goals.includes('fat_loss'),
  strength: goals.includes('strength'),
  fitness: goals.includes('fitness'),
  energy: goals.includes('energy'),
});

/**
 * Filters TRAINEE_GOALS rather than the keys of the set, so the order does not depend on how the
 * set was built.
 */
export const goalSetMembers = (goals: TraineeGoalSet) => TRAINEE_GOALS.filter((goal) => goals[goal]);

export const goalSetIsEmpty = (goals: TraineeGoalSet) => goalSetMembers(goals).length === 0;

export const toggleGoal = (goals: TraineeGoalSet, goal: TraineeGoal): TraineeGoalSet => ({
  ...goals,
  [goal]: !goals[goal],
});

/**
 * Fitness and energy are kept, since no engine goal speaks of them. "maintain" matches neither
 * comparison and so clears both fat loss and strength.
 */
export const applyEngineGoalToSet = (goals: TraineeGoalSet, engineGoal: EngineGoal): TraineeGoalSet => ({
  ...goals,
  fat_loss: engineGoal === 'fat_loss',
  strength: engineGoal === 'gain',
});

export function bmiFrom(weightKg: number | null, heightCm: number | null): number | null {
  if (weightKg === null || heightCm === null || heightCm <= 0) return null;
  // NaN passes the "<= 0" test above, because every comparison with NaN is false, so it has to be
  // caught here.
  if (!Number.isFinite(weightKg) || !Number.isFinite(heightCm)) return null;
  return weightKg / (heightCm / 100) ** 2;
}

/**
 * One ground is enough. An unknown index falls through to the training history instead of deciding
 * the matter.
 */
export function recompositionIsSupported({ bmi, trainingLevel, trainingBackground }: GoalContext): boolean {
  if (bmi !== null && bmi >= RECOMPOSITION_BMI) return true;
  // An unknown level counts in favour, like a beginner's, while an unknown background does not.
  return trainingLevel === 'beginner' || trainingLevel === null || trainingBackground === 'returning';
}

export function resolveGoalSet(goals: TraineeGoalSet, context: GoalContext): GoalCombination {
  const combination = baseCombination(goals, context);
  // A ceiling that is already set is left alone, so a supported recomposition keeps its 0.18
  // without being marked with a tension.
  const energyNeedsACap =
    goals.energy && combination.direction === 'deficit' && combination.deficitCeiling === null;
  return energyNeedsACap
    ? { ...combination, deficitCeiling: GENTLE_CUT_CEILING, tensions: ['energy_caps_the_cut'] }
    : combination;
}

/** The combination that stands for an engine goal when nothing else is known of the trainee. */
export function combinationForEngineGoal(engineGoal: EngineGoal): GoalCombination {
  // "maintain" is given the fitness goal because an empty set would resolve to "none_selected"
  // instead of "general".
  const goal: TraineeGoal =
    engineGoal === 'fat_loss' ? 'fat_loss' : engineGoal === 'gain' ? 'strength' : 'fitness';
  // With a single goal the recomposition branch is never reached, so these unknown facts do not
  // affect the result.
  return baseCombination(goalSetFromGoals([goal]), {
    trainingLevel: null,
    trainingBackground: null,
    bmi: null,
  });
}

/**
 * The pair of fat loss and strength has to be tested first, or one of the single-goal branches
 * would take it.
 */
function baseCombination(goals: TraineeGoalSet, context: GoalContext): GoalCombination {
  if (goals.fat_loss && goals.strength) {
    // This decides between a capped deficit and holding weight; the protein floor of 2.4 and the
    // strength-led emphasis are the same either way.
    const supported = recompositionIsSupported(context);
    return {
      kind: supported ? 'recomposition_supported' : 'recomposition_limited',
      direction: supported ? 'deficit' : 'maintain',
      engineGoal: supported ? 'fat_loss' : 'maintain',
      proteinFloorGPerKg: 2.4,
      deficitCeiling: supported ? GENTLE_CUT_CEILING : null,
      trainingEmphasis: 'strength_led',
      tensions: [],
    };
  }
  // The ceiling stays null here, which is what lets resolveGoalSet add the cap when energy is also
  // a goal.
  if (goals.fat_loss) {
    return {
      kind: 'fat_loss',
      direction: 'deficit',
      engineGoal: 'fat_loss',
      proteinFloorGPerKg: 2.2,
      deficitCeiling: null,
      trainingEmphasis: goals.fitness ? 'conditioning_led' : 'balanced',
      tensions: [],
    };
  }
  if (goals.strength) {
    return {
      kind: 'strength',
      direction: 'surplus',
      engineGoal: 'gain',
      proteinFloorGPerKg: 2.0,
      deficitCeiling: null,
      trainingEmphasis: 'strength_led',
      tensions: [],
    };
  }
  // Fitness and energy only change the kind here: a set without any goal gets the same numbers
  // under "none_selected".
  return {
    kind: goals.fitness || goals.energy ? 'general' : 'none_selected',
    direction: 'maintain',
    engineGoal: 'maintain',
    proteinFloorGPerKg: 1.8,
    deficitCeiling: null,
    trainingEmphasis: 'conditioning_led',
    tensions: [],
  };
}
