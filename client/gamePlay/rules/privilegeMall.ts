/** The type of the mall's packs in the table of the daily selection. */
export const PRIVILEGES = 3;

/** The constants with the levels from which its packs are sold, by their places. */
export const mallLevels = [316, 317, 318, 319, 414, 514];
