/*
 * Draws the top of a sheet: media, then a row with the title and its controls, then an accessory.
 * SheetTitle decides from the given props whether there is an empty header, a header without the
 * row, or a full one, and hands all its props on to TitleRow. TitleRow places the texts and the
 * controls, and leaves the size and line limit of the title to TitleText. The only state is the
 * measured width of the controls, which a centred title needs.
 */
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { cn } from '../classList';
import { READING_TITLE_MAX_FONT_SCALE } from '../headerMetrics';
import { Icon } from '../icon';
import { GlassIconButton } from '../press/glassIconButton';
import { usesAccessibilityLayout } from '../text/fontScale';
import { Text } from '../text/text';
import { useFontScale, useTextScaleSurface } from '../text/textScale';
import {
  SHEET_ACCESSORY_TAIL_CLASSNAME,
  SHEET_BARE_TOP_INSET_CLASSNAME,
  SHEET_CLOSE_CONTROL_SIZE,
  SHEET_CLOSE_LABEL,
  SHEET_CLOSE_OVER_MEDIA_SIZE,
  SHEET_EMPTY_HEADER_CLASSNAME,
  SHEET_HEADER_CLASSNAME,
  SHEET_HEADER_ROW_CLASSNAME,
  SHEET_INSET_CLASSNAME,
  SHEET_SUBTITLE_CENTERED_CLASSNAME,
  SHEET_SUBTITLE_CLASSNAME,
  SHEET_TITLE_CENTERED_CLASSNAME,
  SHEET_TITLE_CLASSNAME,
  SHEET_TITLE_CONTROL_LIFT,
  SHEET_TOP_INSET_CLASSNAME,
} from './sheetMetrics';

export interface SheetTitleProps {
  /** Empty for none. */
  title: string;
  /**
   * Left out over media; when centred it is cut after two lines.
   */
  subtitle?: string;
  /** For names of any length: the title may take a second line. */
  wrapTitle?: boolean;
  /** Above the title row. */
  media?: ReactNode;
  /**
   * Left out over media. With it the row is centred vertically.
   */
  titleIcon?: ReactNode;
  /** Under the title row. */
  accessory?: ReactNode;
  /** A control before the close control. */
  titleAction?: ReactNode;
  /**
   * Without it there is no close control.
   */
  onClose?: () => void;
  closeDisabled?: boolean;
  topInsetClassName?: string;
  /** The controls lie over media at the top of the body, which draws the title itself. */
  chromeOverMedia?: boolean;
  /**
   * "center" also has the title drawn over media, where "start" leaves it to the body.
   */
  headerAlign?: 'start' | 'center';
}

export function SheetTitle(props: SheetTitleProps) {
  const { title, subtitle, media, accessory, titleAction, onClose, topInsetClassName, chromeOverMedia } =
    props;
  // Only undefined counts as not given: a null here still leads past the empty header.
  const given = [subtitle, media, accessory, titleAction, onClose];
  if (!title && given.every((part) => part === undefined)) {
    return <View className={SHEET_EMPTY_HEADER_CLASSNAME} />;
  }
  // Nothing for the title row to show, only media or an accessory. The row is then left out, and
  // the standard top inset gives way to the bare one; any other inset class is kept as passed.
  const bare = !chromeOverMedia && !title && !subtitle && !titleAction && !onClose;
  return (
    <View
      className={cn(
        accessory ? SHEET_ACCESSORY_TAIL_CLASSNAME : SHEET_HEADER_CLASSNAME,
        SHEET_INSET_CLASSNAME,
        bare && topInsetClassName === SHEET_TOP_INSET_CLASSNAME
          ? SHEET_BARE_TOP_INSET_CLASSNAME
          : topInsetClassName,
      )}
    >
      {media}
      {!bare && <TitleRow {...props} />}
      {accessory}
    </View>
  );
}

