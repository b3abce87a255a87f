/*
 * Turns photos of a meal into a draft, lets the trainee revise it, logs it, and later gives out
 * the addresses of its pictures. The items come from a scenario chosen by the note, while the
 * pictures are only kept. The draft is the state that the steps share: analysis opens it, a
 * revision changes it, and a report changes it once more before committing it. Both later steps
 * find it by its id and answer "expired" when it isn't there.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import type { MealPhoto, MealPhotoProgress, MealPhotoReading } from '@/contracts/nutrition/photoReading';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import {
  applyAnswers,
  applyCorrections,
  applySentence,
  commitDraft,
  committedOf,
  draftOf,
  draftTotals,
  openDraft,
  readingOf,
} from './drafts';
import { ledgerOf, loggedMealOf, picturesOf } from './ledger';
import { pace } from './pace';
import { keepPhoto, photoUrl, reservePhoto } from './photos';
import type { Draft } from './records';
import { plateItems, scenarioOf } from './scenarios';

const { nutrition: procedures } = signedIn;

const INSIGHT = 'ארוחה מאוזנת, עם הרבה חלבון';

/** The same capture is the same draft, however often its photos come. */
export function draftOfPhotos(
  trainee: Trainee,
  { images, note, captureKey }: Pick<MealPhoto, 'images' | 'note' | 'captureKey'>,
  localDate?: string,
): Draft {
  // Looked up before anything is kept, so a capture sent again stores no second set of pictures.
  const known = captureKey && draftOf(trainee, trainee.nutrition.captures[captureKey] ?? '');
  if (known) return known;
  const scenario = scenarioOf(note);
  const draft = openDraft(trainee, {
    scenario,
    readFrom: 'photo',
    items: plateItems(scenario),
    name: 'עוף, אורז וסלט',
    insight: INSIGHT,
    pictures: images.map(({ imageBase64, mediaType }) => ({
      read: keepPhoto({ type: mediaType, bytes: Buffer.from(imageBase64, 'base64') }),
    })),
    ...(localDate && { localDate }),
  });
  applySentence(draft, note ?? '');
  // Without a capture key nothing is remembered, and each call opens a draft of its own.
  if (captureKey) trainee.nutrition.captures[captureKey] = draft.id;
  return draft;
}

/**
 * Yields progress and hands over the full reading as the generator's return value, which a plain
 * for-await loop drops. It pauses four times and once per item: three items at 600 ms take about
 * 4.2 seconds.
 */
async function* tell(
  trainee: Trainee,
  draft: Draft,
  origin: string,
): AsyncGenerator<MealPhotoProgress, MealPhotoReading, void> {
  const start = Date.now();
  const now = () => ({ atMs: Date.now() - start });
  const step = () => wait(pace.stepMs);
  await step();
  yield { kind: 'screened', ...now() };
  for (const { label, certainty, count, labelPlural, region } of draft.items) {
    await step();
    const counted = { ...(count && { count }), ...(labelPlural && { labelPlural }) };
    yield { kind: 'item', label, certainty, visible: Boolean(region), ...counted, ...now() };
  }
  yield { kind: 'working' };
  await step();
  if (draft.insight) yield { kind: 'insight', text: draft.insight, ...now() };
  await step();
  yield draft.questions.length
    ? { kind: 'questions', count: draft.questions.length, ...now() }
    : { kind: 'preparing', ...now() };
  await step();
  return readingOf(trainee, draft, origin);
}

// biome-ignore lint/correctness/useYield: the stream of a refusal tells nothing on its way.
async function* refuse(): AsyncGenerator<MealPhotoProgress, MealPhotoReading, void> {
  await wait(pace.stepMs);
  return { status: 'refused', reason: 'not_food', message: 'לא מצאנו כאן אוכל. אולי מזווית אחרת?' };
}

/**
 * The note is checked first, so a refusal opens no draft and keeps no photo. Otherwise the draft
 * exists before the stream is first read, because it is an argument of the call.
 */
const analyzeMealPhoto = procedures.analyzeMealPhoto.handler(
  async ({ input, context: { trainee, origin } }) =>
    scenarioOf(input.note) === 'refused' ? refuse() : tell(trainee, draftOfPhotos(trainee, input), origin),
);

