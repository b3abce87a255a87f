import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { FlowFooter, flowFooterClearance, ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { DrawerGrabber, PullDownToDismiss } from '@/ui/chrome/pullDownToDismiss';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/button';
import { Input } from '@/ui/kit/input';
import { Text } from '@/ui/kit/text';
import { useFontScale } from '@/ui/kit/textScale';

const PROGRAMMES = [
  'כוח בסיסי',
  'מסת שריר',
  'חיטוב',
  'ריצה ל-5 ק״מ',
  'כושר ביתי',
  'גמישות',
  'חזרה מפציעה',
  'אימון קצר',
  'סיבולת',
];

/** A drawer with one thing to decide: pull it down, type in its field, scroll its list. */
export default function FlowPage() {
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  const fontScale = useFontScale();
  const [overflows, setOverflows] = useState(false);
  const [chosen, setChosen] = useState(0);
  return (
    <View className="flex-1 bg-brand">
      <PullDownToDismiss enabled onDismiss={() => leaveRoute(router, '/')}>
        <ScreenLayout
          headerless
          growContent
          bottomInset={flowFooterClearance(bottom, fontScale, overflows)}
          overflowSlack={ONBOARDING_CTA_SCRIM_RISE}
          onOverflowChange={setOverflows}
          overlay={
            <FlowFooter showScrim={overflows}>
              <Button onPress={() => leaveRoute(router, '/')}>להמשיך</Button>
            </FlowFooter>
          }
        >
          <View className="gap-3 px-6 pt-10">
            <Text variant="heading">מה נתאמן?</Text>
            {PROGRAMMES.map((label, index) => (
              <ChoiceTickRow
                key={label}
                label={label}
                supportingCopy="3 אימונים בשבוע, 45 דקות"
                density="comfortable"
                selected={chosen === index}
                onSelectedChange={() => setChosen(index)}
              />
            ))}
            <Input placeholder="משהו אחר?" />
          </View>
        </ScreenLayout>
        <DrawerGrabber />
      </PullDownToDismiss>
    </View>
  );
}
