/*
 * Drives the import sheet through whole flows: text is typed in, read, reviewed, and then
 * confirmed, replaced or left. The app and its trainee come from the testing helpers, and spoil
 * delays or drops single calls so that the order of events can be tested. Results are read from
 * the screen and from the trainee's records.
 */
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useProgramImport } from '@/domain/program/import/programImport';
import { t } from '@/session/i18n/t';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { ProgramImportSheet } from './programImportSheet';

// The sheet asks for a router when it renders. Here its navigation does nothing, so the tests stay
// on the sheet.
jest.mock('expo-router', () => ({ useRouter: () => ({ push: jest.fn(), dismissTo: jest.fn() }) }));

/**
 * One day with two lines. The second matches no exercise and stays unresolved, which gives the
 * tests a drop button to press.
 */
const PROGRAM = 'יום א׳\nPlank 3x30 sec\nריקוד עם אבוקה 2x10';
/**
 * Has another day title, which shows which of the two texts was read.
 */
const OTHER = 'יום ב׳\nPlank 4x40 sec';

/**
 * Waits for the element to appear, so a press can directly follow a step that is still loading.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const pressLabelled = async (label: string) =>
  fireEvent.press(await screen.findByRole('button', { name: label }));

const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

/**
 * The hook and the sheet are rendered apart under one wrapper and share the import's state, so
 * bring() called on the hook opens the sheet.
 */
async function openSheet() {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(useProgramImport, { wrapper });
  await render(<ProgramImportSheet />, { wrapper });
  await act(async () => void result.current.actions.bring());
  return trainee;
}

async function bringText(text: string) {
  await press('program-import-source-text');
  await fireEvent.changeText(await screen.findByTestId('program-import-text'), text);
  await press('program-import-read-text');
}

// The drop takes 300 ms, so the confirmation is still waiting for it when the sheet is closed.
// Passing 500 ms outlasts the delay: a confirmation that was still alive would have changed the
// plan by then.
test('a programme isn’t taken behind the question whether to leave it', async () => {
  const trainee = await openSheet();
  const before = trainee.training.plan?.program.id;
  await bringText(PROGRAM);
  spoil({ procedure: 'programImport.fix', effect: { kind: 'delay', ms: 300 } });
  await pressLabelled(t('training:programImport.review.dropAction'));
  await press('program-import-confirm');
  await pressLabelled(t('ui:sheet.close'));
  await screen.findByTestId('program-import-leave');
  await pass(500);
  expect(trainee.training.plan?.program.id).toBe(before);
  await press('program-import-leave');
  await waitFor(() => expect(trainee.imports.at(-1)?.isOpen).toBe(false));
  expect(trainee.training.plan?.program.id).toBe(before);
});

// Only the first start is dropped, so the retry gets through without the text being typed again.
test('a text that got lost is sent again, and waits in the sheet for whoever gives up', async () => {
  const trainee = await openSheet();
  await bringText(PROGRAM);
  await pressLabelled(t('training:programImport.review.uploadAnother'));
  spoil({ procedure: 'programImport.start', effect: { kind: 'drop' }, times: 1 });
  await bringText(OTHER);
  await press('program-import-retry');
  await screen.findByTestId('program-import-line-0-0');
  expect(trainee.imports.at(-1)?.draft.sessions[0]?.rawTitle).toBe('יום ב׳');
  await pressLabelled(t('training:programImport.review.uploadAnother'));
  expect((await screen.findByTestId('program-import-text')).props.value).toBe(OTHER);
});

test('the phone’s back asks before a programme under review is left, and takes the question back', async () => {
  await openSheet();
  await bringText(PROGRAM);
  await screen.findByTestId('program-import-line-0-1');
  await back();
  await screen.findByTestId('program-import-leave');
  await back();
  await screen.findByTestId('program-import-line-0-1');
});
