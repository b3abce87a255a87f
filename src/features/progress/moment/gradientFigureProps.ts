/**
 * Shared by the native and the web figure, keeping them interchangeable.
 */
export interface GradientFigureProps {
  pair: [string, string];
  /** The type. */
  className: string;
  figure: string;
}
