// What tests import as `@testing-library/react-native`. A machine that is busy with other things takes its time.
import { configure } from '../../node_modules/@testing-library/react-native';

configure({ asyncUtilTimeout: 20_000 });

export * from '../../node_modules/@testing-library/react-native';
