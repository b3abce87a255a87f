// What tests import as `@testing-library/react-native`.
import { cleanup, configure } from '../../node_modules/@testing-library/react-native';

// By then the app has tried most things again that got lost on the way.
configure({ asyncUtilTimeout: 20_000 });

// The views of a test go as soon as it ends. The library by itself waits a moment, and what arrives then is told as a fault.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));
afterEach(cleanup);

export * from '../../node_modules/@testing-library/react-native';
