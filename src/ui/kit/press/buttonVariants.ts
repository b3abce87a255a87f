import { cva, type VariantProps } from 'class-variance-authority';

const OUTLINED = 'border border-foreground/11 bg-card';
const TALL = 'min-h-13 px-6 py-3';

/**
 * The face of a button. What a page or sheet is there for is `primary`, in the interview and in messages within a page
 * `ink`; what stands beside it is `secondary`. The tones of pills follow suit. Heights are minimums: a face grows with
 * its label.
 */
export const buttonVariants = cva(
  'select-none items-center justify-center overflow-hidden rounded-full active:opacity-80',
  {
    variants: {
      variant: {
        primary: 'bg-brand',
        ink: 'bg-primary',
        neutral: 'bg-primary',
        secondary: OUTLINED,
        destructive: 'bg-destructive/15',
        destructiveOutline: OUTLINED,
        ghost: 'bg-transparent',
        muted: 'bg-transparent',
      },
      size: {
        default: TALL,
        sheet: TALL,
        handoffSecondary: 'min-h-button-handoff-secondary px-6 py-3',
        compact: 'min-h-11 px-4 py-2.5',
        inline: 'min-h-button-inline px-3 py-1.5',
        text: 'min-h-11 px-0 py-2.5',
        icon: 'size-9.5',
      },
    },
    compoundVariants: [{ variant: 'primary', size: 'icon', class: 'bg-muted' }],
    defaultVariants: { variant: 'primary', size: 'default' },
  },
);

type Looks = VariantProps<typeof buttonVariants>;
export type ButtonVariant = NonNullable<Looks['variant']>;
export type ButtonSize = NonNullable<Looks['size']>;

/** The colour of label, icon and spinner. */
export const buttonTextVariants: Record<ButtonVariant, string> = {
  primary: 'text-brand-foreground',
  ink: 'text-primary-foreground',
  neutral: 'text-primary-foreground',
  secondary: 'text-primary',
  destructive: 'text-destructive',
  destructiveOutline: 'text-destructive',
  ghost: 'text-brand',
  muted: 'text-muted-foreground',
};

const LARGE = 'text-card-title';
const SMALL = 'text-label';

export const BUTTON_LABEL_SIZE: Record<ButtonSize, string> = {
  default: LARGE,
  sheet: LARGE,
  handoffSecondary: LARGE,
  compact: SMALL,
  inline: SMALL,
  text: SMALL,
  icon: SMALL,
};
