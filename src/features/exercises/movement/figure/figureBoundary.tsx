/*
 * Catches an error thrown while its children render, draws nothing from then on and passes the
 * error to `onFailed`.
 */
import { Component, type ReactNode } from 'react';

interface FigureBoundaryProps {
  children: ReactNode;
  onFailed: (error: Error) => void;
}

/** Hears of a device that can't draw the figure. */
export class FigureBoundary extends Component<FigureBoundaryProps, { failed: boolean }> {
  /**
   * Isn't set back to false here, so another try needs a new boundary.
   */
  override state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: Error): void {
    this.props.onFailed(error);
  }

  override render(): ReactNode {
    return this.state.failed ? null : this.props.children;
  }
}
