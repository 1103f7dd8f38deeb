/** The cells of two rows of three by the places of a line-up. */
export const placeCells: readonly number[] = [1, 0, 2, 4, 3, 5];
