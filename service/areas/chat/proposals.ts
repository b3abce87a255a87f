/*
 * Settles the workout proposal on a coach's message, which is either applied or kept from being
 * applied. Both ways fetch the card through `proposalOf`, which calls `letExpire` before the
 * status is read, and both change the status only while it is 'pending'. Approving also runs the
 * `ifApproved` that was kept beside the message, and its answer decides between 'applied' and
 * 'stale'.
 */
import { ORPCError } from '@orpc/server';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { letExpire } from './cards';
import { messageOf } from './conversations';

const { chat: procedures } = signedIn;

export const REFERRAL = 'לפני שמשנים משהו באימונים, כדאי לדבר עם רופא או רופאה.';

/** While something must be cleared up, nothing is changed from the chat. */
export function checkSafety({ account }: Trainee): void {
  if (!account.safetyHeld) return;
  throw new ORPCError('SAFETY_HOLD', { status: 423, data: { referral: REFERRAL } });
}

/** The card with its state of this moment. */
function proposalOf(trainee: Trainee, messageId: string) {
  const card = messageOf(trainee, messageId)?.workoutProposal;
  letExpire(card);
  return card;
}

/** Does what the coach has proposed; once, however often it is approved. */
export function approve(trainee: Trainee, messageId: string) {
  // Throws before the card is even looked up, so a hold leaves the proposal as it was. Keeping a
  // proposal doesn't pass through here.
  checkSafety(trainee);
  const refused = (sentenceHe: string) => ({ status: 'refused' as const, sentenceHe, advisories: [] });
  const card = proposalOf(trainee, messageId);
  if (!card) return refused('ההצעה הזאת כבר לא כאן.');
  if (card.status === 'pending') {
    const obstacle = trainee.chat.beside[messageId]?.ifApproved?.() ?? null;
    card.status = obstacle ? 'stale' : 'applied';
    if (obstacle) return refused(obstacle);
  }
  // A card applied earlier skips the block above and gets past this line, so approving again hears
  // the same success without running `ifApproved` twice.
  if (card.status !== 'applied') return refused('ההצעה הזאת כבר לא בתוקף.');
  return { status: 'applied' as const, sentenceHe: 'השינוי נכנס לתוכנית.', advisories: card.advisories };
}

const applyWorkoutProposal = procedures.applyWorkoutProposal.handler(({ input, context: { trainee } }) =>
  approve(trainee, input.messageId),
);

const keepWorkoutProposal = procedures.keepWorkoutProposal.handler(({ input, context: { trainee } }) => {
  const card = proposalOf(trainee, input.messageId);
  if (!card) throw new ORPCError('NOT_FOUND', { status: 404 });
  // Any other status stays, and the answer tells it: keeping a card that was applied gives back
  // 'applied'.
  if (card.status === 'pending') card.status = 'kept';
  return { status: card.status };
});

export const proposals = { applyWorkoutProposal, keepWorkoutProposal };
