/*
 * Asks for the trainee's name, sex and form of address. The answers live in the parent; only the
 * focus and the wish to see the address panel are kept here. Whether the address was chosen
 * against the sex is worked out at each render from the two answers, and that decides both whether
 * a new sex carries the address along and whether the panel can be hidden.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { TraineeSex } from '@/contracts/account/profile';
import type { AddressChoice } from '@/domain/intake/addressChoice';
import { t } from '@/session/i18n/t';
import { FlowField, useFocusTail } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Input } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/press/pressable';
import { GlassSegmented } from '@/ui/kit/segmented';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * The labels are read once, when the module loads. `as const` keeps the keys as literal types
 * rather than plain strings.
 */
const SEXES = [
  { key: 'm', label: t('onboarding:nameGender.sex.m') },
  { key: 'f', label: t('onboarding:nameGender.sex.f') },
] as const;
const ADDRESSES = [
  { key: 'male', label: t('onboarding:nameGender.address.male') },
  { key: 'female', label: t('onboarding:nameGender.address.female') },
] as const;

const usualAddress = (sex: TraineeSex): AddressChoice => (sex === 'm' ? 'male' : 'female');

interface NameGenderStepProps {
  /**
   * An empty name makes the input take the focus when it mounts; a name already given does not.
   */
  name: string;
  onNameChange: (name: string) => void;
  sex: TraineeSex | null;
  onSexChange: (sex: TraineeSex) => void;
  address: AddressChoice | null;
  onAddressChange: (address: AddressChoice) => void;
  /** The page has grown at its end. */
  onPanelOpen?: () => void;
}

/** The form of address follows the sex, until the trainee chooses another. */
export function NameGenderStep({
  name,
  onNameChange,
  sex,
  onSexChange,
  address,
  onAddressChange,
  onPanelOpen,
}: NameGenderStepProps) {
  const [focused, setFocused] = useState(false);
  const { onGroupLayout, onFieldLayout } = useFocusTail(focused);
  // Only what the trainee asked for with the button. It also decides whether the panel's layout is
  // reported to onPanelOpen: a panel shown merely because of an override reports nothing.
  const [isPanelOpened, setPanelOpened] = useState(false);
  // With 'm' and 'female' this is true; once the sex becomes 'f' the two agree and it is false
  // again. While either answer is null there is no override.
  const isOverridden = sex !== null && address !== null && address !== usualAddress(sex);
  // An override keeps the panel in sight, even when the step mounts with one already made.
  const isPanelShown = isPanelOpened || isOverridden;

  function chooseSex(chosen: TraineeSex) {
    onSexChange(chosen);
    // isOverridden still speaks of the sex before this press. From 'm' and 'male', choosing 'f'
    // gives 'female'; from 'm' and 'female', it leaves the address alone. An address picked before
    // any sex is replaced by the usual one.
    if (!isOverridden) onAddressChange(usualAddress(chosen));
  }
  function switchPanel() {
    // Turns round what is shown, not isPanelOpened, which may be false while an override shows the
    // panel.
    setPanelOpened(!isPanelShown);
    // Closing drops the override; otherwise isOverridden would hold the panel open. Without a sex
    // there is no usual address, so the choice stays.
    if (isPanelShown && sex) onAddressChange(usualAddress(sex));
  }

  return (
    <View className="gap-7">
      <StepHeading title={t('onboarding:nameGender.title')} subtitle={t('onboarding:nameGender.subtitle')} />
      <View className="gap-7" onLayout={onGroupLayout}>
        <FlowField field="name" className="gap-2" onLayout={onFieldLayout}>
          <FieldLabel>{t('onboarding:nameGender.nameLabel')}</FieldLabel>
          <Input
            testID="onboarding-name"
            accessibilityLabel={t('onboarding:nameGender.nameLabel')}
            placeholder={t('onboarding:nameGender.namePlaceholder')}
            autoFocus={name === ''}
            autoComplete="given-name"
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
            value={name}
            onChangeText={onNameChange}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
          />
        </FlowField>
        <FlowField field="sex" className="gap-2">
          <FieldLabel>{t('onboarding:nameGender.sexQuestion')}</FieldLabel>
          <GlassSegmented options={SEXES} value={sex ?? ''} onSelect={chooseSex} />
          <View className="flex-row flex-wrap items-center gap-x-1">
            <Text className="text-muted-foreground text-sm">{t('onboarding:nameGender.sexHelp')}</Text>
            {/* Not a link within the text: that would be no higher than its line, and no control to TalkBack. */}
            <Pressable
              testID="onboarding-address-reveal"
              role="button"
              aria-expanded={isPanelShown}
              className="min-h-11 justify-center active:opacity-60"
              onPress={switchPanel}
            >
              <Text className="text-brand text-sm">
                {isPanelShown
                  ? t('onboarding:nameGender.overrideClose')
                  : t('onboarding:nameGender.overrideOpen')}
              </Text>
            </Pressable>
          </View>
        </FlowField>
        {isPanelShown && (
          <View
            className="gap-2 rounded-panel bg-brand/5 p-4"
            onLayout={isPanelOpened ? onPanelOpen : undefined}
          >
            <FieldLabel>{t('onboarding:nameGender.addressQuestion')}</FieldLabel>
            <GlassSegmented options={ADDRESSES} value={address ?? ''} onSelect={onAddressChange} />
            <Text className="text-muted-foreground text-sm">{t('onboarding:nameGender.addressHelp')}</Text>
          </View>
        )}
      </View>
    </View>
  );
}
