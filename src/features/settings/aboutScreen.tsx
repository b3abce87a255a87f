/*
 * Lists the app's public links and, beneath them, its version and build. Each row hands its
 * address to `openPublicLink` and shows a dialog if that reports no success. Version and build
 * fall back to the "unknown" text separately, so one can be missing while the other still shows.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { LockIcon } from 'phosphor-react-native/src/icons/Lock';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { appBuild, appVersion } from '@/platform/device';
import { t } from '@/session/i18n/t';
import { openPublicLink, PUBLIC_LINKS } from '@/session/publicLinks';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { Card } from '@/ui/kit/card';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { SettingsPage } from './settingsPage';
import { RowCaret, RowContent } from './settingsRow';

/** Where to find help, what we have agreed on, and which version this is. */
export const AboutScreen = withReadingText(() => (
  <SettingsPage title={t('app:profile.rowAbout')}>
    <Card>
      <PublicLinkRow
        url={PUBLIC_LINKS.support}
        icon={QuestionIcon}
        label={t('app:settings.support')}
        note={t('app:settings.supportNote')}
      />
      <PublicLinkRow url={PUBLIC_LINKS.terms} icon={InfoIcon} label={t('onboarding:consent.legal.terms')} />
      <PublicLinkRow
        url={PUBLIC_LINKS.privacy}
        icon={LockIcon}
        label={t('onboarding:consent.legal.privacy')}
      />
    </Card>
    <Text testID="app-version" className="text-center text-muted-foreground text-row-subtitle">
      {t('app:settings.appVersion', {
        version: appVersion ?? t('app:settings.versionUnknown'),
        build: appBuild ?? t('app:settings.versionUnknown'),
      })}
    </Text>
  </SettingsPage>
));

interface PublicLinkRowProps {
  url: string;
  icon: Glyph;
  label: string;
  note?: string;
}

/**
 * The address is split off for the press, and the rest goes to `RowContent` unchanged. The label
 * also names the button for screen readers, which therefore hear it without the note.
 */
const PublicLinkRow = ({ url, ...content }: PublicLinkRowProps) => (
  <Pressable
    role="button"
    aria-label={content.label}
    className="focus-visible:-outline-offset-2 active:opacity-60"
    onPress={async () => {
      // The await matters: a bare promise is truthy, so the function would return here each time
      // and a link that didn't open would go untold.
      if (await openPublicLink(url)) return;
      tellByDialog({ title: t('app:settings.publicLinkFailed') });
    }}
  >
    <RowContent {...content}>
      <RowCaret />
    </RowContent>
  </Pressable>
);
