/*
 * Renders onboarding steps straight from fixed data, without walking the flow to reach them. The
 * resume summaries are derived from step ids by kycResumeSummary, and the handoff statuses come
 * from made-up receipts whose buttons do nothing.
 */
import { kycResumeSummary } from '@/domain/intake/steps';
import { ChapterIntroStep } from '@/features/onboarding/chapters/chapterIntroStep';
import { HandoffStatusStep } from '@/features/onboarding/ending/handoffStep';
import { ResumeStep } from '@/features/onboarding/resume/resumeStep';
import { GalleryPage, Specimen } from '../galleryPage';

const nothing = () => {};
/**
 * Fields common to the receipts below; `as const` keeps literal types, so each spread copy still
 * has an exact `attemptCount` and, with its own `as const`, an exact status.
 */
const receipt = { attemptCount: 2, maxAttempts: 3, lastAttemptAt: '2026-05-04T06:30:00.000Z' } as const;
const RECEIPTS = [
  { ...receipt, status: 'pending', retryable: false },
  { ...receipt, status: 'failed', retryable: true },
  { ...receipt, status: 'unknown', retryable: false },
] as const;

/** Pages of the interview's two ends that are seldom seen. */
export default function FlowPage() {
  return (
    <GalleryPage>
      <Specimen name="Chapters" className="h-160 overflow-hidden px-1">
        <ChapterIntroStep />
      </Specimen>
      {['b03', 'n01', 'summary'].map((kycStep) => {
        // The result can be empty for a step; the specimen then keeps its title and shows no body.
        const summary = kycResumeSummary(kycStep);
        return (
          <Specimen key={kycStep} name={`Resume before ${kycStep}`}>
            {summary && <ResumeStep summary={summary} />}
          </Specimen>
        );
      })}
      {RECEIPTS.map((one) => (
        <Specimen key={one.status} name={`Handoff: ${one.status}`} className="h-180">
          <HandoffStatusStep
            receipt={one}
            busy={false}
            error={null}
            onRetry={nothing}
            onOpenWhatsApp={nothing}
            onContinueAppOnly={nothing}
            onClose={nothing}
          />
        </Specimen>
      ))}
    </GalleryPage>
  );
}
