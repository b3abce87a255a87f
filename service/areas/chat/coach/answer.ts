import type { Trainee } from '../../../trainee';
import type { BookRecipe } from '../../mealDiscovery/recipeBook';
import type { LoggedMeal } from '../../nutrition/records';
import type { Approval, Message } from '../records';

/** What the trainee wrote. `origin` is the address by which the app reaches pictures. */
export type Asked = {
  trainee: Trainee;
  origin: string;
  text: string;
  /** The coach's last message in the conversation. */
  before?: Message;
  /** What the trainee wrote before this. */
  question?: string;
  /** What the message is about. A meal may have been deleted since it was chosen. */
  meal?: LoggedMeal | 'gone' | null;
  recipe?: BookRecipe;
};

/** The coach's words, and the cards that come with them. */
export type Said = Pick<Message, 'content'> &
  Partial<Message> & {
    /** Does what the message's `workoutProposal` proposes. */
    ifApproved?: Approval;
    /** What it says when it is asked why. */
    why?: string;
    /** Messages that a press sends. */
    presses?: readonly string[];
  };

export type Answer = {
  /** The question by which it is offered to whoever wasn't quite understood. */
  asks?: string | ((asked: Asked) => string | null);
  /** Phrases as `words.ts` reads them, with commas between them. Each begins with what it speaks of. */
  words: string;
  /** Whether a word may stand beside those of the phrases: the name of a food, an amount. */
  takes?: (word: string) => boolean;
  /** It writes something down, or speaks of nothing: only for a message of which it knows every word. */
  isExact?: true;
  /** To a trainee who is expecting, it is a doctor's to say. */
  isMedicalWhenExpecting?: true;
  /** Null when the trainee's records have nothing to say here; then the next answer is asked. */
  say: (asked: Asked) => Said | null;
};
