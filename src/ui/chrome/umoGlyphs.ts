/** The box around both glyphs: left, top, right, bottom. */
export const UMO_BOX = [197, 313.7, 1072.2, 1022.5] as const;

/**
 * The coach's initial, in two pieces that overlap: the left arm, and the bowl that swings over to the right one.
 * Path data: absolute, clockwise, one segment a letter.
 */
export const UMO_GLYPHS = {
  bowl: 'M939 313.7L1052.2 313.7C1063.2 313.7 1072.2 322.7 1072.2 333.7L1072.2 684.5C1072.2 900.8 950.5 1022.5 734.2 1022.5L551.7 1022.5C435.9 1022.5 347.2 987.6 289.8 922L289.8 676.5L353.8 676.5C353.8 800 436.2 882.4 559.7 882.4L726.2 882.4C849.7 882.4 932.1 800 932.1 676.5L932.1 404C932.1 372 928.6 349 918.1 331C911.6 320.5 916.6 313.7 926.1 313.7Z',
  stem: 'M220.6 313.7L333.8 313.7C344.8 313.7 353.8 322.7 353.8 333.7L353.8 929.2C353.8 953.2 335.8 963.2 319.8 951.2C250.6 894 213.7 803.6 213.7 684.5L213.7 404C213.7 372 210.2 349 199.7 331C193.2 320.5 198.2 313.7 207.7 313.7Z',
} as const;
