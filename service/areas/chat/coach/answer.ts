import type { Trainee } from '../../../trainee';
import type { BookRecipe } from '../../mealDiscovery/recipeBook';
import type { LoggedMeal } from '../../nutrition/records';
import type { Approval, Message } from '../records';

/** What the trainee wrote. `origin` is the address by which the app reaches pictures. */
export type Asked = {
  trainee: Trainee;
  origin: string;
  text: string;
  /** What the message is about. A meal may have been deleted since it was chosen. */
  meal?: LoggedMeal | 'gone' | null;
  recipe?: BookRecipe;
};

/** The coach's words, and the cards that come with them. */
export type Said = Pick<Message, 'content'> &
  Partial<Message> & {
    /** Does what the message's `workoutProposal` proposes. */
    ifApproved?: Approval;
  };

export type Answer = {
  /** Each brings the answer, wherever it stands in the trainee's text. */
  words: readonly string[];
  /** Null when the trainee's records have nothing to say here; then the next answer is asked. */
  say: (asked: Asked) => Said | null;
};
