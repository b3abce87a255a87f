import { extendTailwindMerge } from 'tailwind-merge';
import { faces, fontSizes, namedRadii, namedSizes, scales, shadows } from './theme/tokens';

export { cva } from 'class-variance-authority';

const radii = Object.keys(scales).flatMap((key) => key.match(/^radius-(.+)/)?.[1] ?? []);

// Names it doesn't know would count as colours: `text-title` would then replace `text-foreground`.
const merge = extendTailwindMerge({
  extend: {
    theme: {
      text: Object.keys(fontSizes),
      font: Object.keys(faces),
      tracking: ['caption'],
      radius: [...radii, ...Object.keys(namedRadii)],
      shadow: Object.keys(shadows),
      spacing: Object.keys(namedSizes),
    },
    classGroups: { 'border-w': [{ border: ['emphasis', 'checkbox'] }] },
  },
});

/** Joins class lists; of two classes for the same style property the later one stays. */
export const cn = (...lists: (string | false | null | undefined)[]): string => merge(lists);
