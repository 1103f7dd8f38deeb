/*
 * Plays friendly duels from the challenge to the result against a server that the test itself
 * changes: the refusals, what both sides hear, the battle, the result panel and the replay from
 * the chat. The tests share one server and one player and build on each other. The first raises
 * his level to 30 but leaves him without a line-up, and the second gives him a hero.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { lineUpsOf } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { blocked } from "#server/features/social/blocks";
import { duels } from "#server/features/social/duels";
import { keepFriendship } from "#server/features/social/friendships";
import { profiles } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { know, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import "../card/format/CardFormatManager";
import "../chat/PlayerInterMenu";
import "../combat/CombatInfoManager";
import "../friend/FriendManager";
import { GameAction } from "../Others/GameAction";
import "./FightField";
import { FightRetPanel } from "./FightRetPanel";
import { PartnerPanel } from "./PartnerPanel";

startScreens();
know(PartnerPanel);
const server = joinWorld(role, settings, ...heroFeatures, battles, profiles, duels);
startAvatars();
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const sendMsg = vi.spyOn(SysRef.chatManager, "sendMsg");
const result = FightRetPanel.getMe();

let count = 0;
/** Another player with a hero of this level. */
function meet(lev: number): Neighbour {
  // The counter gives each neighbour a name of his own, which the chat line and the result panel
  // are compared with.
  const other = server.join(`路人${count++}`);
  server.change(() => arm(other.player, lev));
  other.hear();
  return other;
}

/**
 * Level 30 is well above the 8 that duels ask for. The hero replaces whatever stood in the first
 * line-up.
 */
function arm(player: Neighbour["player"], lev: number): void {
  player.wallet.set(WealthType.LEVEL, 30);
  const { cardonlyid: id } = player.heroes.add(10405, { lev });
  lineUpsOf(player)[0].heroes = [{ id, pos: 0 }];
}

function challenge({ player }: Neighbour): void {
  // The info of the target comes first, since the button tapped below is on the panel that shows
  // him.
  SysRef.othersManager.reqTargetInfo(player.id);
  const { btnCha } = screenOf(PartnerPanel.getMe());
  tap(btnCha, btnCha);
}

/** What the chat has been told last, without its colours. */
const chatLine = (): string | undefined => sendMsg.mock.lastCall?.[0]?.szChatMsg?.replace(/<[^>]*>/g, "");

test("nobody fights without a line-up, or himself", () => {
  const other = meet(50);
  challenge(other);
  // The player still has his first level, so the level is what stops him.
  expect(message.mock.lastCall).toEqual(["切磋8级开启"]);
  // With the level out of the way, each request below meets a refusal of its own.
  server.change(player => player.wallet.set(WealthType.LEVEL, 30));
  for (const [id, text] of [
    [other.player.id, "请先布置剧情阵容"],
    [server.player.id, "不能与自己切磋"],
    [999, "没有找到这位玩家"],
    [800_001, "跨服切磋尚未开放"],
  ] as const) {
    // Sent without the panel, because the player himself and ids of nobody are asked for too.
    SysRef.sendRpcNotice("29.21", { taronlyid: id });
    pass(100);
    expect(message.mock.lastCall).toEqual([text]);
  }
});

test("a duel is told to both, and watched by the one who asked for it", async () => {
  server.change(player => arm(player, 20));
  const other = meet(200);
  challenge(other);
  // Level 20 against 200 leaves no doubt about the end. `win` is told from the side of the
  // challenger, while `mywintime` counts for the rival who hears it.
  expect(other.hear()).toMatchObject([
    ["29.22", { thecode: 0, attonlyid: server.player.id, fightrecord: { win: false } }],
    ["29.23", { mywintime: 1, mylosetime: 0 }],
  ]);
  expect(message).not.toHaveBeenCalledWith("上一场切磋还未结束");
  const { name } = other.player.role;
  expect(chatLine()).toBe(`s1.晨星对${name}发起切磋,最终由${name}取得胜利!点击观看`);
  await play(3000);
  expect(SysRef.fightField.isOpen).toBe(true);
  // The server refuses another challenge while the first duel is still being watched.
  SysRef.sendRpcNotice("29.21", { taronlyid: other.player.id });
  await play(100);
  expect(message.mock.lastCall).toEqual(["上一场切磋还未结束"]);
  // who leaves comes back through the link in the chat
  SysRef.funEntranceManager.changeUI2HomeMode();
  await play(100);
  GameAction.doAction(100, { value: "0" });
  await play(3000);
  // Coming back to a duel that hasn't ended is no replay, so its result is still to come.
  expect([SysRef.fightField.isOpen, SysRef.fightField.isReplay, result.isOpen]).toEqual([true, false, false]);
  // somebody else's duel with him has another rival
  meet(10).ask("29.21", { taronlyid: server.player.id });
  // Skipping ends the battle early, and the result panel follows within the 600 ms below.
  tap(SysRef.combatInfoManager.view!.btnSkip);
  await play(600);
  const { labRivalName, imgMyResult, imgRivalResult } = screenOf(result);
  const looks = [labRivalName.text, imgMyResult.skin, imgRivalResult.skin];
  // The panel leaves out the server in front of a name, the three characters of "s1.". The player
  // has lost, so his own picture is `img_bai1.png`.
  expect(looks).toEqual([name.slice(3), "ui/pk/img_bai1.png", "ui/pk/img_sheng1.png"]);
  // The countdown of five seconds runs out and closes the battlefield along with the panel.
  pass(5000);
  expect([result.isOpen, SysRef.fightField.isOpen]).toEqual([false, false]);

  // the link in the chat plays it once more, without another result
  GameAction.doAction(100, { value: "0" });
  await play(3000);
  expect(SysRef.fightField.isReplay).toBe(true);
  // The replay ends here: the field closes, but no result opens a second time.
  SysRef.fightField.checkFinishChlg();
  await play(600);
  expect([result.isOpen, SysRef.fightField.isOpen]).toEqual([false, false]);
});

test("who has blocked the challenger hears nothing of it", () => {
  const other = meet(10);
  server.change(player => arm(player, 20));
  // The rival blocks the player, not the other way round.
  server.change(() => blocked.of(other.player).ids.push(server.player.id));
  challenge(other);
  // Only the count of wins and losses reaches the rival, without the 29.22 that tells of the duel.
  // The challenger still reads his victory in the chat.
  expect(other.hear().map(([id]) => id)).toEqual(["29.23"]);
  expect(chatLine()).toContain("最终由s1.晨星取得胜利!");
});

test("strangers can't be challenged again and again", () => {
  const [rude, other] = [meet(10), meet(10)];
  // Hides the outer `challenge`: here a neighbour asks, and the codes of the 29.22 messages he
  // hears come back. An empty list would mean that none came.
  const challenge = () => {
    rude.ask("29.21", { taronlyid: other.player.id });
    rude.ask("7.12", { fighttype: 23 });
    return rude.hear().flatMap(([id, body]) => (id === "29.22" ? (body as netData.pbQueryPlayFightRet).thecode : []));
  };
  // Code 0 is a duel that took place, 9 the refusal of a second one right after it. After 15
  // seconds the way is free again, and a friend needn't wait at all.
  expect([challenge(), challenge()]).toEqual([[0], [9]]);
  pass(15_000);
  expect(challenge()).toEqual([0]);
  server.change(() => keepFriendship(rude.player, other.player.id));
  expect(challenge()).toEqual([0]);
});
