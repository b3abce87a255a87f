/*
 * Gives settings pages one frame: a header with the title and a way back to the profile, above
 * evenly spaced content.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';

interface SettingsPageProps {
  title: string;
  /** Reading anew. */
  busy?: boolean;
  /**
   * Goes to ScreenLayout with busy and dock, unchanged, through the rest of the props.
   */
  onRefresh?: () => Promise<unknown>;
  dock?: ReactNode;
  children: ReactNode;
}

/** The frame of every page of the settings. */
export const SettingsPage = ({ title, children, ...layout }: SettingsPageProps) => (
  <ScreenLayout
    {...layout}
    ambient="focused"
    header={(scroll) => <BackTitleHeader scroll={scroll} title={title} home="/profile" />}
  >
    <View className="gap-6 px-5 pb-8">{children}</View>
  </ScreenLayout>
);
