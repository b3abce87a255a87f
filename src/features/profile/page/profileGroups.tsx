/*
 * Builds the grouped link rows of the profile page, along with the heading that the page also uses
 * for the trainee's name. Each exported group hands its rows to Group, which adds the title and
 * the separators, and LinkRow turns a route and a name into a pressable row. The groups fetch no
 * text of their own: the lines about the plan come in as props, and the rest are fixed
 * translations.
 */
import { type Href, useRouter } from 'expo-router';
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BellIcon } from 'phosphor-react-native/src/icons/Bell';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { LockIcon } from 'phosphor-react-native/src/icons/Lock';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { TargetIcon } from 'phosphor-react-native/src/icons/Target';
import { ToolboxIcon } from 'phosphor-react-native/src/icons/Toolbox';
import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { UserCircleIcon } from 'phosphor-react-native/src/icons/UserCircle';
import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { usePrefetchGymProfile } from '@/domain/exercises/gym/gymProfile';
import { t } from '@/session/i18n/t';
import { ProfileNavRow } from '@/ui/chrome/profileNavRow';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Skeleton } from '@/ui/kit/skeleton';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';
import { AppearanceRow } from './appearanceRow';

/**
 * Shared by the heading and its skeleton, so that both have the same minimum height and padding
 * and the page doesn't jump when the text arrives.
 */
const HEADING_ROW = 'min-h-8 flex-row items-center gap-2 px-4';

interface ProfileGroupHeaderProps {
  title: string;
  /**
   * Left out altogether when empty or absent.
   */
  note?: string;
  /** A control at the row's end. */
  action?: ReactNode;
}

/**
 * The title is keyed by the layout key, so a change of text scale mounts it anew. It may shrink to
 * one cut line, while the action keeps its place at the end because only the text side flexes.
 */
export const ProfileGroupHeader = ({ title, note, action }: ProfileGroupHeaderProps) => (
  <View className={HEADING_ROW}>
    {/* Beside a long name the note has no room, and goes under it. */}
    <View className="min-w-0 flex-1 flex-row flex-wrap items-center gap-x-2">
      <SectionTitle key={useTextLayout().layoutKey} numberOfLines={1} className="shrink px-0">
        {title}
      </SectionTitle>
      {note && <Text className="shrink text-muted-foreground text-xs">{note}</Text>}
    </View>
    {action}
  </View>
);

/** Stands for a heading whose text is still to come. */
export const ProfileLabelSkeleton = ({ className }: { className?: string }) => (
  <View className={HEADING_ROW}>
    <Skeleton pulse className={cn('h-3', className)} />
  </View>
);

interface GroupProps {
  title: string;
  children: ReactNode;
}

/**
 * Separators are put in here, so rows are passed plainly, without any of their own. Children.map
 * counts a null or false child too, so a row that is left out by a condition would still get a
 * separator; a component such as AppearanceRow counts as one row, whatever it renders.
 */
const Group = ({ title, children }: GroupProps) => (
  <View className="gap-1">
    <ProfileGroupHeader title={title} />
    <Card>
      {Children.map(children, (row, index) => (
        <>
          {index > 0 && <CardSeparator />}
          {row}
        </>
      ))}
    </Card>
  </View>
);

interface LinkRowProps {
  to: Href;
  /** Names the row: "profile-row-goals". */
  name: string;
  glyph: Glyph;
  label: string;
  supporting?: string;
  /**
   * Says that the supporting line is still on its way, as opposed to a row that has none.
   */
  supportingLoading?: boolean;
}

/**
 * The order of the spreads matters. The text layout and wrapping come first and could be
 * overridden by a row's own props, while the test id and the press handler come last and always
 * hold. `to` and `name` are taken out beforehand, so they don't reach ProfileNavRow.
 */
function LinkRow({ to, name, ...row }: LinkRowProps) {
  const router = useRouter();
  return (
    <ProfileNavRow
      {...useTextLayout()}
      wrapSupporting
      {...row}
      testID={`profile-row-${name}`}
      onPress={() => router.push(to)}
    />
  );
}

interface PlanGroupProps {
  /** Absent until they are known. */
  goalsLine?: string;
  trainingLine?: string;
  nutritionLine?: string;
  /**
   * Applies to the goals, training and nutrition lines at once. The gym row has a fixed line and
   * doesn't wait.
   */
  loading?: boolean;
}

/** What the coaching is built on. */
export function PlanGroup({ goalsLine, trainingLine, nutritionLine, loading = false }: PlanGroupProps) {
  // Asks for the gym profile as soon as this group is on screen, ahead of a press on the gym row
  // below.
  usePrefetchGymProfile();
  // The first three rows get their lines from the caller. A line that is still undefined once
  // loading is over leaves its row without one, but the row can be pressed all the same.
  return (
    <Group title={t('app:profile.groupPlan')}>
      <LinkRow
        to="/profile/goals"
        name="goals"
        glyph={TargetIcon}
        label={t('app:profile.rowGoals')}
        supporting={goalsLine}
        supportingLoading={loading}
      />
      <LinkRow
        to="/profile/answers/training"
        name="training"
        glyph={BarbellIcon}
        label={t('app:profile.rowTraining')}
        supporting={trainingLine}
        supportingLoading={loading}
      />
      <LinkRow
        to="/profile/answers/nutrition"
        name="nutrition"
        glyph={ForkKnifeIcon}
        label={t('app:profile.rowNutrition')}
        supporting={nutritionLine}
        supportingLoading={loading}
      />
      <LinkRow
        to="/gym"
        name="gym"
        glyph={ToolboxIcon}
        label={t('gym:copy.screenTitle')}
        supporting={t('gym:copy.settingsRowSupporting')}
      />
    </Group>
  );
}

/**
 * Both lines here are fixed translations, so this group takes no props and has no loading state.
 */
export const AboutGroup = () => (
  <Group title={t('app:profile.groupAbout')}>
    <LinkRow
      to="/profile/answers/personal"
      name="personal"
      glyph={UserCircleIcon}
      label={t('app:profile.rowPersonal')}
      supporting={t('app:profile.rowPersonalSupporting')}
    />
    <LinkRow
      to="/profile/answers"
      name="answers"
      glyph={ChatCircleIcon}
      label={t('app:profile.answersRow')}
      supporting={t('app:profile.answersRowSupporting')}
    />
  </Group>
);

/**
 * AppearanceRow stands among the links but opens a sheet in place instead of going to a route. It
 * brings its own row and sheet, and Group still treats it as one child.
 */
export const AppGroup = () => (
  <Group title={t('app:profile.groupApp')}>
    <LinkRow
      to="/settings/notifications"
      name="notifications"
      glyph={BellIcon}
      label={t('app:profile.rowNotifications')}
    />
    <AppearanceRow />
    <LinkRow to="/settings" name="privacy" glyph={LockIcon} label={t('app:settings.privacy')} />
    <LinkRow to="/settings/account" name="account" glyph={UserIcon} label={t('app:settings.account')} />
    <LinkRow to="/settings/about" name="about" glyph={QuestionIcon} label={t('app:profile.rowAbout')} />
  </Group>
);
