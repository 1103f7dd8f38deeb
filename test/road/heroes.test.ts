/*
 * Dresses one hero through the page and compares what the page shows with the hero as the server
 * holds him, then visits the library and reloads. The tests share one world, one visit and one
 * player, so their order matters: the first leaves the healer with four pieces on, and the last
 * expects the power of that state again. A tap takes a while to reach the server and to come back
 * to the screen, so the effects of taps are mostly polled.
 */
import { expect, test } from "vitest";
import { heroPower } from "#client/gamePlay/rules/combatPower";
import { WealthType } from "#server/feature";
import { strengthOf } from "#server/features/heroes/strength";
import { RoadWorld } from "#test/kit/road";

const healer = 20605;
/** Somebody whom nobody has from the beginning. */
const stranger = 20405;
const starSword = 714001;

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

/** The hero as the server has him. */
async function onServer(template: number) {
  // Takes the first player online, which is right as long as a single visit is connected.
  const [player] = (await world.game).world.online;
  const hero = player.heroes.all.find(({ cardid }) => cardid === template)!;
  // A hero without a list of worn things counts as wearing nothing. The power comes from the
  // client's own rule, applied to the server's figures, so it can be compared with the label
  // exactly.
  return { worn: hero.worn?.map(({ dwBaseID }) => dwBaseID) ?? [], power: heroPower(strengthOf(player, hero)) };
}

/** The combat power on his screen. */
const powerShown = async (): Promise<number> => Number((await game.see("labCP")).text);

test("a hero puts a sword on, then the best of everything, and takes it off again", async () => {
  await game.tap("btnAibo");
  await game.tap(healer);
  // The power with nothing on is the measure twice: the sword must exceed it, and taking
  // everything off must lead back to it.
  const { power: bare } = await onServer(healer);
  await expect.poll(powerShown).toBe(bare);
  await game.tap("boxEquip0");
  await game.tap({ in: "天罡神剑", name: "use" });
  // The sword has to be on the server before the power is read there, or the number could still be
  // the bare one.
  await expect.poll(async () => (await onServer(healer)).worn).toEqual([starSword]);
  const { power } = await onServer(healer);
  expect(power).toBeGreaterThan(bare);
  await expect.poll(powerShown).toBe(power);

  await game.tap("btnEquip");
  await expect.poll(async () => (await onServer(healer)).worn.length).toBe(4);
  await expect.poll(powerShown).toBe((await onServer(healer)).power);
  await game.tap("btnDropAll");
  await expect.poll(powerShown).toBe(bare);
  // Puts the four pieces on again, as the reload test reads its expected power from this state.
  await game.tap("btnEquip");
  await expect.poll(async () => (await onServer(healer)).worn.length).toBe(4);
});

test("the library has a reward for each hero, and players write about them", async () => {
  const place = (await world.game).world;
  const [player] = place.online;
  place.change(() => player.heroes.add(stranger));
  const ingots = () => player.wallet.get(WealthType.YB);
  // Read after the stranger has come, so that the difference is due to what happens in the
  // library.
  const before = ingots();
  await game.tap("btnClose");
  await game.tap({ in: "英 雄", name: "item1" });
  await game.tap(stranger);
  await game.tap("btnLegend");
  await game.tap("btnGet");
  await expect.poll(ingots).toBeGreaterThan(before);
  await game.tap("btnClose");
  await game.tap("btnComment");
  await game.type("inputWords", "有他在就不怕");
  await game.tap("btnSend");
  expect((await game.see({ in: player.role.name, name: "comment" })).text).toBe("有他在就不怕");
  await game.tap("btnLike");
  await expect.poll(async () => (await game.see("labLike")).text).toBe("1");
});

test("after a reload he is as strong as before", async () => {
  // Read before the reload, because onServer needs a player who is online.
  const { power } = await onServer(healer);
  await game.page.reload();
  await game.tap("btnLoginAsGuest");
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  await game.enter();
  await game.tap("btnAibo");
  await game.tap(healer);
  await expect.poll(powerShown).toBe(power);
  expect(game.errors).toEqual([]);
});
