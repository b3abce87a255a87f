/*
 * Maps names of system symbols to Phosphor components, for places where the symbol itself is not
 * drawn. Each icon comes from its own module, so a bundler need not take in the whole set to reach
 * these few. The ending ".fill" picks no filled glyph: "play.fill" gives plain PlayIcon, and its
 * weight is up to whoever draws it.
 */
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PaperPlaneRightIcon } from 'phosphor-react-native/src/icons/PaperPlaneRight';
import { PauseIcon } from 'phosphor-react-native/src/icons/Pause';
import { PencilIcon } from 'phosphor-react-native/src/icons/Pencil';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { XIcon } from 'phosphor-react-native/src/icons/X';

/** The glyph drawn for a system symbol's name. */
export const SF_FALLBACK_ICONS = {
  'arrow.clockwise': ArrowClockwiseIcon,
  'arrow.left': ArrowLeftIcon,
  'bubble.left.fill': ChatCircleIcon,
  'camera.fill': CameraIcon,
  checkmark: CheckIcon,
  'figure.walk': PersonSimpleWalkIcon,
  'heart.text.square': HeartIcon,
  minus: MinusIcon,
  'pause.fill': PauseIcon,
  'paperplane.fill': PaperPlaneRightIcon,
  'play.fill': PlayIcon,
  sparkles: SparkleIcon,
  pencil: PencilIcon,
  plus: PlusIcon,
  xmark: XIcon,
};

/**
 * Follows the map's keys, so a new entry is allowed at once and a removed one fails type checking
 * wherever it is still named.
 */
export type SymbolName = keyof typeof SF_FALLBACK_ICONS;
