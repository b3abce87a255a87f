/*
 * Checks what the day screen and the volume drawer do while a superset is still being saved.
 * Pairing moves the last exercise up beside the first, so positions in the list are about to shift
 * while the user can still press buttons. The helper pairing builds a day of three exercises,
 * slows the service down and starts the pairing; each test then presses at once, waits for the
 * writes to settle and looks at the stored draft.
 */
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { useProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { DayStep } from './day/dayStep';
import { useBuilderDay } from './day/useBuilderDay';
import { VolumeDrawer } from './review/volumeDrawer';

/**
 * Null until the flow has an open programme, so the small screens below render nothing before
 * that.
 */
const useOpen = () => {
  const { flow } = useProgramImport();
  return 'open' in flow ? flow.open : null;
};

function FirstDay() {
  const open = useOpen();
  const day = useBuilderDay(open, 0);
  return open && <DayStep day={day} open={open} />;
}

/**
 * Wires the drawer to the real write action, with the back as its group; the remaining props are
 * inert.
 */
function BackSets() {
  const { actions } = useProgramImport();
  const open = useOpen();
  if (!open) return null;
  const { write } = actions;
  const rest = { weekdays: [], fresh: new Set<string>(), onClose() {}, onAdd() {} };
  return <VolumeDrawer open group="back" view={open.view} onWrite={write} {...rest} />;
}

/** A day whose first and last exercise are just becoming a superset: the last moves up, when the service has heard of it. */
async function pairing(screenOfIt: React.ReactElement) {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(useProgramImport, { wrapper });
  const { actions } = result.current;
  // Reads result.current at each try, since a copy taken earlier would never show the writes
  // ending.
  const settled = () => waitFor(() => expect(result.current.writes.underWay).toBe(false));
  await act(async () => void actions.build('built'));
  await waitFor(() => expect(result.current.flow.phase).toBe('editing'));
  const { flow } = result.current;
  const candidates = 'open' in flow ? flow.open.view.candidates : [];
  const lines = ['Machine Chest Press', 'Plank', 'Seated Cable Row'].map((name) => ({
    kind: 'addLine' as const,
    sessionIndex: 0,
    candidateIndex: candidates.find(({ nameEn }) => nameEn === name)?.index ?? -1,
  }));
  await act(async () => actions.write([{ kind: 'addSession', rawTitle: 'יום' }, ...lines]));
  await settled();
  await render(screenOfIt, { wrapper });
  // Set only after the three lines are saved, so that the one delay is left for the pairing and
  // not spent on the setup.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await act(async () =>
    actions.write([{ kind: 'pairLines', sessionIndex: 0, lineIndex: 0, partnerLineIndex: 2 }]),
  );
  // Returned without calling settled, so the caller can act while the pairing is under way. The
  // function day reads the newest stored import at the moment it is called, so it belongs after
  // settled.
  return { settled, day: () => trainee.imports.at(-1)?.draft.sessions[0]?.lines };
}

test('no other exercise goes for the one whose muscles are taken off', async () => {
  const { settled, day } = await pairing(<FirstDay />);
  await fireEvent.press(screen.getByTestId('program-builder-muscle-abdominals'));
  await fireEvent.press(screen.getByTestId('program-builder-section-exercises'));
  await settled();
  // The abdominals belong to the day's middle exercise before the move. All three lines must still
  // be there, so a removal aimed at an old position would show.
  expect(day()).toHaveLength(3);
});

test('no other exercise gets the sets', async () => {
  const { settled, day } = await pairing(<BackSets />);
  const more = t('training:programBuilder.volumeDrawer.moreOf', { exercise: '' });
  for (const button of screen.queryAllByRole('button', { name: new RegExp(more) })) {
    await fireEvent.press(button);
  }
  await fireEvent.press(screen.getByTestId('program-builder-save-volume'));
  await settled();
  // The lines were added without sets, so null in all three places shows that no set count was
  // written to any of them.
  expect(day()?.map((line) => (line.kind === 'dropped' ? null : line.sets))).toEqual([null, null, null]);
});
