/*
 * Shows the equipment of one place in three groups of cards and lets each fact be changed in a
 * sheet. `useGymProfile` brings the places, and the picked one feeds the cards. A tap hands the
 * fact and its place to `useGymEditor`, which holds the draft and makes the patch from it. Saving
 * sends that patch and closes the sheet once it has gone through.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { GymLocation } from '@/contracts/exercises/gym';
import { GYM_FACTS, GYM_LOCATIONS, type GymFactKey } from '@/domain/exercises/gym/gymFacts';
import { useGymProfile, useSaveGym } from '@/domain/exercises/gym/gymProfile';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { QueryState } from '@/ui/kit/queryState';
import { GlassSegmented } from '@/ui/kit/segmented';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';
import { GymFactGroup } from './gymFactGroup';
import { GymFactSheet } from './gymFactSheet';
import { useGymEditor } from './useGymEditor';

/**
 * The order is that of `GYM_FACTS`, whatever the order of the keys given here.
 */
const factsOf = (...keys: GymFactKey[]) => GYM_FACTS.filter(({ key }) => keys.includes(key));

/**
 * The number of facts shapes the rows: an odd one out is drawn wide. The titles serve as React
 * keys and so must differ. They are translated once, as the module loads.
 */
const GROUPS = [
  {
    title: t('gym:copy.sectionBars'),
    facts: factsOf('bars', 'smallestPlatePerSideKg', 'dumbbells'),
  },
  {
    title: t('gym:copy.sectionCables'),
    footer: t('gym:copy.smithFooter'),
    facts: factsOf('cableStepKg', 'cableAddOnKg', 'smithBarKg', 'machinePatterns'),
  },
  { title: t('gym:copy.sectionExtras'), facts: factsOf('fixtures') },
];

/** What there is to train with. The programme and the lists of exercises go by it. */
export function GymScreen() {
  const profile = useGymProfile();
  // A wish rather than a fact: the place may be missing from the profile, so read `place` for what
  // is really shown.
  const [picked, setPicked] = useState<GymLocation>('gym');
  // Undefined until the first answer. Every place is then offered, as it is when the list comes
  // back empty.
  const places = profile.data?.locations;
  // Many train in one place only, and the service tells of no other.
  const locations = GYM_LOCATIONS.filter(
    ({ key }) => !places?.length || places.some(({ location }) => location === key),
  );
  // Who has only a home starts with 'gym' picked, finds no match and gets the first place, which
  // is home. Without a profile this is undefined, the cards show skeletons and taps on them do
  // nothing.
  const place = places?.find(({ location }) => location === picked) ?? places?.[0];
  const { open, editor, patch, openFact, close, toggleOption, setRange } = useGymEditor();
  const write = useSaveGym();
  // The patch is an empty object when no fact has been opened or when the draft isn't complete
  // enough to be sent.
  const canSave = Object.keys(patch).length > 0;

  const save = async () => {
    if (!editor || !canSave) return;
    try {
      // The place comes from the draft, which took it when the sheet opened, and not from
      // `picked`. Closing has to wait for the answer, or a failure would lose the choices from
      // view.
      await write.mutateAsync({ location: editor.location, patch });
      close();
    } catch (error) {
      // Some failures need no dialog here, and `heedFailure` says which. Either way the sheet
      // stays open with the draft, ready for another try.
      if (!heedFailure('gym', `save ${editor.fact.key}`, error)) return;
      tellByDialog({ title: t('gym:copy.screenTitle'), body: t('gym:copy.saveFailed') });
    }
  };

  return (
    <>
      <ScreenLayout
        ambient="focused"
        header={(scroll) => <BackTitleHeader scroll={scroll} title={t('gym:copy.screenTitle')} />}
        onRefresh={profile.refetch}
        busy={profile.isRefetching}
      >
        <QueryState
          pending={profile.isPending}
          error={profile.isLoadingError}
          refetchError={profile.isRefetchError}
          // The cards stand there at once and fill as the answer comes.
          hasData={profile.data !== undefined || profile.isPending}
        >
          <View className="gap-6 px-5 pb-8">
            {locations.length > 1 ? (
              <GlassSegmented options={locations} value={place?.location ?? picked} onSelect={setPicked} />
            ) : (
              <SectionTitle large className="h-11 px-4 leading-11">
                {locations[0]?.label}
              </SectionTitle>
            )}
            {GROUPS.map((group) => (
              <GymFactGroup
                key={group.title}
                {...group}
                place={place}
                onEdit={(fact) => place && openFact(fact, place)}
              />
            ))}
            <Text className="px-4 text-muted-foreground text-xs">{t('gym:copy.footer')}</Text>
          </View>
        </QueryState>
      </ScreenLayout>
      <GymFactSheet
        open={open}
        editor={editor}
        saving={write.isPending}
        canSave={canSave}
        onClose={close}
        onToggleOption={toggleOption}
        onRangeChange={setRange}
        onSave={save}
      />
    </>
  );
}
