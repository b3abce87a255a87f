/*
 * Checks the limits of a turn's input on both sides of the size bound and by the message of each
 * refusal.
 */
import { IMAGE_MAX_BYTES, turnSendInputSchema } from './turn';

const picture = (bytes: number, type = 'image/png') => new File([new Uint8Array(bytes)], 'plate', { type });

test.each([
  ['a picture as large as may be', { image: picture(IMAGE_MAX_BYTES) }, undefined],
  ['a larger picture', { image: picture(IMAGE_MAX_BYTES + 1) }, 'Too big'],
  ['a moving picture', { image: picture(1, 'image/gif') }, 'Invalid option'],
  ['blank text', { text: '  ' }, 'Too small'],
  ['nothing', {}, 'text or image is required'],
])('a turn with %s', (_, turn, message) => {
  const issues = turnSendInputSchema.safeParse(turn).error?.issues.map((issue) => issue.message);
  // A turn that passes has no error, so both sides are undefined; otherwise exactly one issue is
  // expected.
  expect(issues).toEqual(message && [expect.stringContaining(message)]);
});
