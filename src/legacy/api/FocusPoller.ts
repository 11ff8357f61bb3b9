import type { Dispatch, UnknownAction } from '@reduxjs/toolkit';

/**
 * Keeps what a screen shows fresh while it has the focus. Each tab can hold such a screen, and there
 * is one poller.
 */
export class FocusPoller<Subject> {
  private watched?: Subject;

  constructor(
    private readonly start: (subject: Subject) => UnknownAction,
    private readonly stop: () => UnknownAction,
  ) {}

  get isWatched(): boolean {
    return this.watched !== undefined;
  }

  /** For the screen's focus. Returns how to leave it. */
  watch(dispatch: Dispatch, subject: Subject): () => void {
    this.watched = subject;
    this.pause(dispatch);
    this.resume(dispatch);
    return () => {
      // A screen that opens in another tab begins before this one hears of it.
      if (this.watched !== subject) return;
      this.watched = undefined;
      this.pause(dispatch);
    };
  }

  pause(dispatch: Dispatch): void {
    dispatch(this.stop());
  }

  /** Does nothing once the screen has been left. */
  resume(dispatch: Dispatch): void {
    if (this.watched) dispatch(this.start(this.watched));
  }
}
