import { initTraineeSentry, scrubSentryEvent } from './crashClient';

test('nothing starts without a destination', () => {
  const start = jest.fn();
  expect(initTraineeSentry(undefined, start)).toBe(false);
  expect(start).not.toHaveBeenCalled();
});

test('a report leaves without a trace of the person', () => {
  const event = {
    level: 'error',
    user: { id: '7' },
    request: { url: 'https://x.io' },
    message: 'dana@example.com',
    exception: { values: [{ type: 'TypeError', value: 'דנה', stacktrace: { frames: [] } }] },
    breadcrumbs: [{ category: 'ui', message: '052-1234567', data: { to: 'dana@example.com' } }],
    extra: { phone: '0521234567', none: undefined },
  };
  expect(scrubSentryEvent(event)).toEqual({
    level: 'error',
    message: '[email]',
    exception: { values: [{ type: 'TypeError', stacktrace: { frames: [] } }] },
    breadcrumbs: [{ category: 'ui', message: '[טלפון]', data: { to: '[email]' } }],
    extra: { phone: '[טלפון]', none: null },
  });
});
