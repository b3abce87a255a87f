/*
 * Writes fifteen numbered texts over a line that loses, drops and delays requests, while the
 * trainee keeps switching conversations, beginning new ones, closing notices, leaving the screen
 * and restarting the app. Then the line is mended and the waiting messages are helped along until
 * none is left. Each text must then stand exactly once, counting the service's conversations and
 * the composer together. The order of actions and pauses is computed from the text's number, so
 * each run takes the same steps.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { outgoing } from '@/domain/chat/outgoing';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { newMessage, openConversation } from '../../../service/areas/chat/conversations';
import { pace } from '../../../service/areas/chat/pace';
import { ChatScreen } from './chatScreen';

jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigation: () => ({ isFocused: () => true, setParams: () => undefined }),
  useIsFocused: () => true,
}));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));

beforeAll(() => {
  pace.stepMs = 0;
  // What goes wrong on the way is told there.
  for (const way of ['warn', 'error'] as const) jest.spyOn(console, way).mockImplementation();
});

/**
 * Called again after each restart, because mend clears the way for the restart itself.
 */
function worsen() {
  spoil({ effect: { kind: 'loseAnswer' }, every: 3 });
  spoil({ effect: { kind: 'drop' }, every: 5 });
  for (const name of ['list', 'create']) {
    spoil({ procedure: `chat.${name}`, effect: { kind: 'delay', ms: 2000 } });
  }
}

const hidden = { includeHiddenElements: true };
const composer = () => screen.getByTestId('chat-composer');
const conversations = () => screen.queryAllByTestId('chat-conversation', hidden);
/**
 * Does nothing when nothing was found: the divisor is then 1, so index 0 is read from an empty
 * list. Otherwise the place wraps around; place 5 among 2 elements presses the one at index 1.
 */
async function pressOne(found: ReturnType<typeof conversations>, place = 0) {
  const one = found[place % Math.max(1, found.length)];
  if (one) await fireEvent.press(one);
}

test('what is written in several conversations over a bad line stands in one of them, once', async () => {
  const trainee = traineeWith('joined');
  for (const title of ['ראשונה', 'שנייה']) {
    const messages = [newMessage({ direction: 'out', content: 'שלום' })];
    openConversation(trainee, { kind: 'manual', title, messages });
  }
  let app = await openApp(trainee);
  // Reads app when called, so that after a restart the screen is rendered in the new app's
  // wrapper.
  const open = () => render(<ChatScreen params={{}} asSheet={false} />, { wrapper: app.wrapper });
  await open();
  worsen();

  // The brackets keep the texts apart in a plain search: "(1)" isn't found inside "(10)".
  const written = Array.from({ length: 15 }, (_, place) => `(${place})`);
  const doings = [
    (place: number) => pressOne(conversations(), place),
    () => pressOne(screen.queryAllByLabelText('שיחה חדשה', hidden)),
    () => pressOne(screen.queryAllByLabelText('סגירת ההתראה')),
    async () => {
      await screen.unmount();
      await open();
    },
    async () => {
      mend();
      app = await app.restart();
      worsen();
      await open();
    },
  ];
  for (const [place, text] of written.entries()) {
    // Adds to what the composer holds, since texts that came back to it would otherwise be
    // overwritten and lost by the test itself.
    await fireEvent.changeText(composer(), `${composer().props.value}${text}`);
    await fireEvent.press(screen.getByLabelText('שליחה'));
    // Pauses between 0 and 180 ms in a scattered order: 0, 70, 140, 10, 80 and so on.
    await pass(((place * 7) % 20) * 10);
    // Steps of 3 through 5 actions go 0, 3, 1, 4, 2 and begin again, so each action runs three
    // times over the 15 texts.
    await doings[(place * 3) % doings.length]?.(place);
  }

  /** Where each text stands: in the conversations, or in the composer again. */
  const places = () => {
    const messages = trainee.chat.conversations.flatMap((conversation) => conversation.messages);
    const said = messages.filter(({ direction }) => direction === 'in').map(({ content }) => content);
    return [...said, composer().props.value].join();
  };
  const isSomewhere = (text: string) => places().includes(text);
  mend();
  // An empty outbox alone isn't enough, as a text could be in neither place for a moment.
  for (let round = 0; outgoing.get().value.length > 0 || !written.every(isSomewhere); round += 1) {
    if (round > 200) throw new Error('some of it never left');
    await pressOne(screen.queryAllByText(/לנסות שוב/));
    await pass(200);
    // What has failed waits for the trainee in its own conversation.
    if (round % 5 === 4) await pressOne(conversations(), (round - 4) / 5);
  }
  // Splitting at a text gives two parts when it occurs once; one part means it was lost, three
  // that it arrived twice.
  expect(written.filter((text) => places().split(text).length !== 2)).toEqual([]);
});
