import type { Href } from 'expo-router';
import { createSharedState } from '@/platform/sharedState';

const said = createSharedState<string | null>(null);

/** The chat that takes up what the coach said on the Today tab. */
export function todayMessageHref(message: string): Href {
  said.set(message);
  return { pathname: '/chat', params: { todayMessage: message } };
}

/** A link from outside could put any words there: those aren't sent before the trainee has seen them. */
export const isFromToday = (message: string): boolean => message !== '' && said.get() === message;

/** It is taken up once, however often its page is opened. */
export const forgetTodayMessage = (): void => said.set(null);
