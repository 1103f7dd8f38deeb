/*
 * Walks through screens of the town by taps, then calls the page's own classes to start a scene
 * and to run every action that the advice table names. The classes are looked up by their dotted
 * names through globalThis.classes, and the type imports give these lookups their types without
 * loading client code into the test. All tests use the same page, one after the other.
 */
import { expect, test } from "vitest";
import type { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { AvatarScene } from "#client/gamePlay/proxys/avatarImpl/AvatarScene";
import type { MapTrial } from "#client/gamePlay/proxys/mapImpl/MapTrial";
import type { GameAction } from "#sys/Managers/Others/GameAction";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

test("from the town a player reaches his bag, his settings and the forge, and comes back", async () => {
  await game.tap("btnBag");
  // Two whole numbers with a slash between them, such as 12/100; which numbers they are doesn't
  // matter here.
  expect((await game.see("labCount")).text).toMatch(/^\d+\/\d+$/);
  await game.tap("btnClose");
  await game.tap("head");
  await game.tap("btnClose");
  await game.tap("imgCombine");
  await game.tap("btnClose");
  // Seeing the map's button again shows that the last window is closed and the town is back.
  await game.see("imgSysMap");
});

test("a scene plays on the map, without the player, until he skips it", async () => {
  await game.page.evaluate(() => {
    // The function runs inside the page, where nothing from the test's own scope exists, so the
    // helper has to be defined in here.
    const find = <Class>(name: string) => globalThis.classes!(name) as unknown as Class;
    find<typeof MapTrial>("gamePlay.proxys.mapImpl.MapTrial").enter();
    find<typeof SysRef>("gamePlay.proxys.renderImpl.sysImple.SysRef").sendNotice("cpp_0x", { btCGID: 1 });
  });
  const seen = () =>
    game.page.evaluate(() => {
      const Scene = globalThis.classes!("gamePlay.proxys.avatarImpl.AvatarScene") as unknown as typeof AvatarScene;
      // Avatars that are hidden stay in the list, so visibility decides. What goes back to the
      // test is plain strings, which can cross from the page, unlike live avatars.
      return [...Scene.getInstance().avatarList.values()].filter(role => role.visible).map(role => role.roleType);
    });
  // The whole list is compared, so a player who was still visible beside the monster would make
  // this fail.
  await expect.poll(seen).toEqual(["monster"]);
  await game.tap("btnSkip");
  await expect.poll(seen).toEqual(["master"]);
  // the loading screen of maps has no tips, and says so
  expect(game.errors.filter(error => !error.includes("no notice info exist"))).toEqual([]);
});

test("no advice on how to grow stronger leads to something that is still to come", async () => {
  const told = await game.page.evaluate(() => {
    const find = <Class>(name: string) => globalThis.classes!(name) as unknown as Class;
    const messages = find<typeof SendMsgTools>("game.acg.render.sysTools.utils.SendMsgTools");
    const tables = find<typeof TplTable>("game.resource.pattern.resource.templates.TplTable");
    const actions = find<typeof GameAction>("gamePlay.proxys.renderImpl.sysImple.Managers.Others.GameAction");
    // Keeps the real function, because the next lines replace it for a while and the page goes on
    // being used afterwards.
    const { message } = messages;
    const told: string[] = [];
    messages.message = text => void told.push(String(text));
    // Runs the actions one after another without waiting. What they say during the call itself
    // lands in the list.
    for (const { gameactionID } of tables.getTbl("mydb_bianqiang_tbl").getTplUnits()) actions.doAction(gameactionID);
    messages.message = message;
    return told;
  });
  // On an array this compares whole elements, so a message counts when it is exactly this text,
  // which means "coming soon".
  expect(told).not.toContain("敬请期待");
});
