import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { ChartLineUpIcon } from 'phosphor-react-native/src/icons/ChartLineUp';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { HouseIcon } from 'phosphor-react-native/src/icons/House';
import { t } from '@/session/i18n/t';
import type { TabName } from '@/ui/chrome/tabHeader';
import type { IconProps } from '@/ui/kit/icon';

export interface AppTab {
  name: TabName;
  href: `/${TabName}`;
  label: string;
  icon: Glyph;
  /** Of the active tab's icon, where filling it would change nothing. */
  litWeight?: IconProps['weight'];
}

/** The tabs in their order, from the right. */
export const APP_TABS: readonly AppTab[] = [
  { name: 'today', href: '/today', label: t('common:tabs.today'), icon: HouseIcon },
  { name: 'nutrition', href: '/nutrition', label: t('common:tabs.nutrition'), icon: ForkKnifeIcon },
  { name: 'training', href: '/training', label: t('common:tabs.training'), icon: BarbellIcon },
  {
    name: 'progress',
    href: '/progress',
    label: t('common:tabs.progress'),
    icon: ChartLineUpIcon,
    litWeight: 'bold',
  },
];

/** A tab's place among them; -1 for what is no tab. */
export const appTabOrder = (name: string): number => APP_TABS.findIndex((tab) => tab.name === name);
