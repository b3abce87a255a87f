import type { Trainee } from '../../../trainee';
import type { BookRecipe } from '../../mealDiscovery/recipeBook';
import type { LoggedMeal } from '../../nutrition/records';
import type { Cared, Message, Said } from '../records';

/** What the trainee wrote. `origin` is the address by which the app reaches pictures. */
export type Asked = {
  trainee: Trainee;
  origin: string;
  text: string;
  /** The coach's last message in the conversation. */
  before?: Message;
  /** What the trainee wrote before this. */
  question?: string;
  /** The trouble that it tells of, if that is no emergency; null for none, and nothing if that is known already. */
  care?: Cared | null;
  /** What the message is about. A meal may have been deleted since it was chosen. */
  meal?: LoggedMeal | 'gone' | null;
  recipe?: BookRecipe;
};

export type Answer = {
  /** Questions for which people come to it, whole and in their own words, with " · " between them. */
  examples: string;
  /** As it is offered to whoever wasn't quite understood: like the first example, if it isn't told; null for never. */
  offer?: ((asked: Asked) => string) | null;
  /** A step of the talk itself, such as "כן": only for a message that says nothing else. */
  isMove?: true;
  /** Whether it has anything to say here; always, if it isn't told. */
  suits?: (asked: Asked) => boolean;
  /** Null when the trainee's records have nothing to say here; then the next answer is asked. */
  say: (asked: Asked) => Said | null;
};
