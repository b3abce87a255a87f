import { useRouter } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { setDevCheckinPreview, useDevCheckinPreview } from '@/domain/dev/checkinPreview';
import { developmentTesterPhone } from '@/domain/dev/developmentPhone';
import {
  DEV_ROUTE_LINKS,
  jumpToDevRoute,
  jumpToOnboardingStep,
  jumpToWaitLab,
  onboardingStepGroups,
} from '@/domain/dev/jumps';
import { devCheckinActions, devRestActions } from '@/domain/dev/previews';
import { useDevNewTester } from '@/domain/dev/useDevNewTester';
import { currentChapterLabel, type OnboardingStepId } from '@/domain/intake/steps';
import { t } from '@/session/i18n/t';
import { dispatchShell } from '@/session/shell/shellState';
import { Section } from '@/ui/chrome/section';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Button } from '@/ui/kit/press/button';
import { Segmented } from '@/ui/kit/segmented';
import { Switch } from '@/ui/kit/switch';
import { Text } from '@/ui/kit/text/text';
import { useTheme } from '@/ui/kit/theme/themeProvider';
import { WAIT_PREVIEW_CASES } from '../labs/waitPreviewCases';
import { DebugHealthInfo } from './debugHealthInfo';
import { copyForDevelopers, DebugRouteInfo } from './debugRouteInfo';
import { DebugSelect } from './debugSelect';
import { DebugSessionInfo } from './debugSessionInfo';

export interface DebugDrawerProps {
  /** Of the interview, where that is open. */
  currentStep?: OnboardingStepId;
  /** Moves the open interview; otherwise its screen is opened anew. */
  onSelect?: (step: OnboardingStepId) => void;
  onReset?: () => void;
  forceDock?: boolean;
  onToggleForceDock?: () => void;
  /** What the screen underneath adds. Its buttons close the drawer first. */
  screenTools?: (close: () => void) => ReactNode;
  /** In place of the drawer's own way. */
  onNewTester?: () => void;
  onClose?: () => void;
}

/** Everything that those who build the app have at hand on any screen. What leads elsewhere closes it first. */
export function DebugDrawer({
  currentStep,
  onSelect,
  onReset,
  forceDock,
  onToggleForceDock,
  screenTools,
  onNewTester,
  onClose = () => {},
}: DebugDrawerProps) {
  const router = useRouter();
  const { pref, setPref } = useTheme();
  const newTester = useDevNewTester();
  const startTester = onNewTester ?? newTester;
  const testerPhone = developmentTesterPhone();
  const checkin = useDevCheckinPreview();
  const [rests] = useState(devRestActions);

  const closing = (act: () => void) => () => {
    onClose();
    act();
  };
  const goToStep = onSelect ?? ((step: OnboardingStepId) => jumpToOnboardingStep(step, router));
  const chapter = currentStep && currentChapterLabel(currentStep);

  return (
    <View className="gap-6 pb-8">
      <DebugRouteInfo />
      <Section title={t('dev:debug.pickRoute')} surface="none">
        <Chips>
          {DEV_ROUTE_LINKS.map(({ href, label }) => (
            <Jump key={href} label={label} onPress={closing(() => jumpToDevRoute(href, router))} />
          ))}
        </Chips>
      </Section>
      <Section
        title={t('dev:debug.pickScreen')}
        footer={chapter ? t('dev:debug.currentChapter', { chapter }) : undefined}
        surface="none"
      >
        {onboardingStepGroups().map(({ label, steps }) => (
          <View key={label} className="gap-1 pb-2">
            <Text className="px-4 text-muted-foreground text-xs">{label}</Text>
            <Chips>
              {steps.map(({ id, label: step }) => (
                <Jump
                  key={id}
                  label={step}
                  selected={id === currentStep}
                  onPress={closing(() => goToStep(id))}
                />
              ))}
            </Chips>
          </View>
        ))}
      </Section>
      <View className="flex-row gap-2">
        <DebugSelect
          testID="debug-wait"
          placeholder={t('dev:waitLab.section')}
          options={WAIT_PREVIEW_CASES.map(({ id, label }) => ({ key: id, label }))}
          onSelect={(id) => closing(() => jumpToWaitLab(id, router))()}
        />
        <DebugSelect
          testID="debug-rest"
          placeholder={t('dev:rest.section')}
          options={rests.map(({ id, label }) => ({ key: id, label }))}
          onSelect={(id) =>
            rests
              .find((rest) => rest.id === id)
              ?.build()
              .forEach(dispatchShell)
          }
        />
      </View>
      {(startTester || testerPhone) && (
        <View className="gap-2">
          {startTester && (
            <Button
              testID="debug-new-tester"
              size="compact"
              variant="secondary"
              onPress={closing(startTester)}
            >
              {t('dev:debug.newTester')}
            </Button>
          )}
          {testerPhone && (
            <Button size="compact" variant="secondary" onPress={() => copyForDevelopers(testerPhone)}>
              {t('dev:debug.copyTesterPhone')}
            </Button>
          )}
        </View>
      )}
      {screenTools?.(onClose)}
      <DebugSessionInfo />
      <DebugHealthInfo />
      <Section title={t('dev:checkin.section')} surface="none">
        <Chips>
          {devCheckinActions().map(({ id, label, value }) => (
            <Jump
              key={id}
              label={label}
              selected={value === checkin}
              onPress={() => setDevCheckinPreview(value)}
            />
          ))}
        </Chips>
      </Section>
      <Section title={t('dev:debug.pickTheme')} surface="none">
        <Segmented
          options={[
            { key: 'system', label: t('common:theme.system') },
            { key: 'light', label: t('common:theme.light') },
            { key: 'dark', label: t('common:theme.dark') },
          ]}
          value={pref}
          onSelect={setPref}
        />
      </Section>
      {forceDock !== undefined && onToggleForceDock && (
        <View className="flex-row items-center justify-between px-4">
          <Text>{t('dev:debug.forceCtaDock')}</Text>
          <Switch
            accessibilityLabel={t('dev:debug.forceCtaDock')}
            checked={forceDock}
            onCheckedChange={onToggleForceDock}
          />
        </View>
      )}
      {onReset && (
        <Section title={t('dev:reset.dangerZone')} surface="none">
          <Button size="compact" variant="destructive" onPress={closing(onReset)}>
            {t('dev:reset.deleteAll')}
          </Button>
        </Section>
      )}
    </View>
  );
}

const Chips = ({ children }: { children: ReactNode }) => (
  <View className="flex-row flex-wrap gap-2">{children}</View>
);

interface JumpProps {
  label: string;
  selected?: boolean;
  onPress: () => void;
}

const Jump = ({ label, selected = false, onPress }: JumpProps) => (
  <ChoiceChip size="compact" label={label} selected={selected} onSelectedChange={onPress} />
);
