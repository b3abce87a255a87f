import type { ProgramReasons } from '@/domain/program/view/reasons';
import { t } from '@/session/i18n/t';

/** One reason in a few words, and in a sentence for who asks further. */
export interface WhyBubble {
  label: string;
  detail: string;
}

/** More would crowd the coach. */
const MOST = 7;

/** What was taken into account for this trainee comes before figures, and nothing is said twice. */
export function whyBubbles(reasons: ProgramReasons | null): WhyBubble[] {
  if (!reasons) return [];
  const { lead, constraints, targets } = reasons;
  return [
    ...(lead ? [{ label: lead, detail: t('training:programWhy.detail.week') }] : []),
    ...constraints.map((label) => ({ label, detail: t('training:programWhy.detail.constraint') })),
    ...targets
      .filter(({ label }) => !lead?.includes(label))
      .map(({ label, metric }) => ({ label, detail: t(`training:programWhy.detail.${metric}`) })),
  ].slice(0, MOST);
}
