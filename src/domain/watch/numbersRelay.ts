/*
 * Carries the load and reps typed on the phone to the watch, and those typed on the watch into the
 * phone's drafts. One ledger per workout stands between them: tell keeps what the phone typed and
 * asks send to pass it on, while hear keeps what the watch said and shows it if it is the latest.
 * Each of the three calls sessionNow first, so that places are worked out against the sets as they
 * are now.
 */
import { withDraft, withoutDraft } from '@/domain/workout/kept/localRows';
import { writeSessionDrafts } from '@/domain/workout/kept/sessionDrafts';
import { changedRow, editedRow } from '@/domain/workout/kept/typedValues';
import { widgetBridge } from '@/platform/widgetBridge';
import { stopAll } from '@/session/stopAll';
import { afterQuiet } from './afterQuiet';
import type { NumbersMessage } from './messages';
import { createNumbersLedger, entryOf, numberPlace, numberRowKey, type SetNumbers } from './numbersLedger';
import { liveSessionOf, type ShownWorkout, subscribeWatchWorkoutReplay } from './replay';
import { nextWatchStamp } from './stamps';

/** What is typed for a set on the phone shows on the watch, and the other way round. */
export function relayNumbers(workout: ShownWorkout): () => void {
  let ledger = createNumbersLedger('');
  /** A set has no name for the watch yet. */
  let isWaiting = false;

  /** The running workout, with the ledger in step. */
  function sessionNow() {
    const session = liveSessionOf(workout);
    if (!session) return null;
    // Numbers of one workout must not land on the rows of another, so a new id starts an empty
    // ledger.
    if (ledger.sessionId !== session.id) ledger = createNumbersLedger(session.id);
    for (const numbers of ledger.follow(session)) {
      const key = numberRowKey(numbers);
      writeSessionDrafts(session.id, (local) => {
        const draft = local.drafts[key];
        // With 60 kg and 8 reps in both, the draft goes; one that says 9 reps differs from what
        // the ledger held and stays.
        const isTheirs = draft?.reps === numbers.reps && draft.loadKg === numbers.kg;
        return isTheirs ? withoutDraft(local, key) : local;
      });
    }
    return session;
  }

  const show = (numbers: SetNumbers): void =>
    writeSessionDrafts(ledger.sessionId, (local) =>
      withDraft(local, numberRowKey(numbers), { reps: numbers.reps, loadKg: numbers.kg }),
    );

  function hear({ sessionId, numbers, prepNumbers = [] }: NumbersMessage) {
    const session = sessionNow();
    if (session?.id !== sessionId) return;
    for (const entry of [...numbers, ...prepNumbers]) {
      const read = ledger.read(session, entry);
      // Nothing moves under the finger of whoever chooses a value.
      if (read && ledger.keep(read, true) && editedRow.get() !== numberRowKey(read)) show(read);
    }
  }

  const send = afterQuiet(() => {
    const session = sessionNow();
    if (!session) return;
    // The whole ledger goes out each time, not just the last change, so one message is enough to
    // bring the watch up to date.
    const entries = ledger.all().map((numbers) => entryOf(session, numbers));
    // An entry is null while it depends on a provisional set id. The others go out now, and the
    // next change of the workout asks again.
    isWaiting = entries.includes(null);
    const known = entries.filter((entry) => entry !== null);
    if (known.length === 0) return;
    const prepNumbers = known.filter(({ set }) => set === null);
    const message = {
      v: 1,
      kind: 'numbers',
      sessionId: session.id,
      numbers: known.filter(({ set }) => set !== null),
      ...(prepNumbers.length > 0 && { prepNumbers }),
      at: nextWatchStamp(session.id, 'numbers'),
    };
    widgetBridge.sendWatchLive(JSON.stringify(message));
  });

  function tell() {
    const change = changedRow.get();
    const session = change && sessionNow();
    const place = session && numberPlace(session, change.row);
    if (!place) return;
    const { reps, loadKg: kg } = change.values;
    const before = ledger.find(numberRowKey(place))?.numbers.at ?? 0;
    // The ledger refuses a phone entry that isn't later than the one it has. If the watch typed at
    // 1000 and this clock says 900, the stamp is at least 1001.
    const at = nextWatchStamp(session.id, 'numbers', Math.max(Date.now(), before + 1));
    ledger.keep({ ...place, kg, reps, at }, false);
    send.ask();
  }

  let edited = editedRow.get();
  function followEditing() {
    // Looked up before edited moves on, as it is the row just left that may have numbers from the
    // watch held back.
    const held = edited === null ? undefined : ledger.find(edited);
    edited = editedRow.get();
    if (held?.remote && sessionNow()) show(held.numbers);
  }

  return stopAll([
    changedRow.subscribe(tell),
    editedRow.subscribe(followEditing),
    workout.shown.subscribe(() => {
      // sessionNow stands first so that the ledger follows each change, even when nothing waits.
      if (sessionNow() && isWaiting) send.ask();
    }),
    subscribeWatchWorkoutReplay(workout, (message) => message.kind === 'numbers' && hear(message)),
    send.cancel,
  ]);
}
