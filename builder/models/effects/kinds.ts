/*
 * Merges the groups of kinds into one table, whose keys become KindName; if two groups shared a
 * key, the later spread would win without an error.
 */
import { emblemKinds } from "./emblems";
import { fightKinds } from "./fights";
import { heroKinds } from "./heroes";
import { screenKinds } from "./screens";
import { thingKinds } from "./things";
import { tileKinds } from "./tiles";
import { townKinds } from "./town";

/** Every way an effect can look. */
export const kinds = {
  ...screenKinds,
  ...fightKinds,
  ...thingKinds,
  ...townKinds,
  ...heroKinds,
  ...tileKinds,
  ...emblemKinds,
};

export type KindName = keyof typeof kinds;
