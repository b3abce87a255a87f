import type { ReactNode } from 'react';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { BlurImage, type PictureSource } from '@/ui/kit/image/blurImage';

interface WorkoutHeroCardProps {
  image: PictureSource;
  label: string;
  /** The picture's height. */
  imageClassName?: string;
  children: ReactNode;
}

/** A workout's picture over what there is to say of it. */
export const WorkoutHeroCard = ({
  image,
  label,
  imageClassName = 'h-workout-hero',
  children,
}: WorkoutHeroCardProps) => (
  <Card className="rounded-3xl">
    <BlurImage
      source={image}
      accessibilityLabel={label}
      contentPosition="bottom"
      className={cn('w-full', imageClassName)}
    />
    {children}
  </Card>
);
