/*
 * Draws the consent page: two acknowledgements, a WhatsApp switch and two notes that only inform.
 * It holds no state, so each value comes in through the props and each press goes out through its
 * callback, and a box changes only when the parent renders again with the new value. The legal
 * sentence is a component of its own, for the parent to place apart from the step.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { LockIcon } from 'phosphor-react-native/src/icons/Lock';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { openPublicLink, PUBLIC_LINKS } from '@/session/publicLinks';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { SwitchRow, SwitchSign } from '@/ui/kit/switchRow';
import { Text } from '@/ui/kit/text/text';
import { Checkbox } from './checkbox';

interface ConsentStepProps {
  ackAge: boolean;
  onAckAgeChange: (checked: boolean) => void;
  ackBoundary: boolean;
  onAckBoundaryChange: (checked: boolean) => void;
  /**
   * Optional, unlike the two acknowledgements, and so drawn as a switch in a card of its own.
   */
  whatsappOptIn: boolean;
  onWhatsappOptInChange: (on: boolean) => void;
}

/**
 * The switch's value goes both to the row, which takes the press, and to the sign inside it. Pass
 * the same value to both, or what is drawn and what is pressed drift apart.
 */
export const ConsentStep = (props: ConsentStepProps) => (
  <View className="gap-7">
    <StepHeading title={t('onboarding:consent.title')} subtitle={t('onboarding:consent.subtitle')} />
    <FlowField field="consent" className="gap-3">
      <Card>
        <Checkbox
          testID="consent-age"
          label={t('onboarding:consent.age.label')}
          checked={props.ackAge}
          onCheckedChange={props.onAckAgeChange}
        />
        <CardSeparator />
        <Checkbox
          testID="consent-boundary"
          label={t('onboarding:consent.boundary.label')}
          description={t('onboarding:consent.boundary.description')}
          checked={props.ackBoundary}
          onCheckedChange={props.onAckBoundaryChange}
        />
      </Card>
      <Card>
        <SwitchRow
          testID="consent-whatsapp"
          checked={props.whatsappOptIn}
          onCheckedChange={props.onWhatsappOptInChange}
          className="flex-row items-center gap-3 px-4 py-3.5"
        >
          <View className="min-w-0 flex-1">
            <Text variant="bodyStrong">{t('onboarding:consent.whatsapp.title')}</Text>
            <Text className="text-label text-muted-foreground">
              {t('onboarding:consent.whatsapp.description')}
            </Text>
          </View>
          <SwitchSign checked={props.whatsappOptIn} />
        </SwitchRow>
      </Card>
      <ConsentNote
        icon={LockIcon}
        title={t('onboarding:consent.privacy.title')}
        body={t('onboarding:consent.privacy.body')}
      />
      <ConsentNote
        icon={SparkleIcon}
        title={t('onboarding:consent.ai.title')}
        body={t('onboarding:consent.ai.body')}
      />
    </FlowField>
  </View>
);

interface ConsentNoteProps {
  /**
   * The icon component itself, not an element: ConsentNote hands it to the kit's Icon as `as`. The
   * type is imported under another name because Icon is already taken by that component.
   */
  icon: Glyph;
  title: string;
  body: string;
}

/**
 * Declared below ConsentStep as a const, which works because ConsentStep reads it only while
 * rendering, when the module has finished loading.
 */
const ConsentNote = ({ icon, title, body }: ConsentNoteProps) => (
  <Card className="flex-row gap-3 px-4 py-3.5">
    <Icon as={icon} preset="field" className="mt-1 text-muted-foreground" />
    <View className="min-w-0 flex-1">
      <Text variant="bodyStrong">{title}</Text>
      <Text className="text-label text-muted-foreground">{body}</Text>
    </View>
  </Card>
);

/** Stands under the button that consents. */
export const ConsentLegalNote = () => (
  <Text className="pt-3 text-center text-caption text-muted-foreground">
    {t('onboarding:consent.legal.lead')}
    <LegalLink label={t('onboarding:consent.legal.terms')} page={PUBLIC_LINKS.terms} />
    {t('onboarding:consent.legal.conjunction')}
    <LegalLink label={t('onboarding:consent.legal.privacy')} page={PUBLIC_LINKS.privacy} />
    {t('onboarding:consent.legal.period')}
  </Text>
);

/**
 * Text nested in text, so that the link wraps with the sentence around it instead of standing as a
 * box of its own.
 */
const LegalLink = ({ label, page }: { label: string; page: string }) => (
  <Text
    role="link"
    className="font-sans-semibold text-caption text-foreground underline"
    onPress={() => openPublicLink(page)}
  >
    {label}
  </Text>
);
