import type { assistedPress as onPhone } from './assistedPress';

/** Keyboards and screen readers click without a pointer, which browsers tell by a click that counts nothing. */
export const assistedPress: typeof onPhone = (activate) => ({
  onPress({ nativeEvent }) {
    if ('detail' in nativeEvent && nativeEvent.detail === 0) activate();
  },
});
