/*
 * Plays whole talks through an opened app with a test trainee: chips, texts and photos go in, and
 * the steps and entries of the view are checked. Single procedures are spoiled where a lost answer
 * or a dropped request is wanted. The talk moves on by itself after short pauses, so each test
 * waits for a step before it gives the next answer.
 */
import { waitFor } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { capturePantryPhoto } from './capturePantryPhoto';
import type { DinnerStep } from './dinnerChips';
import { createDinnerTalk } from './dinnerTalk';

// The camera is replaced. The talk imports this module only when a photo is taken, and gets the
// mock then as well.
jest.mock('./capturePantryPhoto', () => ({ capturePantryPhoto: jest.fn() }));

async function talking(trainee = traineeWith('joined')) {
  const app = await openApp(trainee);
  const talk = createDinnerTalk(app.session().api, app.queryClient);
  const at = (step: DinnerStep) => waitFor(() => expect(talk.view.get().step).toBe(step));
  talk.open('ערב טוב');
  await at('how');
  return {
    ...talk,
    trainee,
    at,
    /** Answers by chips and waits for the next question. */
    async answer(ids: string[], next: DinnerStep) {
      // The first call puts the step to "busy" before it returns. No chips belong to that step, so
      // the second call finds nothing to answer.
      talk.choose(ids);
      // Whoever presses twice has answered once.
      talk.choose(ids);
      // This works even where the next step has the same name as the last, such as "more" after
      // "more", because "busy" lies between them.
      await at(next);
    },
    /** The names of the dishes of each round. */
    rounds: () =>
      talk.view
        .get()
        .entries.flatMap((entry) => (entry.kind === 'cards' ? [entry.recipes.map((one) => one.nameHe)] : [])),
    last: () => talk.view.get().entries.at(-1),
  };
}

test('foods and a time lead to dishes, others, quicker ones, and in the end to none', async () => {
  const { answer, rounds, last, view, noteEaten, at } = await talking();
  await answer(['list'], 'base');
  await answer(['ביצים', 'טונה'], 'side');
  await answer(['nothing'], 'time');
  await answer(['upTo20'], 'more');
  await answer(['faster'], 'more');
  const shown = rounds().flat();
  expect(rounds()[0]).toContain('שקשוקה');
  // The dishes already shown are sent along as excluded, so no id may come twice over the rounds.
  expect(new Set(shown).size).toBe(shown.length);
  await answer(['other'], 'more');
  expect(last()).toMatchObject({ kind: 'umo', text: expect.stringMatching(/כל הרעיונות/) });

  const cards = view.get().entries.find((entry) => entry.kind === 'cards');
  // An id that is on none of the cards leaves the talk as it is, without a receipt.
  await noteEaten('of another page');
  noteEaten(cards?.recipes[0]?.recipeId ?? '');
  await at('closed');
  expect(view.get().entries.filter(({ kind }) => kind === 'receipt')).toHaveLength(1);
});

test('dishes whose answer is lost are asked for once more, with all that was said', async () => {
  const { answer, hear, at, confirm, toggle, last, rounds } = await talking();
  expect(hear('יש לי ביצים, עגבניות ובצל')).toBe(true);
  await at('confirm');
  const card = last();
  toggle(card?.id ?? '', 'בצל');
  confirm(card?.id ?? '');
  await at('time');
  // The request fails for the talk, which then offers "retry". Pantry and time limit are still
  // held, so the chip needs no new answers.
  spoil({ procedure: 'mealDiscovery.fromPantry', effect: { kind: 'loseAnswer' } });
  await answer(['anyTime'], 'retry');
  mend();
  await answer(['retry'], 'more');
  expect(rounds()[0]?.[0]).toBe('שקשוקה');
});

test('a food that is taken out is gone, although it was named before', async () => {
  const { answer, hear, at, confirm, toggle, last, view } = await talking();
  hear('יש לי ביצים, עגבניות ובצל');
  await at('confirm');
  // The words deny the eggs, yet the test expects them on the new card, where they have to be
  // taken out by hand. The first card was locked with the eggs kept, so they are in the pantry
  // until the second one is confirmed.
  hear('בעצם אין ביצים, יש פלפל');
  await waitFor(() => expect(last()).toMatchObject({ kind: 'confirm', locked: false }));
  const card = last();
  toggle(card?.id ?? '', 'ביצים');
  confirm(card?.id ?? '');
  await at('time');
  await answer(['anyTime'], 'more');
  const dishes = view.get().entries.flatMap((entry) => (entry.kind === 'cards' ? entry.recipes : []));
  const { missing } = dishes.find(({ nameHe }) => nameHe === 'שקשוקה') ?? {};
  expect(missing).toEqual(['ביצים']);
});

