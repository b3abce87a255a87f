/*
 * Gives each kind of lobby action its tone and icon from a single table, so that whoever draws an
 * action needn't tell the kinds apart.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CalendarCheckIcon } from 'phosphor-react-native/src/icons/CalendarCheck';
import { CalendarSlashIcon } from 'phosphor-react-native/src/icons/CalendarSlash';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { ClipboardTextIcon } from 'phosphor-react-native/src/icons/ClipboardText';
import { LightningIcon } from 'phosphor-react-native/src/icons/Lightning';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import type { IconProps } from '@/ui/kit/icon';
import { TONES, type Tone } from '@/ui/scene/tones';
import type { LobbyAction } from '../model/lobbyActions';

/**
 * Keyed by the kinds of LobbyAction, so a new kind doesn't compile until it has a look here. Looks
 * may be shared: cardio and walk differ by icon alone, workout and other not at all.
 */
const LOOKS: Record<LobbyAction['kind'], { tone: Tone; icon: IconProps['as'] }> = {
  workout: { tone: TONES.workout, icon: BarbellIcon },
  other: { tone: TONES.workout, icon: BarbellIcon },
  short: { tone: TONES.short, icon: LightningIcon },
  cardio: { tone: TONES.walk, icon: PersonSimpleRunIcon },
  walk: { tone: TONES.walk, icon: PersonSimpleWalkIcon },
  skip: { tone: TONES.skip, icon: CalendarSlashIcon },
  pullIn: { tone: TONES.workout, icon: CalendarCheckIcon },
  chat: { tone: TONES.neutral, icon: ChatCircleIcon },
  recap: { tone: TONES.done, icon: ClipboardTextIcon },
};

/**
 * Hands out the table's own entry, which is shared by all callers: read or spread it, but don't
 * change it.
 */
export const actionLook = ({ kind }: Pick<LobbyAction, 'kind'>) => LOOKS[kind];
