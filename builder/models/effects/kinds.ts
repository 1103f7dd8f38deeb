import { fightKinds } from "./fights";
import { screenKinds } from "./screens";
import { thingKinds } from "./things";

/** Every way an effect can look. */
export const kinds = { ...screenKinds, ...fightKinds, ...thingKinds };

export type KindName = keyof typeof kinds;
