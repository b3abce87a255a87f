import { QueryClient } from '@tanstack/react-query';
import { createSharedState } from '@/platform/sharedState';
import { objectOfSession, sessionObject } from './sessionObject';
import type { Session } from './useSession';

test('what a session listens to is quiet once it is over, and the next one hears all of it', () => {
  const news = createSharedState(0);
  const heard: string[] = [];
  const listener = sessionObject(({ sessionId, listen }) => {
    for (const ear of ['left', 'right']) {
      listen(news.subscribe, () => heard.push(`${sessionId} ${ear} ${news.get()}`));
    }
    return {};
  });
  let current = 1;
  const signIn = (sessionGeneration: number) => {
    current = sessionGeneration;
    const isSessionCurrent = (generation: number) => generation === current;
    const session = { api: {}, sessionId: `${sessionGeneration}`, sessionGeneration, isSessionCurrent };
    objectOfSession(listener, session as unknown as Session, new QueryClient());
  };
  signIn(1);
  news.set(1);
  signIn(2);
  news.set(2);
  expect(heard).toEqual(['1 left 1', '1 right 1', '2 left 2', '2 right 2']);
});
