/*
 * Raises faults on a panel and clears them for the home. A code can be raised if the GraphQL
 * schema or `TRAIT_FAULTS` has it.
 */
import { assertEnumType } from 'graphql';
import { schema } from '../graphql/schema';
import { clearFault, type FaultReport, raiseFault, TRAIT_FAULTS } from '../homes/faults';
import { BadRequest } from '../service';
import type { Steering } from '../steering';

/**
 * Read while the module loads: a schema without this enum throws here, before any request.
 */
const messageCodes = assertEnumType(schema.getType('MESSAGE_CODE')).getValues();
const CODES = [...messageCodes.map(({ name }) => name), ...Object.keys(TRAIT_FAULTS)];

export const steering: Steering = {
  'raise-fault'(report: FaultReport, { panel }) {
    if (!CODES.includes(report.code)) throw new BadRequest(`The codes are ${CODES.join(', ')}`);
    raiseFault(panel, report);
  },

  'clear-fault': ({ code }: { code?: string }, { home }) => clearFault(home, code),
};
