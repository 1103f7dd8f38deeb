import { world } from "#client/game/acg/logic/world";

/** A name as other servers see it: with platform and server in front, unless they are there already. */
export function fullName(name: string): string {
  const { PlatForm: own } = world.data;
  return name.includes(".") || !own ? name : `${own.platform}${own.zoneid}.${name}`;
}

/** Whether two names are the same player's or guild's: where servers meet, some write the server before it and some don't. */
export const isSameName = (one: string | undefined, other: string): boolean =>
  one !== undefined && fullName(one) === fullName(other);
