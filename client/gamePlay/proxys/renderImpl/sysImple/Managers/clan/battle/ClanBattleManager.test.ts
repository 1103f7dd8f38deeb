/*
 * Plays the guild war through its real screens against a server that runs in the test. Each test
 * starts from a player with a fresh guild and a match under way, moves the clock with pass, taps
 * what a player would tap, and reads labels and open panels. Fights run asynchronously, so they
 * are awaited with play. The hours given to pass add up within a test, and what a test sees
 * depends on whether they end during the match, after it or in the next one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { type Player, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { founding } from "#server/features/guild/founding";
import { Guild } from "#server/features/guild/Guild";
import { membership, settleIn } from "#server/features/guild/membership";
import { addMerit, addScore } from "#server/features/guildWar/league";
import { guildWar } from "#server/features/guildWar/war";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { ask, day, liveIn, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { Report } from "../../ladder/LadderReportBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { FightType } from "../../video/FightType";
import { OperType } from "../../video/OperType";
import "../../video/VideoManager";
import "../ClanManager";
import { CBChlgRcdPanel } from "./CBChlgRcdPanel";
import { CBFieldBoxPanel } from "./CBFieldBoxPanel";
import { CBMatchPanel } from "./CBMatchPanel";
import { CBRankManager } from "./CBRankManager";
import { CBTargetPanel } from "./CBTargetPanel";
import { CBTopListPanel } from "./CBTopListPanel";
import { CBTopRwdPanel } from "./CBTopRwdPanel";
import "./ClanBattleManager";
import { ChlgSucRetPanel } from "./ChlgSucRetPanel";
import { isFightTime } from "./fightTime";

const hour = 3_600_000;

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, founding, membership, guildWar);
startAvatars();
LoginInfo.loginRole = "s1.晨星";
/**
 * The spy only listens and lets the messages through. Its last call is compared right after the
 * tap that causes it, before another message can replace it.
 */
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Both managers are there because the bare import of ClanBattleManager has run, which provides
 * them and brings ClanBattleField along.
 */
const { clanBattleManager: war, clanBattleField: field } = SysRef;

beforeEach(() => {
  // nobody attacks him
  setChance(() => 0.9);
  // The guild has to stand before the day passes, since it is during that day that it gets the
  // opponent the tests find.
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 30);
    Guild.found(player, { name: "长风阁" });
    settleIn(player);
  });
  pass(day);
  // he grows when his opponents are found already
  server.change(arm);
});

function arm(player: Player): void {
  setLineUp(player, 0, [10313, 20413, 30513, 40613], { lev: 240, insqua: 6 });
}

/** Parts of the cells of a list. */
const partOf = (list: List, cell: number, name: string) => partsOf<Record<string, Label>>(list.cells[cell])[name];

/** Whether something waits in the war, and in its box. */
const dots = () => [RDType.CLAN_BATTLE, RDType.CLAN_BATTLE_RWD].map(dot => RDBinder.tipType(dot));

/** The battlefield's first position, which stands behind the covered docks. */
const firstPost = () => partOf(screenOf(CBMatchPanel.getMe()).listMember, 0, "boxDock4");

