import { BODY_WEIGHT_KG } from '@/contracts/journey/limits';
import type { TraineeProgressLogHealthWeightResult } from '@/contracts/journey/progress';
import { readWeights } from '@/domain/walks/healthStore';
import { errorCode, errorStatus } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { accountList } from './accountList';
import { mayNudge, nudge } from './nudge';

// Who stands on a smart scale needn't log the weight: it comes by the phone's health store.

export interface ScaleSample {
  id: string;
  kg: number;
  at: Date;
}

const LOOK_BACK_MS = 36 * 60 * 60 * 1000;
const MOST_READ = 5;
/** What this app wrote itself. */
const OWN_ORIGIN = 'app.zorvik.trainee';

const sent = accountList('scaleWeighInsSent', 20);

/** Newest first. */
export async function readRecentScaleSamples(now = new Date()): Promise<ScaleSample[]> {
  const weights = await readWeights(new Date(now.getTime() - LOOK_BACK_MS), now, MOST_READ);
  return weights
    .filter(({ origin }) => origin !== OWN_ORIGIN)
    .map(({ id, kg, at }) => ({ id, at, kg: Math.round(kg * 10) / 10 }));
}

export const scaleContent = () => ({
  title: t('app:coachingPush.scaleTitle'),
  body: t('app:coachingPush.scaleBody'),
  data: { type: 'coaching', category: 'scale_weigh_in', tap: '/progress', actions: {} },
});

/** The service has answered for good: the same weight would hear the same again. */
const isSettled = (error: unknown): boolean =>
  [400, 422, 423].includes(errorStatus(error) ?? 0) || errorCode(error) === 'SAFETY_HOLD';

interface WeighIn {
  save: (sample: ScaleSample) => Promise<TraineeProgressLogHealthWeightResult>;
  /** Whether the trainee who began it is still there. */
  current: () => boolean;
}

/** Tells the service of the newest weight, once. */
export async function runScaleWeighIn({ save, current }: WeighIn): Promise<void> {
  const samples = await readRecentScaleSamples();
  const sample = samples.find(({ kg }) => kg >= BODY_WEIGHT_KG.min && kg <= BODY_WEIGHT_KG.max);
  if (!sample || (await sent.has(sample.id)) || !current()) return;
  const { announce } = await save(sample).catch(async (error: unknown) => {
    if (isSettled(error)) await sent.add(sample.id);
    throw error;
  });
  if (!current()) return;
  await sent.add(sample.id);
  if (announce && (await mayNudge()) && current()) await nudge('coaching-scale-weigh-in', scaleContent());
}
