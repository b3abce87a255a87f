import { randomBytes } from 'node:crypto';
import { signedIn } from '../procedures';

const newToken = () => ({ token: randomBytes(24).toString('hex') });

// Widgets and watches aren't served from here, so nothing asks for their tokens again.
export const widgets = { issueToken: signedIn.widgets.issueToken.handler(newToken) };
export const watch = { issueToken: signedIn.watch.issueToken.handler(newToken) };
