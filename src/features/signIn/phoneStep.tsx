/*
 * Lays out the page that asks for the phone number, and the note that the screen puts over its
 * button. Number and error come from the parent, and changes go straight back up. Only the focus
 * is kept here: `useFocusTail` gets it along with the layouts of the whole group and of the field
 * inside it, without the error text below.
 */
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { useState } from 'react';
import { View } from 'react-native';
import type { PhoneValue } from '@/domain/phone/phoneNumber';
import { t } from '@/session/i18n/t';
import { FlowField, useFocusTail } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';
import { PhoneNumberField } from './phoneField';

interface AccountFoundationStepProps {
  phone: PhoneValue;
  onPhoneChange: (phone: PhoneValue) => void;
  /**
   * Null when there is nothing to tell. Any other value marks the field as invalid, and the text
   * is read out when it appears.
   */
  error: string | null;
  /**
   * Also called when the country button takes the focus away. A parent that wants to report
   * incomplete numbers can learn here that the field was left, which `phoneFieldIssue` asks for as
   * `left`.
   */
  onPhoneBlur?: () => void;
}

/** Asks for the phone number, with which a trainee signs up and in. */
export function AccountFoundationStep({
  phone,
  onPhoneChange,
  error,
  onPhoneBlur,
}: AccountFoundationStepProps) {
  const [focused, setFocused] = useState(false);
  const { onGroupLayout, onFieldLayout } = useFocusTail(focused);
  return (
    <View className="gap-7">
      <StepHeading
        title={t('onboarding:accountFoundation.title')}
        subtitle={t('onboarding:accountFoundation.subtitle')}
      />
      <FlowField field="phone" className="gap-2" onLayout={onGroupLayout}>
        <View onLayout={onFieldLayout}>
          <PhoneNumberField
            value={phone}
            onChange={onPhoneChange}
            invalid={error !== null}
            onFocus={() => setFocused(true)}
            onBlur={() => {
              // Has to be passed on by hand: the field has a single blur handler, and this page
              // needs it for its own state as well as for the parent.
              setFocused(false);
              onPhoneBlur?.();
            }}
          />
        </View>
        {error && (
          <Text aria-live="polite" className="text-destructive text-sm">
            {error}
          </Text>
        )}
      </FlowField>
    </View>
  );
}

/** Stands over the button that sends the code, unless none was sent. */
export const PhoneDeliveryNote = () => (
  <View className="mb-3 flex-row items-center gap-2.5 rounded-notice border border-brand/16 bg-brand/5 px-3.5 py-2.5">
    <Icon as={ChatCircleIcon} preset="utility" className="text-brand" />
    <Text className="min-w-0 flex-1 text-sm leading-relaxed">{t('onboarding:accountFoundation.note')}</Text>
  </View>
);
