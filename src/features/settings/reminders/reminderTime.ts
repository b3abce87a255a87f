/*
 * Takes times of day apart, puts them together and lists the hours and minutes to choose from.
 */
import { dd } from '@/session/format';

// A time of day is a text: "HH:MM".

export const hourOf = (time: string): string => time.slice(0, 2);
export const minuteOf = (time: string): string => time.slice(3, 5);
export const timeOf = (hour: string, minute: string): string => `${hour}:${minute}`;

const countTo = (end: number, step = 1): string[] =>
  Array.from({ length: Math.ceil(end / step) }, (_, place) => dd(place * step));

export const HOURS = countTo(24);
/**
 * 60 / 5 gives 12 entries, from 0 to 55; the end is left out.
 */
export const MINUTES = countTo(60, 5);
