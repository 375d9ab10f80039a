import { Component, type ReactNode } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

interface Props {
  /** Shows in place of what broke. */
  fallback?: ReactNode
  children: ReactNode
}

/** An error inside takes away this part alone, not the page. */
export class BreakBoundary extends Component<Props> {
  override state = { isBroken: false }

  static getDerivedStateFromError() {
    return { isBroken: true }
  }

  override componentDidCatch(error: unknown): void {
    Bloc.reportException(error)
  }

  override render(): ReactNode {
    return this.state.isBroken ? this.props.fallback : this.props.children
  }
}
