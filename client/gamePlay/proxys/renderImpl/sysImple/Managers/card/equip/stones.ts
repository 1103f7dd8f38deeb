import type { Card } from "../cardBase/Card";

/** Whether the bag has a divine stone that is better than what a hero wears. */
export const checkTipsRune = (_hero: Card): boolean => false;
