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
  /** How far this was on the way to the target that held then. */
  cameKg: number;
};
export type Measurement = Reading & { site: TraineeMeasurementSite; valueCm: number };
