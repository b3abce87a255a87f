/*
 * Shows the verified phone number and docks two buttons below it, for signing out and for deleting
 * the account. Both go through `leave` in `useLeaving`, which asks first, marks the buttons busy,
 * and then runs the ending that it was given. The screen and the hook read the same bootstrap
 * data, one for the number and the other for the form of address at sign-out.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { formatPhoneDisplay } from '@/domain/phone/phoneNumber';
import { deleteAccount } from '@/domain/settings/deleteAccount';
import { AnswersFacts } from '@/features/profile/answers/answersFacts';
import { completeSettingsLogout } from '@/features/signIn/secureLogout';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { hasUnsentEntries } from '@/session/hasUnsentEntries';
import { profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { useBootstrap } from '@/session/query/useBootstrap';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { useSession } from '@/session/useSession';
import { DockGround } from '@/ui/chrome/dockGround';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { QueryState } from '@/ui/kit/queryState';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { SettingsPage } from './settingsPage';

/** Whose account this is, and the ways out of it. */
export const AccountScreen = withReadingText(() => {
  // The dock depends on `data` alone, so the ways out stay hidden until the account has loaded,
  // and remain when a later refresh fails but the data is kept.
  const { data, isPending, isError, isRefetchError, isRefetching, refetch } = useBootstrap();
  return (
    <SettingsPage
      title={t('app:settings.account')}
      busy={isRefetching}
      onRefresh={refetch}
      dock={data && <WaysOut />}
    >
      <QueryState
        flush
        pending={isPending}
        error={isError}
        refetchError={isRefetchError}
        hasData={data !== undefined}
      >
        <AnswersFacts
          facts={[
            {
              key: 'verified-number',
              label: t('app:settings.verifiedNumber'),
              value: formatPhoneDisplay(data?.verifiedPhone ?? ''),
              bidi: true,
            },
          ]}
        />
      </QueryState>
    </SettingsPage>
  );
});

/**
 * One `isLeaving` serves both buttons, so while either way is under way the other shows busy too.
 */
function WaysOut() {
  const { isLeaving, logout, leaveForGood } = useLeaving();
  // The inset is added to the 12 points of padding: an inset of 34 gives 46 below the note.
  const inset = useStableBottomInset();
  return (
    <View className="gap-3 px-5 pt-3" style={{ paddingBottom: inset + 12 }}>
      <DockGround />
      <GlassPillButton
        variant="activity"
        tone="destructive"
        label={t('app:settings.logout')}
        busy={isLeaving}
        onPress={logout}
      />
      <View className="gap-2">
        <GlassPillButton
          testID="delete-account-button"
          variant="activity"
          tone="destructive"
          label={t('app:settings.deleteAccount')}
          busy={isLeaving}
          onPress={leaveForGood}
        />
        <Text className="text-center text-muted-foreground text-row-subtitle">
          {t('app:settings.deleteAccountNote')}
        </Text>
      </View>
    </View>
  );
}

/** Both ways end the session, which takes the trainee away from here. */
function useLeaving() {
  const session = useSession();
  const address = profileCopyAddress(useBootstrap().data);
  const suffix = useAddressSuffix();
  const [isLeaving, setLeaving] = useState(false);

  // The question has whatever shape `askToConfirm` takes, and `end` is the work to do after a yes.
  // `end` should deal with its own failures: if it rejects, the line that clears the busy state is
  // never reached.
  async function leave(question: Parameters<typeof askToConfirm>[0], end: () => Promise<void>) {
    // Declining returns before anything is marked busy, so the buttons stay as they were.
    if (!(await askToConfirm(question))) return;
    setLeaving(true);
    await end();
    setLeaving(false);
  }

  const logout = useWhenIdle(async () => {
    // Looked up before asking, because the answer picks the body of the question: a warning when
    // entries haven't been sent, the plain confirmation otherwise.
    const losesEntries = await hasUnsentEntries();
    await leave(
      {
        title: t('app:settings.logout'),
        body: t(losesEntries ? 'app:settings.logoutUnsent' : 'app:settings.logoutConfirm'),
        confirm: t('app:settings.logout'),
      },
      () => completeSettingsLogout(session.logout, () => {}, address),
    );
  });

  // Works like `logout` but asks its own question and ends with the deletion, whose failure is
  // handled right here.
  const leaveForGood = () =>
    leave(
      {
        title: t('app:settings.deleteAccountConfirmTitle'),
        body: t('app:settings.deleteAccountConfirmBody'),
        confirm: t(`app:settings.deleteAccountConfirmAction${suffix}`),
      },
      async () => {
        // The catch keeps the failure inside `end`, so `leave` goes on to free the buttons and the
        // trainee can try again.
        try {
          await deleteAccount(session);
        } catch (error) {
          // The log keeps the error itself, while the dialog only says that the deletion failed,
          // in the trainee's form of address.
          console.error('[settings] account deletion did not complete', error);
          tellByDialog({
            title: t('app:settings.deleteAccountFailureTitle'),
            body: t(`app:settings.deleteAccountFailureBody${suffix}`),
          });
        }
      },
    );

  return { isLeaving, logout, leaveForGood };
}
