/*
 * Renews the invitation of an account that still has its temporary password, and logs the
 * first-login path in place of sending a message.
 */
import type { Service } from '../service';

/** Sends an invitation again. `resendInvite` in the answer is the error message, or "". */
export const service: Service = {
  name: 'resend-invitation',
  delay: 300,
  routes: {
    'POST /resend-invitation': ({ headers, json }, world) => {
      if (headers['x-api-key'] !== 'simulated')
        return { status: 403, body: { message: 'Forbidden' } };
      const account = world.find(String(json().email ?? ''));
      // Choosing a password ends the invitation. An unknown address and an account with its own
      // password get the same answer.
      const isInvited = Boolean(
        account && account.password === account.definition.temporaryPassword,
      );
      if (account && isInvited) {
        const { email, password } = account;
        account.invitedAt = world.clock.now();
        console.log(`Invitation: /first_login?user=${email}&email=${email}&code=${password}`);
      }
      return {
        body: { resendInvite: isInvited ? '' : 'There is no invitation for this address.' },
      };
    },
  },
};