// Follows one victory from the challenge to its prize and result, back to the battlefield, and
// then through two replays of its record.
test("a challenge is fought, its prize shown, and its record played again", async () => {
  const page = open(war);
  expect([page.labCurFoe.text, page.labSucRate.text, page.labRank.text]).toEqual(["s2.清风寨", "暂无", "未上榜"]);
  tap(page.btnBFRwd);
  expect(message.mock.lastCall).toEqual(["家族战进行中无法打开战场宝箱"]);
  tap(page.btnEnterBF);
  tap(firstPost());
  const target = screenOf(CBTargetPanel.getMe());
  expect([target.labLev.text, target.labVip.text, target.labRestT.text]).toEqual(["90", "VIP3", "2/2"]);
  tap(target.btnChlgNormal);
  await play(1000);
  expect([field.isOpen, war.isOpen]).toEqual([true, false]);
  // Ends the fight at once instead of waiting for it to play out; finishChlg then decides which
  // panels follow.
  field.checkFinishChlg();
  await play(600);
  // The prize comes first and the result is shown by its close callback, so ChlgSucRetPanel can't
  // be tapped before this one is confirmed.
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  tap(screenOf(ChlgSucRetPanel.getMe()).btnBack);
  pass(500);
  const match = screenOf(CBMatchPanel.getMe());
  // The victory has brought two stars and used one of the two challenges, hence 1/2. The field
  // asks the server for the battle again on the way back, so these are fresh numbers.
  expect([field.isOpen, match.labMyStar.text, match.labFoeStar.text, match.labChlgT.text]).toEqual([
    false,
    "2",
    "0",
    "1/2",
  ]);

  tap(firstPost());
  const { btnChlgSimple, btnChlgNormal, btnPursuitChlg } = screenOf(CBTargetPanel.getMe());
  // The challenge that is left may still go to the simple fight at this post, but not to the
  // normal one that was just won.
  expect([btnChlgSimple.disabled, btnChlgNormal.disabled, btnPursuitChlg.visible]).toEqual([false, true, false]);
  tap(screenOf(CBTargetPanel.getMe()).btnClose);
  pass(500);

  tap(match.btnChlgRcd);
  const { listRcd } = screenOf(CBChlgRcdPanel.getMe());
  const left = partsOf<Record<string, Label>>(partOf(listRcd, 0, "boxLeft"));
  expect([left.labName.text, left.imgStar1.visible, left.imgStar2.visible]).toEqual(["s1.晨星", true, false]);
  tap(partOf(listRcd, 0, "btnLook"));
  await play(600);
  expect([field.isOpen, field.isReplay]).toEqual([true, true]);
  field.checkFinishChlg();
  await play(600);
  // A recorded fight leaves finishChlg before any prize or result is shown, so the player lands on
  // the battlefield directly.
  expect([field.isOpen, CBMatchPanel.getMe().isOpen, ChlgSucRetPanel.getMe().isOpen]).toEqual([false, true, false]);

  // whoever finds it in the chat comes back there, and wins nothing
  const reopen = vi.spyOn(SysRef.chatManager, "reopen").mockReturnValue();
  const [{ recordid }] = listRcd.array as Report[];
  SysRef.videoManager.replay(FightType.CLAN_BATTLE, recordid, OperType.CHAT);
  await play(600);
  field.checkFinishChlg();
  await play(600);
  expect(reopen).toHaveBeenCalledOnce();
  expect([ItemGetPanel.getMe().isOpen, ChlgSucRetPanel.getMe().isOpen]).toEqual([false, false]);
});

test("whoever leaves a fight and begins the next one sees the result of that one alone", async () => {
  tap(open(war).btnEnterBF);
  const challenge = async (post: Label): Promise<void> => {
    tap(post);
    tap(screenOf(CBTargetPanel.getMe()).btnChlgSimple);
    await play(1000);
  };
  await challenge(firstPost());
  // Closes the field without finishing the fight, so its result is still open when the next
  // challenge begins.
  field.closeMe();
  CBMatchPanel.getMe().openMe();
  await challenge(partOf(screenOf(CBMatchPanel.getMe()).listMember, 0, "boxDock5"));
  // The answer to the second challenge makes endUnseen finish the first one. Its gains go out as
  // messages, so no prize panel may cover the new fight.
  expect([field.isOpen, ItemGetPanel.getMe().isOpen]).toEqual([true, false]);
  field.checkFinishChlg();
  await play(600);
  tap(screenOf(ItemGetPanel.getMe()).btnConfirm);
  tap(screenOf(ChlgSucRetPanel.getMe()).btnBack);
  pass(500);
  expect([field.isOpen, CBMatchPanel.getMe().isOpen]).toEqual([false, true]);
});

test("while nobody fights, the way to the battlefield tells when it begins", () => {
  const { btnEnterBF } = open(war);
  // The looks come 11, 15 and 23 hours after the start: on a day before Friday, on Friday before
  // ten, and during the fights. The weekday is named only while the fights are not on the same
  // day.
  const labels = [11, 4, 8].map(hours => {
    pass(hours * hour);
    return [btnEnterBF.label, btnEnterBF.gray];
  });
  expect(labels).toEqual([
    ["周五10点开战", true],
    ["10点开战", true],
    ["进入战场", false],
  ]);
  // a player abroad has another clock
  pass(11 * hour);
  // Only bOpen is replaced, the rest of the summary stays. It sets _fightsElsewhere when the own
  // clock says there is no fight, and the button follows at once.
  tell("31.43", { ...war.sumInfo, bOpen: true });
  expect([btnEnterBF.label, btnEnterBF.gray]).toEqual(["进入战场", false]);
});

