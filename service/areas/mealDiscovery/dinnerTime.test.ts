/*
 * Plays the dinner time procedures through one signed-in client while the clock moves over three
 * evenings. The steps build on each other, so their order counts.
 */
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';

test('a time for dinner that holds for three evenings is offered, kept, and given up again', async () => {
  const { api } = signedInWith('joined');
  const cook = (timeChip: 'upTo10' | 'upTo20') =>
    api.mealDiscovery.fromPantry({ items: ['ביצים'], timeChip });
  for (const evening of ['2026-03-10', '2026-03-11', '2026-03-12']) {
    expect(await api.mealDiscovery.dinnerTime({})).toEqual({ mode: 'ask' });
    clock.set(new Date(`${evening}T17:00:00Z`));
    await cook('upTo10');
    // The second choice of an evening replaces the first, hence 20 minutes in the offer.
    await cook('upTo20');
  }
  expect(await api.mealDiscovery.dinnerTime({})).toEqual({ mode: 'offer', minutes: 20, evenings: 3 });
  const answer = (word: 'keep' | 'stop') => api.mealDiscovery.answerDinnerTime({ answer: word });
  expect(await answer('keep')).toEqual({ ok: true, decision: { mode: 'kept', minutes: 20 } });
  expect(await answer('stop')).toEqual({ ok: true, decision: { mode: 'ask' } });
  // Stopping has cleared the evenings, so nothing is left to keep.
  expect(await answer('keep')).toEqual({ ok: false });
});
