import type { QueryClient } from '@tanstack/react-query';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { holdsReading, type MealPhotoFlow } from '../flow/flowPhases';
import { handOnMealPhotos } from '../flow/mealPhotoFlow';
import { mealsUnderWay } from '../underWay/mealsUnderWay';
import { reportOf } from './reportOf';

/** The service has said its last word about a capture, or the trainee has. */
const OVER: readonly MealPhotoFlow['phase'][] = ['idle', 'landed', 'refused'];

/** Keeps what the flow reads on the device: should the app be closed over it, the next start finds the capture. */
export function keptCapture(queryClient: QueryClient) {
  let capture: string | null = null;

  /** The day on which the shots were taken, however late they are read. */
  const dayOf = (captureKey: string): LocalDate =>
    mealsUnderWay.all().find(({ requestId }) => requestId === captureKey)?.localDate ??
    foodDayNow(queryClient);

  function letGo(before: MealPhotoFlow): void {
    // A save goes on without the trainee, and looks after the capture itself.
    if (capture !== null && before.phase !== 'saving') mealsUnderWay.end(capture);
    capture = null;
  }

  /** Whoever sends the capture later sends what was told of it along. */
  function keepReport(flow: MealPhotoFlow, before: MealPhotoFlow): void {
    if (capture === null || !holdsReading(flow)) return;
    if (before.phase === flow.phase && before.corrections === flow.corrections) return;
    const report = reportOf(flow);
    const wasSaved = flow.phase === 'saving' || (flow.phase === 'review' && flow.saveFailed === true);
    const isFinal = wasSaved || report.corrections.length > 0;
    mealsUnderWay.tell(capture, { report: { ...report, isFinal } });
  }

  return {
    dayOf,
    key: () => capture,

    follow(flow: MealPhotoFlow, before: MealPhotoFlow): void {
      if (OVER.includes(flow.phase)) letGo(before);
      keepReport(flow, before);
      if (flow.phase !== 'reading') return;
      if (before.phase === 'reading' && before.subjects === flow.subjects) return;
      const { captureKey, subjects, note } = flow;
      if (capture !== captureKey) letGo(before);
      capture = captureKey;
      mealsUnderWay.begin({
        kind: 'photo',
        requestId: captureKey,
        localDate: dayOf(captureKey),
        shots: subjects.map(({ uri, mimeType, frame, framedUri, scan }) => ({
          uri,
          mimeType,
          frame,
          framedUri,
          scan,
        })),
        ...(note && { note }),
      });
    },

    /** Ends the flow, and leaves its shots to the one that sends what is under way. False when it holds none. */
    sendLater(): boolean {
      if (capture === null) return false;
      const later = capture;
      capture = null;
      handOnMealPhotos();
      mealsUnderWay.leave(later);
      return true;
    },
  };
}
