/*
 * Tests the activity of guild members from the server's rules through to the screen. The tests
 * change the player on a joined server, then read the panels, the red dot and the heroes' powers
 * on the client. Imports without names are there for their effects: loading ClanTaskManager, for
 * one, registers it with SysRef.
 */
import { expect, test } from "vitest";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { activityOfWeek } from "#server/features/guild/activity";
import { donations } from "#server/features/guild/donations";
import { guildTasks } from "#server/features/guild/tasks";
import { powerOf } from "#server/features/heroes/strength";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures, joinGuild } from "#test/kit/guild";
import { ask, day, know, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import { CardTool } from "../../card/cardBase/CardTool";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ClanManager";
import { ClanActRwdPanel } from "./ClanActRwdPanel";
import "./ClanTaskManager";
import type { TodaysTask } from "./ClanTaskManager";

startScreens();
const server = joinWorld(...guildFeatures, donations, guildTasks);
know(ClanActRwdPanel);
const panel = () => open(SysRef.clanTaskManager);
/**
 * The state of the red dot, which the manager sends anew after each update.
 */
const dot = (): boolean => RDBinder.tipType(RDType.CLAN_TASK);

test("what members do every day counts up to its number, and makes them and their guild more active", () => {
  const guild = foundGuild(server);
  server.change(player => {
    player.did("dailyInstance", 5);
    player.did("fought", 1, { type: 11 });
  });
  const { listTask, labAct, labProgress, boxAttr, btnGet, labEff } = panel();
  const tasks = listTask.array as TodaysTask[];
  // Progress equal to the wanted number, 2 of 2, makes the task finished.
  expect(tasks.find(({ type }) => type === 14)).toMatchObject({ srvData: 2, num: 2, unFinish: 0 });
  // An activity of 25 is half of the 50 that level 1 costs. At level 0 there are no attributes, so
  // their box is hidden.
  expect([labAct.text, labProgress.text, boxAttr.visible]).toEqual(["(今日获得活跃25)", "25/50", false]);
  // No level is reached, so the panel previews the reward of level 1 with a disabled button and no
  // dot.
  expect([labEff.text, btnGet.disabled, dot()]).toEqual(["活跃等级1级可领", true, false]);
  expect(activityOfWeek(guild)).toBe(25);
  pass(day);
  // On the next day only the login has progress; the other tasks are back at 0.
  expect((listTask.array as TodaysTask[]).filter(({ srvData }) => srvData).map(({ desc }) => desc)).toEqual([
    "登录游戏",
  ]);
});

test("a level makes all heroes stronger while there is a guild, and its reward is claimed once", () => {
  server.change(player => player.heroes.add(10305, { lev: 60, insqua: 2 }));
  const hero = server.player.heroes.all[0];
  // The power as the server computes it, then as the client does. Both must count the level's
  // attributes alike, which the comparison of the two entries checks later.
  const powers = (): number[] => [powerOf(server.player, hero), CardTool.getCard(hero.cardonlyid)!.Cp];
  const before = powers();
  foundGuild(server);
  server.change(player => {
    player.did("guildDonated");
    player.did("fought", 2, { type: 11 });
    player.did("arenaFight", 3);
  });
  const after = powers();
  expect(after[0]).toBeGreaterThan(before[0]);
  expect(after[1]).toBe(after[0]);
  const { btnGet, labLev, imgTipGet } = panel();
  expect([labLev.text, btnGet.disabled, dot()]).toEqual(["1", false, true]);
  // The tap sends the claim, and the panel changes through the update that comes back. With level
  // 1 claimed and level 2 not reached, nothing waits any more.
  tap(btnGet);
  expect([btnGet.disabled, imgTipGet.visible, dot()]).toEqual([true, false, false]);
  const gold = server.player.wallet.get(3);
  // The first request repeats a claimed reward and the second asks for a level not reached yet.
  // Neither may change the balance.
  ask("6.123", { index: 1 });
  ask("6.123", { index: 2 });
  expect(server.player.wallet.get(3)).toBe(gold);
  ask("6.53");
  // Both powers must fall back to their values from before the guild was founded, since the level
  // counts only for members.
  expect(powers()).toEqual(before);
});

test("all levels are listed, and each waiting reward has its own button", () => {
  foundGuild(server);
  const member = joinGuild(server, "晚霞");
  server.change(player => {
    player.did("guildDonated");
    player.did("fought", 2, { type: 11 });
    player.did("fought", 2, { type: 12 });
    player.did("arenaFight", 3);
    player.did("expedition");
    player.did("quickHunt");
  });
  tap(panel().labPreview);
  const { listRwd } = screenOf(ClanActRwdPanel.getMe());
  // A function, so that the cells are read again after the tap has changed them. The first three
  // of the 30 rows are enough to see both labels.
  const buttons = () => listRwd.cells.slice(0, 3).map(cell => partsOf<{ btn: Button; desc: Label }>(cell).btn);
  expect(listRwd.array).toHaveLength(30);
  expect(buttons().map(({ label }) => label)).toEqual(["领取", "未达成", "未达成"]);
  tap(buttons()[0]);
  expect(buttons()[0].visible).toBe(false);
  member.ask("6.26");
  const [, { msg }] = member.hear()[0] as [string, netData.stCertSendMemberMsgRet];
  // The founder has reached level 1, while the member who joined has done nothing and stays at 0.
  expect(msg.map(({ actLev }) => actLev)).toEqual([1, 0]);
});
