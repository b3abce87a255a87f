/*
 * Draws one long Hebrew sentence in each text variant, then texts that mix Hebrew with numbers,
 * then icons. The strings are constants above the page, so that one string can be drawn by several
 * components and compared.
 */
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { LightningIcon } from 'phosphor-react-native/src/icons/Lightning';
import { View } from 'react-native';
import { Icon, iconPresets } from '@/ui/kit/icon';
import { BidiText, FieldLabel, NumericText } from '@/ui/kit/text/bidiText';
import { Text, TextClassContext, type TextVariant } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * The type rejects an unknown name but doesn't notice a missing one, so a new variant has to be
 * added by hand.
 */
const VARIANTS: TextVariant[] = [
  'display',
  'heading',
  'title',
  'bodyStrong',
  'body',
  'label',
  'caption',
  'muted',
  'lead',
  'large',
  'small',
  'h1',
  'h2',
  'h3',
  'h4',
  'p',
  'blockquote',
  'code',
];

/**
 * A leading sign has no direction of its own: in a right-to-left line it can land on the far side
 * of its number, as the plus here or the minus in TREND.
 */
const CHANGE = '+42.5 kg';
const MEAL = 'ארוחת ערב ב-19:30, 1,250 קלוריות';
const TREND = '-0.5 ק״ג מאז 3/5, שהם -1%';
/**
 * Drawn in a narrow box, so that the ranges meet line breaks.
 */
const RANGES = 'שני סטים של 8-10, ואחריהם 3 של 12-15';
const PROTEIN = '120 גרם חלבון';
const LABEL = 'שם פרטי';
const LONG = 'לחיצת חזה בשיפוע חיובי עם משקולות יד, 3 סטים של 8-10 חזרות ב-RPE 8';

/**
 * TREND is drawn twice, by NumericText and by plain Text, to show the difference. The preset sizes
 * serve as keys and so must differ. The last icon and its text set no colour and take the one from
 * the context.
 */
export default function TextPage() {
  return (
    <GalleryPage>
      {VARIANTS.map((variant) => (
        <Specimen key={variant} name={variant}>
          <Text variant={variant}>{LONG}</Text>
        </Specimen>
      ))}
      <Specimen name="numbers">
        <BidiText className="font-sans-bold text-3xl">{CHANGE}</BidiText>
        <NumericText className="text-lg">{MEAL}</NumericText>
        <NumericText className="font-sans-bold text-lg">{PROTEIN}</NumericText>
        <NumericText>{TREND}</NumericText>
        <Text>{TREND}</Text>
        <Text className="w-40">{RANGES}</Text>
        <Text>12:30 אימון רגליים</Text>
        <FieldLabel>{LABEL}</FieldLabel>
      </Specimen>
      <Specimen name="icons" className="flex-row flex-wrap items-center gap-4">
        {Object.values(iconPresets).map((size) => (
          <Icon key={size} as={HeartIcon} size={size} />
        ))}
        <Icon as={HeartIcon} selected className="size-6 text-destructive" />
        <Icon as={LightningIcon} weight="duotone" className="size-6 text-brand" />
        <TextClassContext value="text-muted-foreground">
          <View className="flex-row items-center gap-1">
            <Icon as={LightningIcon} preset="status" weight="bold" />
            <Text className="text-sm">צבע מההורה</Text>
          </View>
        </TextClassContext>
      </Specimen>
    </GalleryPage>
  );
}
