/** What the service has learned about the trainee's dinners. */
export type DinnerRecords = {
  /** The time that there was for cooking, one an evening, the latest last. */
  evenings: { localDate: string; minutes: number | null }[];
  /** The time that the trainee lets it go by. */
  keptMinutes: number | null;
  /** When photos of the fridge were read. */
  readings: Date[];
};

export const newDinner = (): DinnerRecords => ({ evenings: [], keptMinutes: null, readings: [] });
