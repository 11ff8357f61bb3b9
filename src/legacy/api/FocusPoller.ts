import type { Dispatch, UnknownAction } from '@reduxjs/toolkit';

/**
 * Polls what a screen shows while the screen has the focus. Each tab can hold such a screen, and
 * all of them share one poller.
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

  /** Called when a screen gets the focus. Returns what to call when the screen loses it. */
  watch(dispatch: Dispatch, subject: Subject): () => void {
    this.watched = subject;
    this.pause(dispatch);
    this.resume(dispatch);
    return () => {
      // A screen in another tab starts watching before this one stops, and its poll must go on.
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
