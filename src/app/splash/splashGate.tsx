import { CoverGate } from './coverGate';
import { ShowreelGate } from './showreelGate';
import { SPLASH_VARIANT } from './splashVariants';

/** Covers the whole app until `ready` has been true once, and never again. */
export const SplashGate = SPLASH_VARIANT === 'showreel' ? ShowreelGate : CoverGate;
