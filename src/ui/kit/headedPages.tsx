import { createContext, type ReactNode, type RefObject, use, useRef } from 'react';
import type { TextInstance } from 'react-native';
import { useReadingMove, useReadingPlace } from './useReadingPlace';

const HeadingContext = createContext<RefObject<TextInstance | null> | undefined>(undefined);

/** The `ref` for the heading of a page among `HeadedPages`. */
export const usePageHeading = () => use(HeadingContext);

interface HeadedPagesProps {
  /** Which one is up. */
  page: string;
  children: ReactNode;
}

/** Pages that take each other's place on one screen: screen readers begin each of them at its heading. */
export function HeadedPages({ page, children }: HeadedPagesProps) {
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading);
  useReadingMove(heading, page);
  return <HeadingContext value={heading}>{children}</HeadingContext>;
}
