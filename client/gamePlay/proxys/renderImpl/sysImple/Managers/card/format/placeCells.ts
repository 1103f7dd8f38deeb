/** The cell of each place of a line-up where two rows of three show it: the front row first, its middle in the middle. */
export const placeCells: readonly number[] = [1, 0, 2, 4, 3, 5];
