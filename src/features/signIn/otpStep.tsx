/*
 * Tells where the code went, takes it in and offers another one. It keeps no state: code, error
 * and seconds come from the parent, and typing and resending go back up through the callbacks. An
 * error marks the cells and also stands below them as text. While seconds are left, a countdown
 * holds the place of the resend button.
 */
import { View } from 'react-native';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { OtpInput } from './otpInput';

interface OtpStepProps {
  /** Where the code went. */
  phone: string;
  code: string;
  /**
   * No error is null, not an empty text: the cells are marked by anything but null.
   */
  error: string | null;
  /** Until another code may be asked for. */
  resendSeconds: number;
  onChangeCode: (code: string) => void;
  onResend: () => void;
}

export function OtpStep({ phone, code, error, resendSeconds, onChangeCode, onResend }: OtpStepProps) {
  // What follows a second plus tells trainees apart who share a number.
  const [, number = ''] = phone.split('+');
  // From +972502345678 the split leaves 972502345678, of which 5678 is shown. A second plus and
  // what follows it is a piece of its own and never gets here. Without any plus the number is
  // empty, and the subtitle does without it.
  const lastFour = number.replace(/\D/g, '').slice(-4);
  const title = t('onboarding:otp.title');
  return (
    <View className="gap-7">
      <StepHeading
        title={title}
        subtitle={
          lastFour
            ? t('onboarding:otp.subtitleWithNumber', { lastFour: isolateLtr(lastFour) })
            : t('onboarding:otp.subtitleNoNumber')
        }
      />
      <FlowField field="code" className="gap-3">
        <OtpInput
          testID="onboarding-otp"
          accessibilityLabel={title}
          value={code}
          onChangeText={onChangeCode}
          invalid={error !== null}
        />
        {error && (
          <Text aria-live="polite" className="text-center text-destructive text-sm">
            {error}
          </Text>
        )}
        {resendSeconds > 0 ? (
          <View className="min-h-11 justify-center">
            <Text className="text-center text-muted-foreground text-sm">
              {t('onboarding:otp.resendIn', { seconds: resendSeconds, count: resendSeconds })}
            </Text>
          </View>
        ) : (
          <GlassPillButton
            testID="onboarding-otp-resend"
            label={t('onboarding:otp.resendNow')}
            onPress={onResend}
          />
        )}
      </FlowField>
    </View>
  );
}
