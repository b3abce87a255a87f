import { useScaleWeighIn } from '@/domain/nudges/useScaleWeighIn';
import { useShortNightOffer } from '@/domain/nudges/useShortNightOffer';

/** What the phone's health store gives cause for, whatever page is open. */
export function HealthNudges(): null {
  useScaleWeighIn();
  useShortNightOffer();
  return null;
}
