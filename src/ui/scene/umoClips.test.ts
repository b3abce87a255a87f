/*
 * Bundles two files per platform and checks that the reference to the clips module appears only
 * for web with the flag set.
 */
import { bundled } from '@/testing/bundled';

const ON = { EXPO_PUBLIC_UMO_CLIPS: '1' };

test.each(['src/features/today/hero/umoLayer.tsx', 'src/features/welcome/props.tsx'])(
  'only a browser’s build that is told so finds the clips in %s',
  (file) => {
    expect(bundled(file, 'web', ON)).toContain('./movingUmo');
    expect(bundled(file, 'web')).not.toContain('./movingUmo');
    expect(bundled(file, 'android', ON)).not.toContain('./movingUmo');
  },
);
