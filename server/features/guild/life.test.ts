/*
 * Lets a day pass in a world of living guilds and checks that their members have used what guilds
 * offer: donations, tasks, packets and the treasury. One played member joins them to hear what
 * reaches him.
 */
import { expect, test } from "vitest";
import { guildFeatures } from "#test/kit/guild";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { neighbours } from "../neighbours";
import { activityOf, activityOfWeek } from "./activity";
import { donations } from "./donations";
import { Guild } from "./Guild";
import { livingGuilds } from "./living";
import { guildPackets } from "./packets";
import { guildTasks } from "./tasks";
import { guildTreasury } from "./treasury";

startScreens();
const server = joinWorld(
  ...guildFeatures,
  neighbours,
  livingGuilds,
  donations,
  guildTasks,
  guildPackets,
  guildTreasury,
);

test("members whom nobody plays donate, do their tasks, and share packets and the treasury by the hour", () => {
  const guilds = Guild.all(server.world).map(({ guild }) => guild);
  // Level and funds make one number, so that a guild which pays for a level still counts as grown:
  // level 2 with 9,000 gives 29,000, level 3 with 100 gives 30,100.
  const before = guilds.map(guild => guild.state.level * 10_000 + guild.state.funds);
  const player = server.join("晚霞");
  server.world.change(() => player.player.wallet.set(6, 20));
  // A guild without approval has the player in at once, before the hours begin to pass.
  const home = guilds.find(guild => !guild.state.needsApproval)!;
  player.ask("6.6", { clanID: home.id });
  server.buy(18_001, player.player);
  player.hear();
  // Hour by hour, so that each round of pastimes gets its turn.
  for (let hour = 0; hour < 24; hour++) pass(3_600_000);
  const names = home.news.map(({ text }) => text);
  expect(names.some(text => text.startsWith("捐献了"))).toBe(true);
  expect(guilds.every((guild, index) => guild.state.level * 10_000 + guild.state.funds > before[index])).toBe(true);
  expect(guilds.every(guild => activityOfWeek(guild) > 0)).toBe(true);
  expect(home.players.some(member => activityOf(member) > 0)).toBe(true);
  const grabs = player.hear().filter(([id]) => id === "6.120");
  expect(grabs.length).toBeGreaterThan(0);
});
