import type { Steering } from '../steering';
import { addInsight, type Finding, preferenceOf } from '../traits/dispatches';

/** The push message that a phone would get. */
export interface InsightPush {
  data: { siteId: string; dispatchType: string };
}

export const steering: Steering = {
  /** The home has a new insight. The answer is its push message, for the test to hand to the app. */
  insight(finding: Partial<Finding>, { home }): InsightPush {
    const {
      type = 'INSIGHT_DISPATCH_TYPE_OVEN_ANOMALY',
      text = 'Your **oven** has been on for longer than usual.',
      parameters = {},
    } = finding;
    addInsight(home, { type, text, parameters, createdAt: home.model.now });
    return { data: { siteId: home.id, dispatchType: type } };
  },

  'notification-preference': (_, { account }) => preferenceOf(account),
};
