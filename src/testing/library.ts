// What tests import as `@testing-library/react-native`. A machine that is busy with other things takes its time.
import { cleanup, configure } from '../../node_modules/@testing-library/react-native';

configure({ asyncUtilTimeout: 20_000 });

// The views of a test go as soon as it ends. The library by itself waits a moment, and what arrives then is told as a fault.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));
afterEach(cleanup);

export * from '../../node_modules/@testing-library/react-native';
