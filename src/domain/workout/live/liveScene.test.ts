import { sampleProgramSession } from '@/contracts/training/sampleTraining';
import { sampleSlot, sampleWorkout } from '@/contracts/workoutSession/sampleWorkout';
import { liveSceneOf } from './liveScene';

test('a walk to cool down is filed under no muscle', () => {
  const session = sampleProgramSession();
  const [first] = session.exercises;
  if (!first?.prescribed) throw new Error('no exercise');
  const prescribed = {
    ...first.prescribed,
    primaryMuscles: [],
    substitutionGroup: 'conditioning_low_impact',
  };
  const planned = { ...session, exercises: [{ ...first, name: 'הליכה', prescribed }] };
  const workout = sampleWorkout({ exercises: [sampleSlot({ plannedName: 'הליכה', metadata: null })] });
  expect(liveSceneOf(workout, planned).rows[0]?.muscle).toBeNull();
});
