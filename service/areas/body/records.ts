import type { TraineeMeasurementSite } from '@/contracts/journey/progress';

/** Something that the trainee measured. Its key is the command's that brought it, or the health store's. */
type Reading = {
  id: string;
  key: string;
  localDate: string;
  /** The calendar day, where the trainee's own day starts later. */
  deviceDate: string;
};

export type WeighIn = Reading & {
  valueKg: number;
  /** No scales said so: the trainee told it in the interview. */
  isTold?: true;
};
export type Measurement = Reading & { site: TraineeMeasurementSite; valueCm: number };
