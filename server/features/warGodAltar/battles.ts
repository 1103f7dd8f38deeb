/** As battles are numbered: the battlefield of the war gods, and the challenge of Chiyou. */
export const BATTLEFIELD = 33;
export const CHIYOU = 34;

/** The line-up with which players come to the altar. */
export const LINE_UP = 10;
