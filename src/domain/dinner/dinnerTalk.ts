/*
 * Runs the talk about dinner as a chain of steps: an answer by chip, text, card or photo fills the
 * pantry and the time limit, and a request then turns both into dishes. What is seen lives in the
 * stage's view, while what was learned lives in the variables of the closure. Each new answer
 * begins a new scene, and whatever the old scene still waited for never goes on, so two chains
 * don't write into the view together. The talk has to be opened once before it hears texts or
 * takes photos, and after closing it can't be opened again.
 */
import type { QueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { DinnerTimeChip } from '@/contracts/nutrition/mealDiscovery';
import { mergePantry, parsePantry } from '@/contracts/nutrition/pantryWords';
import type { MealPhotoImage } from '@/contracts/nutrition/photoReading';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';
import { sendAgain } from '@/session/sending/sendAgain';
import type { TextKey } from '@/texts/texts';
import {
  type ChipId,
  canSnapAt,
  chipsFor,
  DINNER_MINUTES,
  type DinnerStep,
  foodsAmong,
  goesOnWithDinner,
  isChip,
} from './dinnerChips';
import { type DinnerConfirm, type DinnerEntry, excludeFor, shownRecipe, toggleKept } from './dinnerEntry';
import { type DinnerRound, emptyLine, photoFailure, photoOutcome, suggestionLine } from './dinnerLines';
import { createDinnerStage } from './dinnerStage';
import { answerDinnerTime, readDinnerTime } from './dinnerTime';

const QUICK_MINUTES = 10;
/** A request that hangs is as good as lost; the trainee asks again by a chip. */
const DISHES = { tries: 1, deadline: 20_000 };
/** A photo takes its time, on the way and with the service. */
const PHOTO = { tries: 1, deadline: 60_000 };
const AT_ONCE = { atOnce: true };

/**
 * The coach asks what is at home and how much time there is, and finds dishes for it. All of it is said on the device;
 * the service only hears what it is asked for.
 */
export function createDinnerTalk(api: TraineeApiClient, queryClient: QueryClient) {
  const { mealDiscovery } = api;
  const stage = createDinnerStage();
  const { view, show, add, say, inScene, newScene } = stage;

  // It moves only forward, from "before" to "open" to "closed".
  let state: 'before' | 'open' | 'closed' = 'before';
  let learnsTime = false;
  let notEaten: readonly string[] = [];
  // What is at home as far as the trainee has said or confirmed it. It outlives the rounds, so
  // foods named later are added to it.
  let pantry: string[] = [];
  // Undefined means no limit.
  let maxMinutes: number | undefined;
  /** Told with the first request, from which the service learns. */
  let timeChip: DinnerTimeChip | undefined;
  /** The time is one that the service has kept. */
  let isTimeKept = false;
  let lastRound: DinnerRound = 'first';
  let lastPhoto: MealPhotoImage | undefined;
  // Whether the last text that was taken up named no food. A second such text in a row is left to
  // the coach.
  let wasUnmatched = false;

  // The step opens only after the line was said. Until then it is "busy", which offers no chips,
  // so nobody can answer a question that isn't there yet.
  async function ask(question: TextKey, step: DinnerStep) {
    await say(t(question));
    show({ step });
  }

  // Sends pantry, limit and the dishes shown so far, then says the result. The round is remembered
  // first, so that "retry" can repeat it after a failure.
  async function find(round: DinnerRound) {
    lastRound = round;
    show({ step: 'busy', typing: true });
    const hadCards = excludeFor(view.get().entries) !== undefined;
    const input = {
      items: pantry,
      maxMinutes,
      exclude: excludeFor(view.get().entries),
      timeChip: round === 'first' ? timeChip : undefined,
    };
    // Cleared before the request goes out, so each choice of a time is told at most once.
    timeChip = undefined;
    try {
      const answer = sendAgain((signal) => mealDiscovery.fromPantry(input, { signal }), DISHES);
      // If another scene has begun meanwhile, this never settles: neither the dishes nor the
      // failure line appear.
      const { recipes } = await inScene(answer);
      if (recipes.length > 0) {
        await say(suggestionLine(recipes, round), AT_ONCE);
        add({ kind: 'cards', recipes });
        show({ step: isTimeKept ? 'moreKept' : 'more' });
        return;
      }
      // After dishes were shown there are no more of them, however the next ones were asked for.
      const emptyRound = round === 'first' && hadCards ? 'more' : round;
      await say(emptyLine(emptyRound), AT_ONCE);
      // When no dish was ever shown, the trainee is asked for foods again; otherwise the chips for
      // other dishes stay.
      show({ step: emptyRound === 'first' ? 'how' : 'more' });
    } catch {
      await say(t('app:dinnerFlow.failed'), AT_ONCE);
      show({ step: 'retry' });
    }
  }

  // The limit comes from the service here, not from a chip of this evening, so no chip is reported
  // back.
  const findWithin = (minutes: number) => {
    isTimeKept = true;
    maxMinutes = minutes;
    timeChip = undefined;
    return find('first');
  };

  const askTime = () => ask('app:dinnerFlow.askTime', 'time');

  // With learning on, the service's decision has three ways on: "ask" puts the usual question,
  // "kept" searches at once within the known minutes, and "offer" waits for the trainee's chip.
  async function settleTime() {
    if (!learnsTime) return askTime();
    show({ step: 'busy', typing: true });
    const decision = await inScene(readDinnerTime(api, queryClient));
    if (decision.mode === 'ask') return askTime();
    const { mode, minutes } = decision;
    await say(t(mode === 'offer' ? 'app:dinnerFlow.time.offer' : 'app:dinnerFlow.time.kept', { minutes }));
    if (mode === 'kept') return findWithin(minutes);
    show({ step: 'timeOffer' });
  }

  async function keepTime() {
    show({ step: 'busy', typing: true });
    const result = await inScene(answerDinnerTime(api, queryClient, 'keep'));
    // Only a decision that really says "kept" counts. Anything else is told as not saved, and the
    // usual question follows.
    if (result.ok && result.decision.mode === 'kept') {
      const { minutes } = result.decision;
      await say(t('app:dinnerFlow.time.saved', { minutes }));
      return findWithin(minutes);
    }
    await say(t('app:dinnerFlow.time.notSaved'));
    return askTime();
  }

  /** The answer changes nothing of what comes next, so nobody waits for it. */
  async function declineTime(answer: 'keep_asking' | 'busy') {
    answerDinnerTime(api, queryClient, answer);
    await say(t(answer === 'busy' ? 'app:dinnerFlow.time.busyAck' : 'app:dinnerFlow.time.keepAskingAck'));
    return askTime();
  }

  async function stopKeepingTime() {
    show({ step: 'busy', typing: true });
    const { ok } = await inScene(answerDinnerTime(api, queryClient, 'stop'));
    // The time is still kept, so the chips for a kept time come back and stopping can be tried
    // again.
    if (!ok) return ask('app:dinnerFlow.time.stopFailed', 'moreKept');
    isTimeKept = false;
    await say(t('app:dinnerFlow.time.stopped'));
    return askTime();
  }

  async function findWithoutLimit() {
    // Lifts the limit for this talk alone; the service isn't told, and its kept time stays.
    isTimeKept = false;
    maxMinutes = undefined;
    await say(t('app:dinnerFlow.time.moreTimeAck'));
    return find('more');
  }

  async function confirm(items: readonly string[], origin: DinnerConfirm['origin']) {
    // Of their chips, only the first are in view.
    await say(t('app:dinnerFlow.understood', { foods: joinHebrew(items) }));
    // Everything starts as kept, and the trainee takes out what is wrong. The pantry changes only
    // when the card is settled.
    add({ kind: 'confirm', items, kept: items, locked: false, origin });
    show({ step: 'confirm' });
  }

  async function readPhoto(image: MealPhotoImage) {
    show({ step: 'busy', typing: true });
    try {
      const reading = sendAgain((signal) => mealDiscovery.readPantryPhoto({ image }, { signal }), PHOTO);
      const { line, items } = photoOutcome(await inScene(reading));
      await say(line, AT_ONCE);
      if (items.length > 0) await confirm(items, 'photo');
      else show({ step: 'how' });
    } catch (error) {
      // The failure picks the next step: after too many readings only the list is offered,
      // otherwise the photo can be tried again.
      const { line, step } = photoFailure(error);
      await say(line, AT_ONCE);
      show({ step });
    }
  }

  async function snap() {
    // Read before the step turns "busy", because a denied, cancelled or failed photo leads back to
    // it.
    const { step } = view.get();
    if (state !== 'open' || !canSnapAt(step)) return;
    newScene();
    show({ step: 'busy' });
    try {
      // Few trainees take photos here, and the camera's code is large.
      const capture = import('./capturePantryPhoto').then(({ capturePantryPhoto }) => capturePantryPhoto());
      const photo = await inScene(capture);
      if (typeof photo === 'object') {
        lastPhoto = photo;
        add({ kind: 'photo', uri: `data:${photo.mediaType};base64,${photo.imageBase64}` });
        return readPhoto(photo);
      }
      if (photo === 'denied') await say(t('app:dinnerFlow.photo.cameraDenied'), AT_ONCE);
    } catch (error) {
      console.error('[dinner-flow] fridge photo capture failed', error);
      await say(t('app:dinnerFlow.photo.captureFailed'), AT_ONCE);
    }
    show({ step });
  }

  function chooseTime(chip: DinnerTimeChip) {
    maxMinutes = DINNER_MINUTES[chip];
    timeChip = chip;
    return find('first');
  }

  // The chips "nothing" and "nothingCupboard" are missing on purpose: they fall through to
  // takeFoods with an empty list. "photo" is handled before this table is asked.
  const answers: Partial<Record<ChipId, () => Promise<void>>> = {
    list: () => ask('app:dinnerFlow.askBase', 'base'),
    upTo10: () => chooseTime('upTo10'),
    upTo20: () => chooseTime('upTo20'),
    anyTime: () => chooseTime('anyTime'),
    retry: () => find(lastRound),
    other: () => find('more'),
    faster() {
      // The ten minutes stay in force for the rounds after this one.
      maxMinutes = QUICK_MINUTES;
      return find('faster');
    },
    // The pantry isn't emptied, so the new foods join the old ones.
    moreAtHome: () => ask('app:dinnerFlow.askMore', 'how'),
    keepTime,
    keepAsking: () => declineTime('keep_asking'),
    busyWeek: () => declineTime('busy'),
    moreTime: findWithoutLimit,
    stopKept: stopKeepingTime,
  };

  function takeFoods(step: DinnerStep, foods: string[]): Promise<void> {
    // Foods from the cupboard are passed ahead of the earlier ones, all others behind them.
    pantry = step === 'cupboard' ? mergePantry(foods, pantry) : mergePantry(pantry, foods);
    if (step === 'base') return ask('app:dinnerFlow.askSide', 'side');
    // Saying "nothing" to the side dishes is fine as long as the pantry has something from before.
    // With an empty one there is nothing to search for.
    return pantry.length > 0 ? settleTime() : ask('app:dinnerFlow.empty', 'how');
  }

  const openConfirm = () => {
    // Only the latest card can be open, since a new text locks the one before it.
    const last = view.get().entries.findLast((entry) => entry.kind === 'confirm');
    return last && !last.locked ? last : null;
  };

  /** What was taken out isn't at home, whatever was said before. */
  function settle(entry: DinnerEntry & DinnerConfirm) {
    stage.change(entry.id, { ...entry, locked: true });
    const { items, kept } = entry;
    // Suppose the pantry holds eggs and tomato, and the card lists eggs and pepper with only
    // pepper kept. Eggs are dropped, tomato stays because the card never named it, and pepper is
    // added.
    pantry = mergePantry(
      pantry.filter((food) => kept.includes(food) || !items.includes(food)),
      kept,
    );
  }

  /** The talk goes on without an answer to it, which can't be given any more. */
  function lockConfirm() {
    const entry = openConfirm();
    if (entry) settle(entry);
  }

  return {
    view,
    snap,
    learnTime(learns: boolean) {
      // Looked at when the time is settled, so a change during the talk still counts until then.
      learnsTime = learns;
    },
    avoid(foods: readonly string[]) {
      notEaten = foods;
    },
    /** Begins the talk, once. */
    async open(greeting: string) {
      if (state !== 'before') return;
      state = 'open';
      await say(greeting, AT_ONCE);
      await ask('app:dinnerFlow.ask', 'how');
    },
    close() {
      if (state !== 'open') return;
      state = 'closed';
      // First the pending lines are cut off, then the open card is locked, and "closed" is set
      // last so that nothing overwrites it.
      newScene();
      lockConfirm();
      show({ step: 'closed' });
    },
    /** The trainee answers by chips. */
    choose(ids: readonly string[]): void {
      const { step } = view.get();
      const options = chipsFor(step, notEaten)?.options;
      const [first] = ids;
      // Steps without chips, such as "busy", "confirm" and "closed", end here, which also swallows
      // a second press.
      if (!options || first === undefined) return;
      if (first === 'photo') {
        // Begins its own scene and needs the step as it is now, so it has to come before newScene.
        snap();
        return;
      }
      newScene();
      // The same chip repeats a search at "retry" but a reading here, with the photo that is still
      // held.
      if (step === 'photoRetry' && first === 'retry' && lastPhoto) {
        readPhoto(lastPhoto);
        return;
      }
      // Taken from the options, so the labels stand in the order offered, whatever the order of
      // the presses.
      const labels = options.filter(({ id }) => ids.includes(id)).map(({ label }) => label);
      add({ kind: 'me', text: labels.join(', ') });
      const answer = isChip(first) ? answers[first] : undefined;
      if (answer) answer();
      else takeFoods(step, foodsAmong(ids));
    },
    toggle(id: string, item: string): void {
      const entry = openConfirm();
      if (entry?.id === id) stage.change(id, toggleKept(entry, item));
    },
    confirm(id: string): void {
      const entry = openConfirm();
      // A card with everything taken out can't be confirmed, and neither can one that isn't the
      // open one.
      if (view.get().step !== 'confirm' || entry?.id !== id || entry.kept.length === 0) return;
      newScene();
      settle(entry);
      add({ kind: 'me', text: t('app:dinnerFlow.confirmed') });
      // A photo of the fridge doesn't show the cupboard, so that is asked before the time. Written
      // foods go straight on.
      if (entry.origin === 'photo') ask('app:dinnerFlow.askCupboard', 'cupboard');
      else settleTime();
    },
    /** The trainee writes. Answers false for what the coach themselves should answer. */
    hear(text: string): boolean {
      // Checked before anything is touched, so a refused text leaves a running scene and an open
      // card as they were.
      if (state !== 'open' || !goesOnWithDinner(view.get().step, text, wasUnmatched)) return false;
      newScene();
      // The old card is settled before the new one is made, so its kept foods are in the pantry
      // already.
      lockConfirm();
      add({ kind: 'me', text });
      const items = parsePantry(text);
      wasUnmatched = items.length === 0;
      if (wasUnmatched) ask('app:dinnerFlow.notFound', 'how');
      else confirm(items, 'words');
      return true;
    },
    /** A dish was eaten. One that wasn't found here belongs to somebody else. */
    async noteEaten(recipeId: string) {
      const recipe = shownRecipe(view.get().entries, recipeId);
      if (!recipe) return;
      newScene();
      lockConfirm();
      add({ kind: 'receipt', recipe });
      // In a talk that was closed before, the receipt is still added, but the coach says nothing
      // more.
      if (state === 'open') await ask('app:dinnerFlow.logged', 'closed');
    },
  };
}
