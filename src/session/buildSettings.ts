/**
 * Every setting of the build, read once. The bundler puts a value in place of each `process.env.EXPO_PUBLIC_…`
 * written out in full, so what a build isn't given never reaches its bundle.
 */

/** The HTTPS origin of the coaching service. */
export const TRAINEE_API_ORIGIN = process.env.EXPO_PUBLIC_TRAINEE_API_ORIGIN ?? '';
/** The origin that says whether this build may still run; always the production service. */
export const APP_STATUS_ORIGIN = process.env.EXPO_PUBLIC_APP_STATUS_ORIGIN ?? '';
/** The HTTPS origin of the public pages: terms, privacy, support. */
export const PUBLIC_SITE_ORIGIN = process.env.EXPO_PUBLIC_SITE_ORIGIN ?? '';
/** The origin of the styles that maps are drawn from, at /styles/positron and /styles/dark. */
export const MAP_STYLE_ORIGIN = process.env.EXPO_PUBLIC_MAP_STYLE_ORIGIN ?? '';

/** Opens the development login and logs failed requests. Off in a release. */
export const IS_DEV = process.env.EXPO_PUBLIC_IS_DEV === '1';
/** Pages whose host ends with this, a text beginning with a dot, show the development tools. */
export const DEVELOPMENT_HOST_SUFFIX = process.env.EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX;
/** The domain suffix of the private network in which development machines serve the API. */
export const MESH_HOST_SUFFIX = process.env.EXPO_PUBLIC_MESH_HOST_SUFFIX;

/** The development login of this build: its opt-in phrase, its proof, and the phones that use it. Others hold no proof. */
export const DEVELOPMENT_LOGIN_OPT_IN = process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_OPT_IN;
export const DEVELOPMENT_LOGIN_PROOF =
  process.env.EXPO_PUBLIC_IS_DEV === '1' && process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_OPT_IN
    ? process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF
    : undefined;
export const DEVELOPMENT_LOGIN_PHONES = process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_PHONES ?? '';

/** "1" lets several trainees share a phone number, told apart by a suffix. */
export const PHONE_ALIASES = process.env.EXPO_PUBLIC_PHONE_ALIASES;
/** The coaches' WhatsApp numbers, digits only. */
export const COACH_LINE_NUMBER = process.env.EXPO_PUBLIC_COACH_LINE_NUMBER ?? '';
export const COACH_LINE_DEVELOPMENT_NUMBER = process.env.EXPO_PUBLIC_COACH_LINE_DEVELOPMENT_NUMBER ?? '';
/** Shows the tabs of a wide page instead of the phone's. */
export const WEB_TAB_LAYOUT = process.env.EXPO_PUBLIC_WEB_TAB_LAYOUT === '1';

// EXPO_PUBLIC_UMO_CLIPS, "1" for a browser's build in which the coach moves, is read where his films are asked for: the
// bundler leaves them out of any other build.
