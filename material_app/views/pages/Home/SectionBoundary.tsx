/*
 * Catches what its children throw while rendering, reports it through `Bloc` and draws nothing in
 * their place.
 */
import { Component, type ReactNode } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** A section that breaks costs no more than itself. */
export class SectionBoundary extends Component<{ children: ReactNode }> {
  /**
   * Nothing here sets this back, so a broken section stays hidden until it is mounted anew.
   */
  override state = { isBroken: false }

  static getDerivedStateFromError() {
    return { isBroken: true }
  }

  override componentDidCatch(error: unknown): void {
    Bloc.reportException(error)
  }

  override render(): ReactNode {
    return this.state.isBroken ? null : this.props.children
  }
}
