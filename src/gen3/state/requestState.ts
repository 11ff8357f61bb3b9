export enum RequestState {
  Pending,
  InProgress,
  Complete,
  /** Not sent, because what it is about was missing. */
  Canceled,
  Failed,
}
