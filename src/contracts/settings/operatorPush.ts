import { z } from 'zod';
import { OPERATOR_PUSH_DESTINATIONS } from './limits';

export const operatorPushDestinationSchema = z.enum(OPERATOR_PUSH_DESTINATIONS);
export type OperatorPushDestination = z.infer<typeof operatorPushDestinationSchema>;

/** What a message from a person of the service carries. Its destination leads to a route of `OPERATOR_PUSH_ROUTES`. */
export const operatorPushDataSchema = z.strictObject({
  type: z.literal('operator'),
  sendId: z.string().max(64),
  destination: operatorPushDestinationSchema,
});
export type OperatorPushData = z.infer<typeof operatorPushDataSchema>;
