/*
 * Checks what a weigh-in sets off across the areas, through the same calls that the app makes.
 * Each test signs in a trainee with a prepared past, sends readings and then asks the journey, the
 * summary or the answers what has become of them. The last one also looks into the trainee's
 * record, for the order in which readings are kept.
 */
import { signedInWith } from '../../clientForTests';

test('a weigh-in that is sent twice counts once, and everything that goes by the weight follows', async () => {
  const { api } = signedInWith('trained', 'weighInDue');
  const before = await api.bootstrap();
  expect(before.checkins?.weighIn.due).toBe(true);
  const weighIn = { valueKg: 68.9, commandKey: 'weight:today:68.9' };
  const { id } = await api.progress.logWeight(weighIn);
  // The same commandKey again must bring back the first reading's id, not a second reading.
  expect(await api.progress.logWeight(weighIn)).toMatchObject({ id, currentWeightKg: 68.9 });

  const [after, journey, { weight }] = await Promise.all([
    api.bootstrap(),
    api.journey.get(),
    api.progress.summary({ rangeDays: 30 }),
  ]);
  expect(after.checkins?.weighIn).toEqual({ due: false, daysSince: 0 });
  // Less weight asks for less protein, which shows that the targets go by the new reading and not
  // by the interview's.
  expect(after.nutritionTargets?.proteinG).toBeLessThan(before.nutritionTargets?.proteinG ?? 0);
  expect(weight.filter(({ value }) => value === 68.9)).toHaveLength(1);
  expect(journey.weight).toMatchObject({ currentKg: 68.9, points: { length: weight.length } });

  // Asks the journey anew each time, as what is unseen changes between the calls.
  const unseen = async () => (await api.journey.get()).awards.flatMap((one) => (one.unseen ? one.key : []));
  expect(await unseen()).toEqual(['weight-5kg']);
  await api.journey.acknowledgeAward({ awardKey: 'weight-5kg' });
  await api.progress.logWeight({ valueKg: 68.5, commandKey: 'weight:today:68.5' });
  // The second weigh-in is past 5 kg as well, but a medal that was acknowledged must not come up
  // again.
  expect(await unseen()).toEqual([]);
});

test('a medal stays when the trainee is after another weight, and what is still to come follows', async () => {
  const { api } = signedInWith('trained');
  const awards = async () => {
    const { awards: all } = await api.journey.get();
    // One value for each weight medal: how far it is while on the way, else the day it was earned.
    return all
      .filter(({ unit }) => unit === 'kg')
      .map(({ earnedAt, progress }) => progress?.current ?? earnedAt);
  };
  await api.progress.logWeight({ valueKg: 66, commandKey: 'weight:today:66' });
  const [earnedAt, onTheWay] = await awards();
  expect(onTheWay).toBeGreaterThan(0);
  await api.kyc.answers.save({ step: 'b04', answers: { targetWeightKg: 90, pace: null } });
  // With the target now above the first weight, the kilos lost lead away from it: what is still to
  // come falls to 0, while the earned day stays.
  expect(await awards()).toEqual([earnedAt, 0]);
});

test("a scale's reading is announced once and takes its place among the others", async () => {
  const { api, trainee } = signedInWith('trained');
  // The day the account was made, so the reading arrives last but belongs among the early ones.
  const measuredAt = trainee.account.createdAt;
  const sample = { valueKg: 75, sampleId: 'sample-0001', measuredAt };
  expect(await api.progress.logHealthWeight(sample)).toMatchObject({ saved: true, announce: true });
  expect(await api.progress.logHealthWeight(sample)).toMatchObject({ saved: false, announce: false });
  const days = trainee.weighIns.map(({ localDate }) => localDate);
  expect(days).toEqual(days.toSorted());
  // The answers go by the reading of the latest day, not by the one that came in last.
  expect((await api.kyc.answers.get()).answers.b03?.weightKg).toBe(trainee.weighIns.at(-1)?.valueKg);
});
