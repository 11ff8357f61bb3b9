/** How long the figures, bars and gauges of the statistics take to their new value. */
export const animationParameters = { duration: 1000 };
