/*
 * Offers ways to find a meal and sends the user on to the matching screen. The first choice leads
 * to the meal recommendations, while the second and the search row both lead to the chat. The
 * screen loads nothing and keeps no state; each row only gets its texts and a press handler.
 * Routes are pushed, so going back returns here.
 */
import { useRouter } from 'expo-router';
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { type ReactNode, useRef } from 'react';
import { type TextInstance, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { UmoInDisc } from '@/ui/kit/image/umoFigure';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';

/** The door to meal ideas: recipes for home, or a talk with the coach. */
export function DiscoveryScreen() {
  const router = useRouter();
  // Must stay attached to the heading text, as useReadingPlace gets at the heading through this
  // ref alone.
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading);
  // The header's title is left empty because the page has its own large heading, which would
  // otherwise be there twice.
  return (
    <ScreenLayout
      ambient="nutrition"
      header={(scroll) => <BackTitleHeader scroll={scroll} title="" home="/nutrition" />}
    >
      <View className="gap-6 px-5">
        <View className="gap-1">
          <Text ref={heading} variant="heading">
            {t('app:mealDiscovery.heading')}
          </Text>
          <Text variant="body" className="text-muted-foreground">
            {t('app:mealDiscovery.body')}
          </Text>
        </View>
        <View className="gap-3">
          <Choice
            title={t('app:mealDiscovery.choices.home.title')}
            body={t('app:mealDiscovery.choices.home.body')}
            picture={<BlurImage source="meal-discovery-home.webp" className="size-20 rounded-2xl" />}
            onPress={() => router.push('/meal-recommendations')}
          />
          <Choice
            title={t('common:actions.talkToUmo')}
            body={t('app:mealDiscovery.choices.consult.body')}
            picture={<UmoInDisc pose="offer-hand" size="sm" />}
            onPress={() => router.push('/chat')}
          />
          <SearchRow onPress={() => router.push('/chat')} />
        </View>
      </View>
    </ScreenLayout>
  );
}

interface ChoiceProps {
  title: string;
  body: string;
  /**
   * A finished element rather than an image name, so a choice can carry a photo as well as the
   * figure in its disc.
   */
  picture: ReactNode;
  onPress: () => void;
}

/**
 * Title and body are joined into one label, so the card is announced as a single button. The text
 * column takes the free width and may shrink, which makes long texts wrap instead of pushing the
 * picture out.
 */
const Choice = ({ title, body, picture, onPress }: ChoiceProps) => (
  <PressRow accessibilityLabel={`${title}, ${body}`} onPress={onPress}>
    <Card className="flex-row items-center gap-4 p-4">
      <View className="min-w-0 flex-1 gap-1">
        <Text className="font-sans-bold text-base">{title}</Text>
        <Text className="text-muted-foreground text-sm">{body}</Text>
      </View>
      {picture}
    </Card>
  </PressRow>
);

/**
 * Looks like a search field but takes no text: the whole row is one button, and typing starts only
 * on the screen it opens. The muted background sets it apart from the choices above.
 */
const SearchRow = ({ onPress }: { onPress: () => void }) => (
  <PressRow
    accessibilityLabel={`${t('app:mealDiscovery.search.title')}, ${t('app:mealDiscovery.search.body')}`}
    onPress={onPress}
  >
    <Card className="flex-row items-center gap-4 bg-muted p-4">
      <View className="min-w-0 flex-1 gap-0.5">
        <Text className="font-sans-semibold text-base">{t('app:mealDiscovery.search.title')}</Text>
        <Text className="text-muted-foreground text-sm">{t('app:mealDiscovery.search.body')}</Text>
      </View>
      <View className="size-11 items-center justify-center rounded-full bg-card">
        <Icon as={MagnifyingGlassIcon} preset="navigation" />
      </View>
    </Card>
  </PressRow>
);
