/*
 * Merges the handler groups of the chat into one flat object; a key that two groups share keeps
 * the later spread's value.
 */
import { checkIns } from './checkIns';
import { conversations } from './conversations';
import { memories } from './memories';
import { proposals } from './proposals';
import { sending } from './sending';
import { suggestions } from './suggestions';
import { weeklyReviews } from './weeklyReview';

export const chat = {
  ...conversations,
  ...sending,
  ...suggestions,
  ...checkIns,
  ...proposals,
  ...weeklyReviews,
  ...memories,
};
