/*
 * Merges six groups of training operations into one object; where keys coincide, the later spread
 * wins.
 */
import { cardio } from './cardio';
import { generation } from './generation';
import { offering } from './offers';
import { reading } from './reading';
import { variants } from './variants';
import { week } from './week';

export const training = { ...reading, ...generation, ...week, ...variants, ...cardio, ...offering };
