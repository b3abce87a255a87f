/*
 * Bounds what a trainee may log as water and types the calls for it. Reading, adding and undoing
 * all answer with the whole day, so a caller needs no second read after a change.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { amount, count, positiveCount, uuid } from '../shared/terms';
import { WATER_ENTRY_MAX_ML } from './limits';

/**
 * Whole numbers from 1 to 5000: 0, 250.5 and 5001 fail.
 */
export const waterAmountSchema = z.int().min(1).max(WATER_ENTRY_MAX_ML);

export const waterEntryInputSchema = z.strictObject({
  /** Made by the caller; a retry sends it again. */
  entryId: uuid,
  amountMl: waterAmountSchema,
});
export type WaterEntryInput = z.infer<typeof waterEntryInputSchema>;

/**
 * Unlike the strict inputs, these objects drop unknown keys instead of refusing them.
 */
export const waterDaySchema = z.object({
  localDate: z.string(),
  totalMl: count,
  targetMl: amount.nullable(),
  entries: z.array(z.object({ id: uuid, amountMl: positiveCount, recordedAt: z.string() })),
});
export type WaterDay = z.infer<typeof waterDaySchema>;

export const traineeWaterContract = {
  current: oc.input(z.strictObject({})).output(waterDaySchema),
  add: oc.input(waterEntryInputSchema).output(waterDaySchema),
  undo: oc.input(z.strictObject({ entryId: uuid })).output(waterDaySchema),
};
