import type { Trainee } from '../../../trainee';
import type { BookRecipe } from '../../mealDiscovery/recipeBook';
import type { LoggedMeal } from '../../nutrition/records';
import type { Approval, Concern, Message } from '../records';

/** What the trainee wrote. `origin` is the address by which the app reaches pictures. */
export type Asked = {
  trainee: Trainee;
  origin: string;
  text: string;
  /** The coach's last message in the conversation. */
  before?: Message;
  /** What the message is about. A meal may have been deleted since it was chosen. */
  meal?: LoggedMeal | 'gone' | null;
  recipe?: BookRecipe;
};

/** The coach's words, and the cards that come with them. */
export type Said = Pick<Message, 'content'> &
  Partial<Message> & {
    /** Does what the message's `workoutProposal` proposes. */
    ifApproved?: Approval;
    /** What it gives advice on. */
    about?: 'training' | 'food';
    /** What it answers, where the text alone doesn't tell. */
    question?: string;
    /** What there is to add for whoever asks why, or for more. */
    more?: string;
    /** The trainee isn't well. */
    concern?: Omit<Concern, 'since'>;
  };

export type Answer = {
  /** Phrases as `words.ts` reads them: the answer that knows the longest one in the trainee's text is asked first. */
  words: readonly string[];
  /** Null when the trainee's records have nothing to say here; then the next answer is asked. */
  say: (asked: Asked) => Said | null;
};

/** An answer that is the same for everybody. */
export const tip = (words: readonly string[], content: string, more?: string): Answer => ({
  words,
  say: () => ({ content, more }),
});

/** Answers that don't suit who isn't well. */
export const adviceOn = (about: Said['about'], ...answers: Answer[]): Answer[] =>
  answers.map(({ words, say }) => ({
    words,
    say: (asked) => {
      const said = say(asked);
      return said && { about, ...said };
    },
  }));

/** "5|6|7", as phrases have it. */
export const numbers = (first: number, last: number): string =>
  Array.from({ length: last - first + 1 }, (_, more) => first + more).join('|');
