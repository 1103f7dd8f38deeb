import { expect, test } from "vitest";
import { placeOf, RankKind, ranking } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { neighbours } from "./neighbours";
import { role } from "./role";

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours);

test("a new world has people in it, once, who can fight", () => {
  const strongest = () => ranking(server.world, RankKind.POWER).map(({ role }) => server.world.player(role)!);
  server.join("晚霞");
  expect(strongest().map(({ role }) => role.name)).toHaveLength(40);
  const [best] = strongest();
  expect(best).toMatchObject({ role: { name: "s1.云中鹤", account: "" } });
  expect(best.level).toBeGreaterThan(strongest().at(-1)!.level + 10);
  expect(best.heroes.all).toHaveLength(6);
  expect(placeOf(best, RankKind.TOWER)).toBe(1);
});
