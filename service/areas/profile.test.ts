/*
 * Follows a pregnant trainee's daily calories across the end of the pregnancy cap, as bootstrap
 * and the nutrition area report them.
 */
import { signedInWith } from '../clientForTests';

test('nobody is to lose weight during a pregnancy; once the cap is ended, the targets follow', async () => {
  const { api } = signedInWith('joined', 'pregnant');
  const kcal = async () => (await api.bootstrap()).nutritionTargets?.kcal ?? 0;
  const during = await kcal();
  expect((await api.profile.pregnancyCap({})).cap).not.toBeNull();
  expect(await api.profile.endPregnancyCap({})).toEqual({ ended: true });
  // The first call has already cleared the cap, so this one finds nothing to end.
  expect(await api.profile.endPregnancyCap({})).toEqual({ ended: false });
  expect(await api.profile.pregnancyCap({})).toEqual({ cap: null });
  expect(await kcal()).toBeLessThan(during);
  expect((await api.nutrition.daily({})).targets?.kcal).toBe(await kcal());
});
