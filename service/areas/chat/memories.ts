/*
 * Keeps the facts that the coach holds about a trainee, and answers the two actions on them,
 * forgetting and correcting. Both find a record by its id and change it in place, so whatever
 * holds the same object sees its new status. A correction leaves the old record in the list,
 * marked with the new words, and has `remember` add those words as a record of their own.
 */
import { randomUUID } from 'node:crypto';
import type { AttachedMemory, ChatMemoryActionResult } from '@/contracts/chat/cards';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';

const { chat: procedures } = signedIn;

const isActive = ({ status }: AttachedMemory) => status === 'active';

export function remember({ chat }: Trainee, content: string): AttachedMemory {
  // Only active records count as known: words that were once forgotten or corrected get a new
  // record with a new id.
  const known = chat.memories.find((memory) => isActive(memory) && memory.content === content);
  if (known) return known;
  const memory: AttachedMemory = {
    memoryId: randomUUID(),
    content,
    memoryType: 'preference',
    savedAt: clock.now().toISOString(),
    status: 'active',
    correctedTo: null,
  };
  chat.memories.push(memory);
  return memory;
}

/** Changes a memory that the coach still goes by. */
function changeMemory(
  { chat }: Trainee,
  memoryId: string,
  change: (memory: AttachedMemory) => ChatMemoryActionResult['refused'],
): ChatMemoryActionResult {
  const memory = chat.memories.find((one) => one.memoryId === memoryId) ?? null;
  if (!memory) return { memory, refused: 'not_found' };
  return { memory, refused: change(memory) };
}

/** Forgetting once more changes nothing. */
const forgetMemory = procedures.forgetMemory.handler(({ input, context: { trainee } }) =>
  changeMemory(trainee, input.memoryId, (memory) => {
    if (memory.status === 'corrected') return 'not_active';
    memory.status = 'forgotten';
    return null;
  }),
);

const correctMemory = procedures.correctMemory.handler(({ input, context: { trainee } }) =>
  changeMemory(trainee, input.memoryId, (memory) => {
    // Has to come before the check for active: a correction that is sent again finds the memory
    // already 'corrected', and would be refused.
    if (memory.correctedTo === input.words) return null;
    if (!isActive(memory)) return 'not_active';
    // The memory itself is still active here, so its own present words are a 'duplicate' too.
    if (trainee.chat.memories.some((one) => isActive(one) && one.content === input.words)) return 'duplicate';
    Object.assign(memory, { status: 'corrected', correctedTo: input.words });
    remember(trainee, input.words);
    return null;
  }),
);

export const memories = { forgetMemory, correctMemory };
