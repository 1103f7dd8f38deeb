/*
 * Two players join a world with the level feature, and the messages of the second one show when a
 * new level is told. Hearing empties what has arrived, so each check sees only what the last
 * change brought.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { role } from "./role";
import { worldLevel } from "./worldLevel";

startScreens();
const server = joinWorld(role, worldLevel);

test("everybody hears when the best players have raised the level of the world", () => {
  const [one, other] = [server.join("晚霞"), server.join("朝露")];
  other.hear();
  const raise = ({ player }: Neighbour) => server.world.change(() => player.wallet.set(WealthType.LEVEL, 31));
  const told = () => other.hear().flatMap(([id, body]) => (id === "31.5" ? (body as netData.pbSyncWorldLev).lev : []));
  raise(one);
  expect(told()).toEqual([31]);
  // The mean of 31 and 31 is still 31, so nobody is told again.
  raise(other);
  expect(told()).toEqual([]);
});
