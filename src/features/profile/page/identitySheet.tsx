/*
 * Edits the trainee's name, form of address and, where none is stored yet, sex. What is typed or
 * chosen is held as a draft beside the stored values, with null meaning untouched, and what shows
 * on screen is worked out from the two. Saving hands the result to the caller and closes the
 * sheet, so the outcome is reported by whoever opened it and not in here.
 */
import { View } from 'react-native';
import type { TraineeProfileSaveInput, TraineeSex } from '@/contracts/account/profile';
import { type CopyAddress, resolveCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { FlatChoiceRow } from '@/ui/kit/choiceRow';
import { Input } from '@/ui/kit/input';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { GlassSegmented } from '@/ui/kit/segmented';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/** As many characters as the service keeps of a name. */
const NAME_MAX_LENGTH = 80;

/**
 * The keys are values of CopyAddress and are saved as they stand. The labels are looked up once,
 * when the module loads.
 */
const ADDRESSES = [
  { key: 'masculine', label: t('onboarding:nameGender.address.male') },
  { key: 'feminine', label: t('onboarding:nameGender.address.female') },
  { key: 'neutral', label: t('app:profile.identity.addressNeutral') },
] as const;

/**
 * The keys are the stored values of TraineeSex, not display text.
 */
const SEXES = [
  { key: 'm', label: t('onboarding:nameGender.sex.m') },
  { key: 'f', label: t('onboarding:nameGender.sex.f') },
] as const;

interface IdentitySheetProps {
  open: boolean;
  /**
   * True while an earlier save is still under way. The sheet closes as soon as it has saved, so
   * this matters chiefly when it is opened again before that save is done: it then can't be
   * dismissed or saved from.
   */
  saving: boolean;
  displayName: string | null;
  /** Asked for here where the interview never did. */
  sex: TraineeSex | null;
  /** The form of address that was chosen, if one ever was. */
  gender: CopyAddress | null;
  onClose: () => void;
  /**
   * Gets a trimmed name that isn't empty and a known sex. The form of address is left out unless
   * it was chosen in this sheet.
   */
  onSaveProfile: (profile: TraineeProfileSaveInput) => void;
}

/** How the trainee is called and addressed. */
export function IdentitySheet({
  open,
  saving,
  displayName,
  sex,
  gender,
  onClose,
  onSaveProfile,
}: IdentitySheetProps) {
  // The three drafts start as null rather than as copies of the props. A stored value that arrives
  // or changes while the sheet is open therefore still shows, as long as its field is untouched.
  const [typedName, setName] = useFreshOnOpen<string | null>(open, () => null);
  const [chosenSex, setSex] = useFreshOnOpen<TraineeSex | null>(open, () => null);
  const [chosenAddress, setAddress] = useFreshOnOpen<CopyAddress | null>(open, () => null);

  // Only null falls through `??`, so a name that was cleared stays cleared. With a stored "Abc"
  // and nothing typed the field shows "Abc"; once emptied, typedName is '' and the field stays
  // empty instead of jumping back to "Abc".
  const name = typedName ?? displayName ?? '';
  // A name of spaces alone trims to nothing, which marks the field invalid, shows the message and
  // disables the button. The field itself keeps the untrimmed text, so that a space can be typed
  // between two words.
  const trimmed = name.trim();
  // A stored sex wins over the draft, and the question is shown only where none is stored.
  const knownSex = sex ?? chosenSex;
  // Until a form of address is picked, the marked row is the one resolved from the stored choice
  // and the sex. Picking a sex above can therefore move the mark.
  const address = chosenAddress ?? resolveCopyAddress(gender, knownSex);

  function save() {
    // Holds the same conditions as the button and the saving flag besides, so a save can't start
    // twice whichever way this is called. It also narrows knownSex to a value for the call below.
    if (!trimmed || !knownSex || saving) return;
    // Spreading null adds no key. An address that was only resolved is thus never saved as though
    // the trainee had chosen it.
    onSaveProfile({ displayName: trimmed, sex: knownSex, ...(chosenAddress && { gender: chosenAddress }) });
    // Closes without waiting for the save, which is still running at this point.
    onClose();
  }

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:profile.identity.sheetTitle')}
      subtitle={t('app:profile.identity.subtitle')}
      dismissible={!saving}
      closeDisabled={saving}
      footer={
        <GlassPillButton
          variant="activity"
          tone="brand"
          testID="identity-save"
          label={t('app:profile.identity.saveCta')}
          busy={saving}
          disabled={!trimmed || !knownSex}
          onPress={save}
        />
      }
    >
      <SheetScrollView keyboardShouldPersistTaps="handled">
        <View className="gap-6">
          <View className="gap-2">
            <FieldLabel>{t('app:profile.identity.nameLabel')}</FieldLabel>
            <Input
              testID="identity-name"
              accessibilityLabel={t('app:profile.identity.nameLabel')}
              placeholder={t('onboarding:nameGender.namePlaceholder')}
              value={name}
              onChangeText={setName}
              maxLength={NAME_MAX_LENGTH}
              autoCapitalize="words"
              autoComplete="name"
              textContentType="name"
              returnKeyType="done"
              invalid={!trimmed}
            />
            {!trimmed && (
              <Text aria-live="polite" className="text-destructive text-sm">
                {t('app:profile.identity.nameRequired')}
              </Text>
            )}
          </View>
          {!sex && (
            <View className="gap-2">
              <FieldLabel>{t('onboarding:nameGender.sexQuestion')}</FieldLabel>
              <GlassSegmented
                analyticsId="identity-sex"
                options={SEXES}
                value={chosenSex ?? ''}
                onSelect={setSex}
              />
              <Text className="text-muted-foreground text-sm">{t('onboarding:nameGender.sexHelp')}</Text>
            </View>
          )}
          <View className="gap-2">
            <FieldLabel>{t('app:profile.identity.addressLabel')}</FieldLabel>
            {ADDRESSES.map(({ key, label }) => (
              <FlatChoiceRow
                key={key}
                testID={`identity-address-${key}`}
                analyticsId="identity-address"
                surface="sheet"
                density="compact"
                label={label}
                selected={key === address}
                onSelectedChange={() => setAddress(key)}
              />
            ))}
          </View>
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
