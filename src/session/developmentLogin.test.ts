/*
 * Checks when the development login is on and for which phones. One build that passes every
 * condition serves as the base, and the tests change one part of it at a time, so a null result
 * points at that part.
 */
import * as settings from './buildSettings';
import { developmentLoginAppliesTo, resolveDevelopmentLoginConfig } from './developmentLogin';

jest.mock('./buildSettings', () => ({ MESH_HOST_SUFFIX: '.mesh.test' }));

/**
 * 48 characters are enough, while 47 turn the login off below.
 */
const proof = 'p'.repeat(48);
const build = {
  enabled: true,
  optIn: 'local-build-may-sign-in-with-the-proof',
  proof,
  phoneList: '050-000-0099, nonsense',
  apiOrigin: 'https://localhost:8443',
};

test('a local development build signs its listed phones in with its proof', () => {
  const config = resolveDevelopmentLoginConfig(build);
  // The local spelling comes out in international form, and "nonsense" is dropped without spoiling
  // the list.
  expect(config).toEqual({ proof, phones: ['+972500000099'] });
  expect(developmentLoginAppliesTo(config, '0500000099')).toBe(true);
  expect(developmentLoginAppliesTo(config, '0500000098')).toBe(false);
  expect(developmentLoginAppliesTo(null, '0500000099')).toBe(false);
});

// The port plays no part, and a host that merely begins with "localhost" is not local.
test.each([
  ['https://[::1]', true],
  ['https://desk.mesh.test', true],
  ['https://localhost.evil.test', false],
  ['https://api.test', false],
  ['', false],
])('with the API at %s it works: %p', (apiOrigin, works) => {
  expect(resolveDevelopmentLoginConfig({ ...build, apiOrigin }) !== null).toBe(works);
});

test('without a private network, only this machine is local', () => {
  jest.replaceProperty(settings, 'MESH_HOST_SUFFIX', '');
  expect(resolveDevelopmentLoginConfig({ ...build, apiOrigin: 'https://api.test' })).toBeNull();
  expect(resolveDevelopmentLoginConfig(build)).not.toBeNull();
  jest.restoreAllMocks();
});

// The opt-in must match to the letter, case included, and a list of blanks holds no phone.
test.each([
  { enabled: false },
  { optIn: 'LOCAL-build-may-sign-in-with-the-proof' },
  { optIn: undefined },
  { proof: undefined },
  { proof: 'p'.repeat(47) },
  { proof: 'p'.repeat(257) },
  { phoneList: ' , ' },
])('it is off with %j', (change) => {
  expect(resolveDevelopmentLoginConfig({ ...build, ...change })).toBeNull();
});