const reviseMealPhotoDraft = procedures.reviseMealPhotoDraft.handler(
  async ({ input: { draftId, answers, sentence }, context: { trainee, origin } }) => {
    const draft = draftOf(trainee, draftId);
    await wait(pace.stepMs);
    if (!draft) return { status: 'expired' as const };
    applyAnswers(draft, answers);
    // Undefined means that no sentence came; false comes at once from a stubborn draft, which
    // leaves the sentence unapplied.
    const sentenceRead =
      sentence === undefined ? undefined : draft.scenario !== 'stubborn' && applySentence(draft, sentence);
    return {
      status: 'revised' as const,
      items: draft.items,
      totals: draftTotals(draft),
      questions: draft.questions,
      sentenceRead,
      committed: committedOf(trainee, draft, origin),
    };
  },
);

const reportMealPhoto = procedures.reportMealPhoto.handler(({ input, context: { trainee, origin } }) => {
  const draft = draftOf(trainee, input.draftId);
  if (!draft) return { status: 'expired' as const };
  const before = { items: draft.items, name: draft.name };
  applyAnswers(draft, input.answers);
  applyCorrections(draft, input.corrections);
  if (input.name) {
    draft.name = input.name;
    draft.isNamed = true;
  }
  // An unchanged repeat keeps its meal id and skips this. A new name alone is change enough.
  if (draft.mealId !== null && !isDeepStrictEqual(before, { items: draft.items, name: draft.name })) {
    // It was logged already, and has been changed since: the answer got lost, or another phone was quicker.
    draft.replaces = draft.mealId;
    // Cleared only after the id has moved to "replaces"; a null id sends the report through the
    // checks below as one still to be logged.
    draft.mealId = null;
  }
  const replacedMealId = draft.replaces ?? undefined;
  if (draft.mealId === null) {
    if (replacedMealId && !loggedMealOf(trainee, replacedMealId))
      return { status: 'meal_not_found' as const };
    // A stubborn draft holds back a report with answers just once: it turns plain here, so the
    // next report gets past this point.
    if (draft.scenario === 'stubborn' && input.answers.length > 0) {
      const { items, questions } = draft;
      draft.scenario = 'plain';
      return { status: 'needs_clarification' as const, items, totals: draftTotals(draft), questions };
    }
  }
  if (draft.items.length === 0) {
    return { status: 'nothing_to_log' as const, day: ledgerOf(trainee, draft.localDate, origin) };
  }
  const mealId = commitDraft(trainee, draft);
  // Places are reserved only once the meal is committed, so the earlier returns leave no empty
  // ones behind.
  const photoUploads = reserveUploads(draft, input.photos).map((key) => ({
    key,
    url: photoUrl(origin, key),
    expiresAt: new Date(Date.now() + 15 * 60_000),
  }));
  return {
    status: 'committed' as const,
    day: ledgerOf(trainee, draft.localDate, origin),
    mealId,
    ...(replacedMealId && { replacedMealId }),
    ...(photoUploads.length && { photoUploads }),
  };
});

/** A place for each photo that the app has. What was read of a shot follows it, and is the meal's picture from then on. */
function reserveUploads(draft: Draft, declared: { kind: 'full' | 'framed' }[] = []): string[] {
  let shot = -1;
  return declared.map(({ kind }) => {
    const key = reservePhoto();
    if (kind === 'full') shot += 1;
    // "full, framed, full" gives shots 0, 0 and 1, so the framed key replaces the full one on
    // picture 0. A framed photo ahead of any full one looks at -1, finds no picture, and still
    // gets its key.
    const picture = draft.pictures[shot];
    if (picture) picture.uploaded = key;
    return key;
  });
}

const mealPhotoUrls = procedures.mealPhotoUrls.handler(
  ({ input: { mealIds }, context: { trainee, origin } }) => ({
    photos: mealIds.flatMap((mealId) => {
      // A meal that isn't found or has no pictures is left out, so match the answers by meal id
      // and not by position.
      const logged = loggedMealOf(trainee, mealId);
      if (!logged?.pictures?.length) return [];
      const images = picturesOf(logged).map((key) => ({ url: photoUrl(origin, key), blurhash: null }));
      return { mealId, images };
    }),
  }),
);

export const photoReading = { analyzeMealPhoto, reviseMealPhotoDraft, reportMealPhoto, mealPhotoUrls };
