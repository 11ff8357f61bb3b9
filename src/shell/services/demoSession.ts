/** The simulated home that the app shows, which needs no account. */
export const demoSession: { isActive: boolean; token?: string } = { isActive: false };
