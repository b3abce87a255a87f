/*
 * Draws the bar over a logged meal: a back button at one end and, when actions are given, an
 * overflow menu at the other, with an empty stretch between them that lets touches through. The
 * menu is put together by menuItems on each render from the page's callbacks and the My Meals
 * entry. The header keeps no state and decides nothing about saving; it only passes presses on.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { HeaderShell } from '@/ui/chrome/headerShell';
import { OverflowMenu, type OverflowMenuItem } from '@/ui/chrome/overflowMenu';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import type { useMyMealsEntry } from './useMyMealsEntry';

interface LoggedMealHeaderProps {
  /** Over a photo the controls are drawn for any picture. */
  overPhoto: boolean;
  onBack: () => void;
  /** Without them there is no meal. */
  actions?: Record<'onFeeling' | 'onAskUmo' | 'onShare' | 'onDelete', () => void>;
  /**
   * Can be empty, in which case the menu offers neither eating the meal again nor keeping it.
   */
  myMeals: ReturnType<typeof useMyMealsEntry>;
}

/** The way back, and what can be done with the whole meal. */
export function LoggedMealHeader({ overPhoto, onBack, actions, myMeals }: LoggedMealHeaderProps) {
  // Both controls take the same surface, so they change together when the photo goes.
  const surface = overPhoto ? 'media' : 'content';
  return (
    <HeaderShell material={false}>
      <GlassIconButton
        size={GLASS_NAVIGATION_CONTROL_SIZE}
        surface={surface}
        accessibilityLabel={t('common:actions.back')}
        fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" weight="bold" />}
        onPress={onBack}
      />
      <View className="pointer-events-none flex-1" />
      {actions && (
        <OverflowMenu
          surface={surface}
          accessibilityLabel={t('app:loggedMeal.menuLabel')}
          items={menuItems(actions, myMeals)}
        />
      )}
    </HeaderShell>
  );
}

function menuItems(
  { onFeeling, onAskUmo, onShare, onDelete }: NonNullable<LoggedMealHeaderProps['actions']>,
  myMeals: LoggedMealHeaderProps['myMeals'],
): OverflowMenuItem[] {
  // These entries come first in the menu, ahead of the ones that are there for any meal.
  const again: OverflowMenuItem[] = myMeals
    ? [{ key: 'add-today', label: t('app:loggedMeal.addToday'), onPress: myMeals.onAddToday }]
    : [];
  // Undefined is not the same as false here: false offers to save, true offers to remove, and
  // undefined leaves the entry out while eating again stays on offer.
  if (myMeals?.saved !== undefined) {
    const label = t(myMeals.saved ? 'app:loggedMeal.removeFromMyMeals' : 'app:loggedMeal.saveToMyMeals');
    again.push({ key: 'my-meals', label, onPress: myMeals.onToggleSaved });
  }
  return [
    ...again,
    { key: 'feeling', label: t('app:loggedMeal.feeling.menuEntry'), onPress: onFeeling },
    { key: 'ask', label: t('app:loggedMeal.askUmo'), onPress: onAskUmo },
    { key: 'share', label: t('common:actions.share'), onPress: onShare },
    { key: 'delete', label: t('app:loggedMeal.delete'), destructive: true, onPress: onDelete },
  ];
}
