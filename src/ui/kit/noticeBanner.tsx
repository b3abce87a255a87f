/*
 * Draws a tinted box with a mark, a title, an optional message and optional controls, and builds
 * the safety notice from it. The tone picks the colours, while the presence of a message, an
 * action or a dismiss handler decides alignment and how the box is labelled. Without controls the
 * whole box carries one label made of title and message; with a control that label is left off.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { ShieldWarningIcon } from 'phosphor-react-native/src/icons/ShieldWarning';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from './classList';
import { Icon } from './icon';
import { GlassIconButton } from './press/glassIconButton';
import { READ_AS_ONE } from './readAsOne';
import { NOTICE_DISMISS_SIZE } from './sheets/sheetMetrics';
import { Text } from './text/text';
import { useIsCramped } from './text/textScale';

/**
 * The icon class reaches only a glyph passed as icon; a leading node has to bring its own colour.
 */
const TONES = {
  info: { box: 'border-brand/16 bg-brand/5', icon: 'text-brand' },
  success: { box: 'border-success/20 bg-success/6', icon: 'text-success' },
  caution: { box: 'border-warning/40 bg-warning/15', icon: 'text-status-warning-foreground' },
  danger: { box: 'border-destructive/30 bg-destructive/8', icon: 'text-destructive' },
  neutral: { box: 'border-border bg-muted', icon: 'text-muted-foreground' },
};

interface NoticeBannerBase {
  title: string;
  /**
   * Besides its colours, danger turns title and message red and makes the box a polite live
   * region, so that a change in it is announced.
   */
  tone?: keyof typeof TONES;
  /**
   * Null or an empty string draws no message, yet for the alignment only a missing message counts
   * as none.
   */
  message?: string | null;
  /** A control, such as a button that tries again. */
  action?: ReactNode;
  /** Adds a control that dismisses the notice. */
  onDismiss?: () => void;
  /**
   * Less padding above and below, and a smaller dismiss button: 24 with a glyph of 12.
   */
  compact?: boolean;
  /** For a notice that joins what lies under it. */
  squareBottom?: boolean;
  className?: string;
  testID?: string;
}

/**
 * A notice takes either a glyph or a node of the caller's, and the never types make passing both a
 * type error.
 */
type NoticeBannerProps = NoticeBannerBase &
  ({ icon: Glyph; leading?: never } | { leading: ReactNode; icon?: never });

/** A notice among the content of a page. */
export function NoticeBanner({
  title,
  icon,
  leading,
  tone = 'info',
  message,
  action,
  onDismiss,
  compact = false,
  squareBottom = false,
  className,
  testID,
}: NoticeBannerProps) {
  const colors = TONES[tone];
  const danger = tone === 'danger';
  // True for a title alone beside a dismiss button: the row is then centred and the icon loses its
  // nudge of one pixel. With message null this is false, and the row stays aligned to the top.
  const oneLine = onDismiss !== undefined && message === undefined;
  // When room is short the action moves from the end of the row to below the text, so that the
  // title and message keep the width.
  const stacked = useIsCramped();
  return (
    <View
      testID={testID}
      {...(!action && !onDismiss && READ_AS_ONE)}
      accessibilityLanguage="he"
      aria-label={action || onDismiss ? undefined : message ? `${title} ${message}` : title}
      aria-live={danger ? 'polite' : undefined}
      className={cn(
        'flex-row gap-2.5 rounded-panel border px-3.25',
        compact ? 'py-2' : 'py-2.75',
        oneLine ? 'items-center' : 'items-start',
        squareBottom && 'rounded-b-none',
        colors.box,
        className,
      )}
    >
      {icon ? (
        <Icon as={icon} preset="utility" className={cn('shrink-0', colors.icon, !oneLine && 'mt-px')} />
      ) : (
        leading
      )}
      <View className="min-w-0 flex-1 gap-0.5">
        <Text className={cn('font-sans-bold text-label', danger && 'text-destructive')}>{title}</Text>
        {message ? (
          <Text className={cn('text-xs', danger ? 'text-destructive' : 'text-muted-foreground')}>
            {message}
          </Text>
        ) : null}
        {stacked && action && <View className="mt-2 self-start">{action}</View>}
      </View>
      {!stacked && action && <View className="self-center">{action}</View>}
      {onDismiss && (
        <GlassIconButton
          size={compact ? 24 : NOTICE_DISMISS_SIZE}
          fallbackIcon={<Icon as={XIcon} size={compact ? 12 : 22} />}
          accessibilityLabel={t('ui:notice.dismiss')}
          onPress={onDismiss}
        />
      )}
    </View>
  );
}

/** Stands in place of coaching content while the account is on a safety hold. */
export const SafetyHoldNotice = () => (
  <View className="px-5 pb-4">
    <NoticeBanner
      tone="caution"
      icon={ShieldWarningIcon}
      title={t('app:safetyHold.title')}
      message={t('app:safetyHold.body')}
      testID="safety-hold-notice"
    />
  </View>
);