test('a question is left to the coach, and ends what was still coming', async () => {
  const { answer, choose, hear, close, view } = await talking();
  await answer(['list'], 'base');
  // This leaves a line of the coach pending, which must not arrive after the talk is closed.
  choose(['עוף']);
  expect(hear('כמה חלבון יש בעוף?')).toBe(false);
  close();
  const said = view.get();
  await pass(5000);
  // Every change of the view makes a new object, so the same object after five seconds proves that
  // nothing was changed at all.
  expect(view.get()).toBe(said);
  expect(said).toMatchObject({ step: 'closed', typing: false });
});

test('foods that wait to be confirmed are only a record once the trainee asks something else', async () => {
  const { hear, at, close, last } = await talking();
  hear('יש לי ביצים ועגבניות');
  await at('confirm');
  expect(last()).toMatchObject({ kind: 'confirm', locked: false });
  // Refusing the question leaves the card open; it is the closing that locks it.
  expect(hear('כמה חלבון יש בביצה?')).toBe(false);
  close();
  expect(last()).toMatchObject({ kind: 'confirm', locked: true });
});

test('a photo of the fridge is read, also at the second try, until there were too many', async () => {
  const { answer, snap, at, view, confirm, last } = await talking();
  const photo = { imageBase64: 'AAAA', mediaType: 'image/webp' as const };
  // The first attempt is denied, and every later one brings the same photo.
  jest.mocked(capturePantryPhoto).mockResolvedValueOnce('denied').mockResolvedValue(photo);
  await answer(['photo'], 'how');
  expect(last()).toMatchObject({ text: expect.stringContaining('הגדרות') });

  spoil({ procedure: 'mealDiscovery.readPantryPhoto', effect: { kind: 'drop' }, times: 1 });
  snap();
  await at('photoRetry');
  // The retry reads the photo that is held already. No second one is taken, hence the single photo
  // entry below.
  await answer(['retry'], 'confirm');
  expect(view.get().entries.filter(({ kind }) => kind === 'photo')).toHaveLength(1);
  expect(last()).toMatchObject({ kind: 'confirm', origin: 'photo', kept: expect.arrayContaining(['ביצים']) });
  confirm(last()?.id ?? '');
  await at('cupboard');
  await answer(['nothingCupboard'], 'time');

  // One reading has succeeded above and two more follow here. The fourth, after the loop, is the
  // one that meets the limit.
  for (let readings = 1; readings < 3; readings += 1) {
    await answer(['upTo10'], 'more');
    await answer(['moreAtHome'], 'how');
    await answer(['photo'], 'confirm');
    confirm(last()?.id ?? '');
    await at('cupboard');
    await answer(['nothingCupboard'], 'time');
  }
  await answer(['upTo10'], 'more');
  await answer(['moreAtHome'], 'how');
  await answer(['photo'], 'photoLimit');
});

test('a time that holds for some evenings is offered, kept, and let go for one evening', async () => {
  const trainee = traineeWith('joined');
  // Three evenings with the same ten minutes are what the offer further down rests on.
  trainee.dinner.evenings = ['2026-03-01', '2026-03-02', '2026-03-03'].map((localDate) => ({
    localDate,
    minutes: 10,
  }));
  const evening = async () => {
    // Each evening is a new talk with the same trainee, so only what the service has kept carries
    // over.
    const talk = await talking(trainee);
    talk.learnTime(true);
    await talk.answer(['list'], 'base');
    await talk.answer(['ביצים'], 'side');
    return talk;
  };
  const first = await evening();
  await first.answer(['לחם'], 'timeOffer');
  await first.answer(['keepTime'], 'moreKept');
  const minutes = first.view
    .get()
    .entries.flatMap((entry) => (entry.kind === 'cards' ? entry.recipes.map((one) => one.totalMinutes) : []));
  expect(Math.max(...minutes)).toBeLessThanOrEqual(10);

  const second = await evening();
  // The time is known now, so dishes follow the foods without a question about time.
  await second.answer(['לחם'], 'moreKept');
  await second.answer(['moreTime'], 'more');
  // More time was for this one talk; the kept ten minutes are unchanged.
  expect(trainee.dinner.keptMinutes).toBe(10);
});