test("guilds fight from ten o'clock on, also on a day that has begun at one", () => {
  liveIn("Africa/Cairo");
  // Clocks in Cairo skip the first hour of this day, so ten hours after its start it is already
  // eleven. Counting hours from the start of the day would fail here.
  const friday = new Date(2030, 3, 26);
  // setHours moves the same date on and returns milliseconds, while isFightTime takes seconds. The
  // results show that 22:00 still belongs to the fights and 23:00 doesn't.
  const fights = [9, 10, 22, 23].map(hours => isFightTime(friday.setHours(hours) / 1000));
  expect(fights).toEqual([false, true, true, false]);
});

test("after the match the box lies there, and everybody picks one thing", () => {
  const page = open(war);
  // Ten hours are enough for the match to end. The box then opens without a tap, because its
  // update arrives while the page is open.
  pass(10 * hour);
  const box = screenOf(CBFieldBoxPanel.getMe());
  expect([page.labCurSucState.text, box.labBoxType.text, box.listBox.array.length]).toEqual(["无", "败者宝箱", 5]);
  tap(box.listBox.cells[2]);
  pass(500);
  const front = partsOf<{ labPlayerName: Label }>(partOf(box.listBox, 2, "imgFront"));
  expect([front.labPlayerName.text, partOf(box.listBox, 2, "imgBack").visible]).toEqual(["晨星", false]);
  // Taking one thing puts out both dots, although the other things still lie in the box.
  expect(dots()).toEqual([false, false]);
  tap(box.listBox.cells[1]);
  expect(message.mock.lastCall?.[0]).toBe("您已经选取过宝物");
  tap(box.btnClose);
  // The same button that was refused during the match now asks for the box, and it opens even for
  // someone who has already picked.
  tap(page.btnBFRwd);
  pass(500);
  expect(CBFieldBoxPanel.getMe().isOpen).toBe(true);
});

test("a box that nobody has opened goes by mail, and its dot with it", () => {
  pass(10 * hour);
  expect(dots()).toEqual([true, true]);
  // Thirteen hours after the start the box is gone, and the dots have to go out without any tap.
  pass(3 * hour);
  expect([...dots(), CBFieldBoxPanel.getMe().isOpen]).toEqual([false, false, false]);
});

test("whoever looks for a box while there is none hears of the next one all the same", () => {
  pass(13 * hour);
  const page = open(war);
  // This tap sets _click, and the refusal has to reset it. Otherwise the next box would count as
  // asked for and light no dot.
  tap(page.btnBFRwd);
  expect(message.mock.lastCall).toEqual(["还没有战场宝箱"]);
  war.closeMe();
  pass(21 * hour);
  expect(dots()).toEqual([true, true]);
});

test("with the guild all screens of its war close", () => {
  const screens = [war, ...[CBRankManager, CBTopListPanel, CBTopRwdPanel].map(panel => panel.getMe())];
  for (const screen of screens) open<Scene>(screen);
  // The player's exit reaches leave, which closes the lists first and the war's own page last.
  ask("6.53");
  pass(500);
  expect(screens.filter(({ isOpen }) => isOpen)).toEqual([]);
});

test("rankings and champions, with the player's guild where it stands", () => {
  // Score and merit are given before the page opens, because opening it asks for the summary that
  // is checked next.
  server.change(player => {
    addScore(player.world, Guild.of(player)!.id, 1000);
    addMerit(player, 60);
  });
  const page = open(war);
  expect([page.labRank.text, page.labMaxStageTip.text]).toEqual(["1", "当前已达最高段位"]);
  tap(page.btnRankList);
  const ranking = screenOf(CBRankManager.getMe());
  expect([partOf(ranking.listClan, 0, "labName").text, partOf(ranking.listClan, 3, "labRank").text]).toEqual([
    "长风阁",
    "4",
  ]);
  expect(partsOf<{ labLev: Label }>(ranking.boxMyClanRankInfo).labLev.text).toBe("无双");
  tap(ranking.tabRankType.items[1]);
  pass(100);
  expect(partsOf<{ labContr: Label }>(ranking.boxMyRankInfo).labContr.text).toBe("60");
  tap(ranking.btnClose);
  tap(page.btnTopList);
  const hall = screenOf(CBTopListPanel.getMe());
  // One champion and the empty place for the next season.
  expect(hall.listClan.array.length).toBe(2);
  // The hall opens scrolled to the empty place at its end, so the champion has to be brought back
  // before his button is tapped.
  hall.listClan.scrollTo(0);
  pass(100);
  tap(partOf(hall.listClan, 0, "btnLike"));
  pass(500);
  // The cell doesn't count the bow itself; the new number comes with the list that the server
  // sends afterwards.
  expect(partOf(hall.listClan, 0, "labLikeCnt").text).toBe("129");
});
