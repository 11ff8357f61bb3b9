/** What the home screen can be opened with. */
export type FlowParams = {
  Flow:
    | {
        /** Opened from the more menu, the screen shows its top. */
        from?: string;
        launchWexoChat?: boolean;
        /** Added to the assistant's link. */
        assistantParams?: Record<string, string>;
      }
    | undefined;
};
