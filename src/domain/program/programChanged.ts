import { createSharedState, useSharedState } from '@/platform/sharedState';

/** What has just changed the programme, for the page that the trainee lands on. */
const message = createSharedState<string | null>(null);

export const announceProgramChanged = (text: string): void => message.set(text);
export const clearProgramChanged = (): void => message.set(null);
export const useProgramChanged = (): string | null => useSharedState(message);
