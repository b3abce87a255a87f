/*
 * Draws the sheet that explains what health access is for, and turns the trainee's reaction into
 * one boolean. The feature picks a title and two lines from a constant table, and a closing line
 * common to all features is added at render time. Continuing answers true, while the later button
 * and closing the sheet both answer false. The component holds no state of its own: `open` comes
 * from the caller, and the answers go to the domain module, which is told separately when the
 * sheet has been dismissed.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ListChecksIcon } from 'phosphor-react-native/src/icons/ListChecks';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { PulseIcon } from 'phosphor-react-native/src/icons/Pulse';
import { View } from 'react-native';
import {
  answerHealthPreAsk,
  type HealthPreAskFeature,
  healthPreAskDrawerGone,
} from '@/domain/nudges/healthPreAsk';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import type { TextKey } from '@/texts/texts';
import { Icon } from '@/ui/kit/icon';
import { HealthLogo } from '@/ui/kit/image/healthLogo';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';

/**
 * An icon with the text beside it. The text key is also the React key of the row, so a key may
 * stand only once in a sheet.
 */
type Line = [icon: Glyph, text: TextKey];

/**
 * A Record over the feature union makes the compiler demand an entry for a new feature, so the
 * lookup by `feature` needs no fallback. Lines appear in the order written here.
 */
const ASKS: Record<HealthPreAskFeature, { title: TextKey; lines: Line[] }> = {
  connect: {
    title: 'app:healthPreAsk.connect.title',
    lines: [
      [PersonSimpleWalkIcon, 'app:healthPreAsk.connect.first'],
      [MoonIcon, 'app:healthPreAsk.connect.second'],
    ],
  },
  walk: {
    title: 'app:healthPreAsk.walk.title',
    lines: [
      [PulseIcon, 'app:healthPreAsk.walk.first'],
      [MapPinIcon, 'app:healthPreAsk.walk.second'],
    ],
  },
  history: {
    title: 'app:healthPreAsk.history.title',
    lines: [
      [PersonSimpleWalkIcon, 'app:healthPreAsk.history.first'],
      [MapPinIcon, 'app:healthPreAsk.history.second'],
    ],
  },
};

/**
 * Goes below the lines of whichever feature is shown; for walk the rows are pulse, map pin, list
 * checks.
 */
const NEXT: Line = [ListChecksIcon, 'app:healthPreAsk.nextSheet'];

interface HealthPreAskDrawerProps {
  open: boolean;
  feature: HealthPreAskFeature;
}

export function HealthPreAskDrawer({ open, feature }: HealthPreAskDrawerProps) {
  const suffix = useAddressSuffix();
  const { title, lines } = ASKS[feature];
  return (
    <Sheet
      open={open}
      onClose={() => answerHealthPreAsk(false)}
      onDismissed={healthPreAskDrawerGone}
      title={t(title)}
      titleIcon={<HealthLogo />}
      initialSize="fit"
      footerFade
      footer={
        <View className="gap-3">
          <Text className="text-center text-muted-foreground text-sm">{t('app:healthPreAsk.privacy')}</Text>
          <View className="h-px bg-border" />
          <GlassPillButton
            testID="health-pre-ask-continue"
            variant="activity"
            tone="ink"
            label={t(`app:missingDetails.continue${suffix}`)}
            onPress={() => answerHealthPreAsk(true)}
          />
          <Button
            testID="health-pre-ask-later"
            variant="muted"
            size="text"
            onPress={() => answerHealthPreAsk(false)}
          >
            {t('common:actions.notNow')}
          </Button>
        </View>
      }
    >
      <SheetScrollView scrollEnabled={false}>
        <View className="gap-5 py-2">
          {[...lines, NEXT].map(([icon, text]) => (
            <View key={text} className="flex-row items-center gap-3">
              <Icon as={icon} preset="navigation" className="text-activity-steps" />
              <Text className="min-w-0 flex-1">{t(text)}</Text>
            </View>
          ))}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
