/*
 * Fills a player's bag and gains more, to check that swords without a cell go into a letter while
 * stacked herbs and ingots arrive directly. Both gains run in one change and share that letter,
 * which is emptied once cells are free.
 */
import { expect, it } from "vitest";
import { readPairs } from "#client/game/resource/format/lists";
import { WealthType } from "#server/feature";
import { bag } from "#server/features/bag";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { mailbox } from "./letters";

const [SWORD, HERB, INGOT] = [710_001, 703_001, 701_002];

startScreens();
const server = joinWorld(role, bag, mail);

it("what finds no room comes by mail, all else at once", () => {
  const visitor = server.join("晚霞");
  const { player } = visitor;
  const gain = (things: string) => server.world.change(() => player.gain(readPairs(things)));
  const letters = () => mailbox.of(player).letters.map(({ things }) => things);
  const has = () => [player.wallet.get(WealthType.YB), player.bag.count(HERB), player.bag.count(SWORD)];
  gain(`${HERB}_1`);
  // The herb holds one cell and each sword takes another, so this fills the bag.
  server.world.change(() => player.bag.add(SWORD, player.bag.cells - 1));
  const full = player.bag.cells;
  visitor.hear();

  // what is stacked has room, and what is no item needs none
  server.world.change(() => {
    player.gain(readPairs(`${SWORD}_1|${HERB}_2|${INGOT}_50`));
    player.gain(readPairs(`${SWORD}_2`));
  });
  expect([has(), player.bag.all.length]).toEqual([[50, 3, full - 1], full]);
  expect(letters()).toEqual([readPairs(`${SWORD}_1|${SWORD}_2`)]);
  // The second gain extends the unread letter of the same second, which sends no further notice.
  expect(visitor.hear().filter(([id]) => id === "8.4")).toHaveLength(1);

  // Three swords leave and the letter's 1 + 2 come back; the letter stays, but empty.
  server.world.change(() => player.bag.take(SWORD, 3));
  visitor.ask("8.10");
  expect([has()[2], letters()]).toEqual([full - 1, [[]]]);
});