function TitleRow({
  title,
  subtitle,
  wrapTitle = false,
  titleIcon,
  titleAction,
  onClose,
  closeDisabled = false,
  chromeOverMedia = false,
  headerAlign = 'start',
}: SheetTitleProps) {
  const centered = headerAlign === 'center';
  // Width of the controls, measured only when centred. An empty box as wide stands at the other
  // end of the row, so that the title is centred on the whole row and not on what the controls
  // leave. It is 0 until the first layout.
  const [controlsWidth, setControlsWidth] = useState(0);
  // The title isn't drawn here, but its box still carries it as a heading for screen readers.
  const silent = chromeOverMedia && !centered;
  return (
    <View
      className={cn(SHEET_HEADER_ROW_CLASSNAME, (chromeOverMedia || Boolean(titleIcon)) && 'items-center')}
    >
      {centered && <View className="pointer-events-none" style={{ width: controlsWidth }} />}
      {!chromeOverMedia && titleIcon}
      <View
        className={cn('min-w-0 flex-1', centered && 'items-center')}
        accessible={silent}
        role={silent ? 'heading' : undefined}
        aria-label={silent ? title : undefined}
      >
        {!silent && title !== '' && (
          <TitleText title={title} centered={centered} overMedia={chromeOverMedia} wrap={wrapTitle} />
        )}
        {!chromeOverMedia && subtitle && (
          <Text
            className={centered ? SHEET_SUBTITLE_CENTERED_CLASSNAME : SHEET_SUBTITLE_CLASSNAME}
            numberOfLines={centered ? 2 : undefined}
          >
            {subtitle}
          </Text>
        )}
      </View>
      <View
        className="flex-row items-center gap-3"
        style={chromeOverMedia ? undefined : { marginTop: -SHEET_TITLE_CONTROL_LIFT }}
        onLayout={centered ? ({ nativeEvent }) => setControlsWidth(nativeEvent.layout.width) : undefined}
      >
        {titleAction}
        {onClose && (
          <GlassIconButton
            size={chromeOverMedia ? SHEET_CLOSE_OVER_MEDIA_SIZE : SHEET_CLOSE_CONTROL_SIZE}
            surface={chromeOverMedia ? 'media' : 'content'}
            fallbackIcon={<Icon as={XIcon} preset="navigation" />}
            accessibilityLabel={SHEET_CLOSE_LABEL}
            disabled={closeDisabled}
            onPress={onClose}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The least share of the unscaled title size. Dividing by the text scale cancels the scaling: at a
 * scale of 1.5 the minimum is 0.4, and 1.5 * 0.4 is 0.6 again.
 */
const SMALLEST = 0.6;

interface TitleTextProps {
  title: string;
  centered: boolean;
  overMedia: boolean;
  wrap: boolean;
}

function TitleText({ title, centered, overMedia, wrap }: TitleTextProps) {
  const surface = useTextScaleSurface();
  const scale = useFontScale();
  const large = usesAccessibilityLayout(scale);
  // On a reading surface with very large text the title takes as many lines as it needs, with its
  // scale capped, whatever `wrap` says.
  const wraps = surface === 'reading' && !overMedia && large;
  // Otherwise lines are limited, and only a title held to one line shrinks to fit.
  const fit = wraps
    ? { maxFontSizeMultiplier: READING_TITLE_MAX_FONT_SCALE }
    : {
        // A long name takes a third line on a small phone with larger text.
        numberOfLines: overMedia ? 2 : wrap ? 3 : 1,
        adjustsFontSizeToFit: !overMedia && !wrap,
        // Of its usual size, however large the phone's text is.
        minimumFontScale: SMALLEST / scale,
      };
  return (
    <Text
      role="heading"
      className={cn(
        centered ? SHEET_TITLE_CENTERED_CLASSNAME : SHEET_TITLE_CLASSNAME,
        overMedia && 'w-full text-xl',
        wrap && 'text-xl',
      )}
      {...fit}
    >
      {title}
    </Text>
  );
}
