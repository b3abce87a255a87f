/*
 * Puts the profile page together from the account, the stored interview answers and the current
 * weight. Each source loads on its own, and its part of the page shows a skeleton until it is
 * there, so one slow query doesn't hold back the rest. The page also owns the identity sheet: the
 * edit pill opens it, the sheet hands its result to saveProfile, and a failure comes back as
 * saveError under the figures. Pulling down asks for the account, the answers and the journey
 * again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useCurrentWeight } from '@/domain/journey/currentWeight';
import { useJourney } from '@/domain/journey/useJourney';
import { goalsLine, nutritionLine, trainingLine } from '@/domain/profile/profileLines';
import { memberSinceLine } from '@/domain/profile/since';
import { useIdentitySave } from '@/domain/profile/useIdentitySave';
import { useToldAnswers } from '@/domain/profile/useToldAnswers';
import { ProfileDebugSwitcher } from '@/features/dev/devTools';
import { deviceToday } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { isolateName } from '@/session/format';
import { profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { AddPill } from '@/ui/kit/press/addPill';
import { QueryState } from '@/ui/kit/queryState';
import { withReadingText } from '@/ui/kit/text/textScale';
import { ProfileConnections } from './connections/profileConnections';
import { FactsStrip } from './page/factsStrip';
import { IdentitySheet } from './page/identitySheet';
import {
  AboutGroup,
  AppGroup,
  PlanGroup,
  ProfileGroupHeader,
  ProfileLabelSkeleton,
} from './page/profileGroups';
import { SaveError } from './saveError';

/** What the coach knows of the trainee and how the app behaves: all of it is two presses away. */
export const ProfileScreen = withReadingText(() => {
  const account = useBootstrap();
  const stored = useKycAnswers();
  // Used here only for its refetch when the page is pulled down; its data isn't read in this
  // component.
  const journey = useJourney();
  // The day against which the line about how long the trainee has been a member is worded.
  const { movement: today } = useToday();
  const { weightKg, isPending: isWeightPending } = useCurrentWeight();
  // The save state is kept on the page rather than in the sheet, because the sheet closes before
  // the save has finished. An error can then still be shown once the sheet is gone.
  const { saving, saveProfile, saveError } = useIdentitySave();
  const [editsIdentity, setEditsIdentity] = useState(false);

  // Undefined until the account has loaded, hence the fallbacks to null below. The figures then
  // wait on their pending flags and don't show a dash too early.
  const profile = account.data;
  // Also undefined when loading failed. In that case the sessions figure becomes a dash and the
  // plan rows lose their lines, but the page stays usable.
  const answers = stored.data?.answers;
  // The nutrition line is built from this and not from the raw answers, so it stays away until
  // this has a value, even if the other lines are there.
  const told = useToldAnswers(answers);
  // The form of address in which the training line speaks to the trainee.
  const address = profileCopyAddress(profile);
  // The refresh uses allSettled, so it ends only when all three requests are done, and one that
  // fails neither rejects it nor cuts it short. QueryState counts a pending account as having
  // data, which lets the skeletons show: loading gives true, a first load that failed without a
  // profile gives false, and a failed refetch that still has the old profile gives true. The join
  // date is worked out in the profile's own time zone, since near midnight the day differs between
  // zones.
  return (
    <>
      <ScreenLayout
        ambient="focused"
        header={(scroll) => (
          <BackTitleHeader scroll={scroll} title={t('app:profile.title')}>
            <ProfileDebugSwitcher />
          </BackTitleHeader>
        )}
        onRefresh={() => Promise.allSettled([account.refetch(), stored.refetch(), journey.refetch()])}
      >
        <QueryState
          pending={false}
          error={account.isError}
          refetchError={account.isRefetchError || stored.isError}
          // The page stands there at once, and fills.
          hasData={profile !== undefined || account.isPending}
        >
          <View className="gap-6 px-5 pb-8">
            <View className="gap-1.5">
              {profile ? (
                <ProfileGroupHeader
                  title={profile.displayName ? isolateName(profile.displayName) : t('app:profile.unnamed')}
                  note={memberSinceLine(deviceToday(profile.timezone, new Date(profile.createdAt)), today)}
                  action={
                    <AddPill
                      intent="edit"
                      testID="identity-edit"
                      label={t('app:profile.edit')}
                      accessibilityLabel={t('app:profile.identity.sheetTitle')}
                      onPress={() => setEditsIdentity(true)}
                    />
                  }
                />
              ) : (
                <ProfileLabelSkeleton className="w-24" />
              )}
              <FactsStrip
                weightKg={weightKg}
                weightPending={isWeightPending}
                kcal={profile?.nutritionTargets?.kcal ?? null}
                proteinG={profile?.nutritionTargets?.proteinG ?? null}
                targetsPending={account.isPending}
                sessionsPerWeek={answers?.t02?.sessionsPerWeek ?? null}
                sessionsPending={stored.isPending}
              />
              {saveError && <SaveError>{saveError}</SaveError>}
            </View>
            <PlanGroup
              loading={stored.isPending}
              goalsLine={answers && goalsLine(answers.b01?.goals)}
              trainingLine={answers && trainingLine(answers, address)}
              nutritionLine={told && nutritionLine(told)}
            />
            <AboutGroup />
            <ProfileConnections />
            <AppGroup />
          </View>
        </QueryState>
      </ScreenLayout>
      <IdentitySheet
        open={editsIdentity}
        saving={saving}
        displayName={profile?.displayName ?? null}
        sex={profile?.sex ?? null}
        gender={profile?.addressGender ?? null}
        onClose={() => setEditsIdentity(false)}
        onSaveProfile={saveProfile}
      />
    </>
  );
});
