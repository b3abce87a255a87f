import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import type { SessionTools } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import type { PhotoUnderWay } from './mealsUnderWay';
import { reportMealPhoto } from './reportMealPhoto';

/** What the service refuses to hear of a draft leaves it the shots, as with one that has expired. */
function withoutDraft(error: unknown): { status: 'expired' } {
  if (mayStillGoThrough(error) || !heedFailure('meal-background', 'report a meal under way', error)) {
    throw error;
  }
  return { status: 'expired' };
}

/**
 * Saves a meal as the trainee has told it. Answers null when its shots are still to be read, or when the service has to
 * ask something.
 */
export async function reportUnderWay(
  tools: SessionTools,
  { shots, report, name }: PhotoUnderWay,
): Promise<'taken' | 'lost' | null> {
  if (!report) return null;
  const { isFinal, ...told } = report;
  const { draftId, answers, corrections } = told;
  if (!isFinal) {
    if (answers.length > 0) {
      await tools.api.nutrition.reviseMealPhotoDraft({ draftId, answers }).catch(withoutDraft);
    }
    return null;
  }
  const plates = shots.map((shot) => ({ ...shot, temporaryFile: true }));
  const { status } = await reportMealPhoto(tools, { ...told, name }, plates).catch(withoutDraft);
  if (status === 'expired' && corrections.length > 0) {
    showToast(t('app:nutrition.background.uncorrected'), { tone: 'notice' });
  }
  if (status === 'expired' || status === 'needs_clarification') return null;
  return status === 'committed' || status === 'added' ? 'taken' : 'lost';
}
