import { Component, type ReactNode } from 'react'

interface Props {
  /** Shows in place of what failed; its argument tries that again. */
  instead: (retry: () => void) => ReactNode
  children: ReactNode
}

/** Keeps a fault in one part of the screen from taking the whole app with it. */
export class FaultBarrier extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override render() {
    return this.state.failed
      ? this.props.instead(() => this.setState({ failed: false }))
      : this.props.children
  }
}
