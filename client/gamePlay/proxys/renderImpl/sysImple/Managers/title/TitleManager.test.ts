/*
 * Checks titles from both ends: the server gives, ends and ranks them, while the client's manager,
 * list and combat power must follow. Most tests give titles inside server.change, let time run
 * with pass and compare the client's usedTitle with the server's records. Times of titles are in
 * seconds, but pass takes milliseconds, hence the factors of 1000.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { heroPower } from "#client/gamePlay/rules/combatPower";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { type Player, RankKind, rank, seconds } from "#server/feature";
import { strengthOf } from "#server/features/heroes/strength";
import { items } from "#server/features/items";
import { giveTitle, titles, titlesOf, wornTitle } from "#server/features/looks/titles";
import { role } from "#server/features/role";
import { profiles, showPlayer } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, know, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import { CardTool } from "../card/cardBase/CardTool";
import { FeatureTool } from "../feature/FeatureTool";
import "../feature/FeatureManager";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "./TitleManager";
import { TitleItem } from "./TitleItem";
import { TitleType } from "./TitleType";

const [STRONGEST, FRIENDLY, DILIGENT] = [1, 12, 13];
const MEDAL = 701116;
const HOUR = 3600;

know(TitleItem);
startScreens();
standIn({ soundCtrl: { playEffectSound() {} } });
const server = joinWorld(...heroFeatures, role, items, titles, profiles);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const updateFigures = vi.spyOn(FeatureTool, "updateMyUIModel");
const me = server.player;
// Titles add attributes to heroes, so the player needs one whose power can change.
server.change(player => player.heroes.add(10305, { lev: 60, insqua: 3 }));
const [hero] = me.heroes.all;

/**
 * Matches one entry of a 13.1 message by its kind and title, whatever else it holds.
 */
const news = (_uType: number, title: number) =>
  expect.objectContaining({ _uType, _ptInfo: expect.objectContaining({ nPlayerTitleID: title }) });

const owned = (player: Player): number[] => titlesOf(player).map(({ itemid }) => itemid!);
/** The hero's combat power as the client and as the server reckon it. */
const powers = (): number[] => [CardTool.getCard(hero.cardonlyid)!.Cp, Math.round(heroPower(strengthOf(me, hero)))];

interface Parts {
  btnWear: Button;
  labTime: Label;
}
/** The first titles of the list. */
function look(): (Parts & { id: number; cell: Container })[] {
  // Cells and data run in the same order, so the index joins a cell to its title.
  const { listTitle } = screenOf(SysRef.titleManager);
  return listTitle.cells.map((cell, index) => ({
    ...partsOf<Parts>(cell),
    cell,
    id: (listTitle.array[index] as { tpl: { id: number } }).tpl.id,
  }));
}

/** Gives the player two titles that last. */
const earn = (): void =>
  server.change(player => {
    // Without an end time a title lasts, so these two stay while others expire.
    for (const title of [FRIENDLY, DILIGENT]) giveTitle(player, title);
  });

test("an expired title goes from the player's head, and takes its attributes along on both sides", () => {
  const [plain] = powers();
  server.change(player => giveTitle(player, STRONGEST, seconds() + HOUR / 2));
  const [stronger, same] = powers();
  // The power rises as soon as the title is owned; it isn't worn yet.
  expect([stronger > plain, same]).toEqual([true, stronger]);

  open(SysRef.titleManager);
  const [{ btnWear, labTime, id }] = look();
  // Half an hour is left, which the cell shows as one hour.
  expect([id, btnWear.label, labTime.visible, labTime.text]).toEqual([STRONGEST, "佩 戴", true, "00天01小时"]);
  tap(btnWear);
  pass(50);
  expect([SysRef.titleManager.usedTitle, wornTitle(me), look()[0].btnWear.label]).toEqual([
    STRONGEST,
    STRONGEST,
    "卸 下",
  ]);
  // Other players see the worn title too.
  expect(showPlayer(me).simpleinfo!.titleid).toBe(STRONGEST);

  // Forgets the update caused by wearing, so that the check below can be met only by the expiry.
  updateFigures.mockClear();
  pass((HOUR / 2) * 1000);
  // The title ends while worn, so both sides must also clear the worn one; 0 means none.
  expect([SysRef.titleManager.usedTitle, wornTitle(me), owned(me)]).toEqual([0, 0, []]);
  expect(updateFigures).toHaveBeenCalled();
  expect(powers()).toEqual([plain, plain]);
});

test("one title is worn at a time, and only by who has it", () => {
  earn();
  message.mockClear();
  // In turn: worn, replaced by another, taken off by asking for the same again, and refused
  // because the player doesn't have it.
  for (const title of [FRIENDLY, DILIGENT, DILIGENT, STRONGEST]) ask("13.2", { titleId: title });
  expect(message.mock.calls.flat()).toEqual(["已佩戴称号", "已更换称号", "已卸下称号", "尚未获得该称号"]);
  expect(SysRef.titleManager.usedTitle).toBe(0);
});

test("a new title calls for attention until it is seen, and with every later news", () => {
  earn();
  // The title's dot also lights the dots of the entries that lead to it, so all three change
  // together.
  const dots = (): boolean[] => [RDType.TITLE, RDType.ROLE, RDType.ROLE_FEATURE].map(dot => RDBinder.tipType(dot));
  expect(dots()).toEqual([true, true, true]);
  open(SysRef.titleManager);
  expect(dots()).toEqual([false, false, false]);
  server.change(player => giveTitle(player, STRONGEST, seconds() + HOUR));
  open(SysRef.titleManager);
  // The title is already owned and only gets a later end, yet that is news and lights the dots
  // again.
  server.change(player => giveTitle(player, STRONGEST, seconds() + 2 * HOUR));
  expect(dots()).toEqual([true, true, true]);
  // The later end counts, and only the two lasting titles remain.
  pass(2 * HOUR * 1000);
  expect(owned(me)).toEqual([FRIENDLY, DILIGENT]);
});

test("the first of a ranking has its title from midnight to midnight, without a gap", () => {
  earn();
  const rival = server.join("晚霞").player;
  const best = (player: Player, value: number): void => server.change(() => rank(player, RankKind.ENDLESS, value));
  const TRIAL = 3;
  best(me, 50);
  best(rival, 40);
  // The ranking is settled as the day turns: 50 beats 40, so only this player gets the title.
  pass(day);
  expect([owned(me), owned(rival)]).toEqual([[TRIAL, FRIENDLY, DILIGENT], []]);
  ask("13.2", { titleId: TRIAL });
  // The title runs out at the same midnight at which it is won again; a gap between the two would
  // take it off his head.
  pass(day);
  expect(SysRef.titleManager.usedTitle, "it stays on his head").toBe(TRIAL);
  // 60 beats 50, but the title changes hands only when the next day begins.
  best(rival, 60);
  pass(day);
  expect([owned(me), owned(rival), SysRef.titleManager.usedTitle]).toEqual([[FRIENDLY, DILIGENT], [TRIAL], 0]);
});

test("a quick finger wears the title that it meant, though the list moves under it", () => {
  earn();
  open(SysRef.titleManager);
  const { btnWear, id } = look()[1];
  // The title in the second row is the one meant. Once worn it moves to the top, so another title
  // lies under the finger.
  expect(id).toBe(DILIGENT);
  tap(btnWear);
  // This second tap comes without a pause and must neither take the title off nor wear the one
  // that has moved into its place.
  tapAtOnce(btnWear);
  pass(500);
  expect(wornTitle(me)).toBe(DILIGENT);
  // The worn title is now in the first row, and a tap after the pause counts again.
  tap(look()[0].btnWear);
  expect(wornTitle(me)).toBe(0);
});

test("a medal brings its title once", () => {
  const other = server.join("远山");
  server.change(() => other.player.bag.add(MEDAL, 2));
  const use = (): void => other.ask("3.26", { nItemID: other.player.bag.all[0].i64ItemID, nItemNum: 1 });
  use();
  use();
  // The second use is refused and keeps its medal: of two, one is left.
  expect([owned(other.player), other.player.bag.count(MEDAL)]).toEqual([[FRIENDLY], 1]);
});

test("a client that was cut off hears of titles that came and ended meanwhile", () => {
  // Joins under the same name again and gives the content of the title message heard on joining.
  const comeBack = () =>
    server
      .join("归客")
      .hear()
      .find(([id]) => id === "13.1")?.[1];
  const { player } = server.join("归客");
  server.change(() => giveTitle(player, STRONGEST, seconds() + HOUR));
  server.world.leave(player);
  // The player is fetched anew by his id, since he has left the world and the earlier object may
  // no longer be the one in use.
  server.change(() => giveTitle(server.world.player(player.id)!, FRIENDLY));
  pass(HOUR * 1000);
  const ended = news(TitleType.DEL, STRONGEST);
  // One title ended and one came while he was away, so both are told as changes.
  expect(comeBack()).toMatchObject({ _Infos: expect.arrayContaining([ended, news(TitleType.ADD, FRIENDLY)]) });
  // On the next return the same title belongs to the starting list and is no longer announced as
  // new.
  expect(comeBack(), "it is new once").toMatchObject({
    _Infos: expect.arrayContaining([news(TitleType.INIT, FRIENDLY)]),
  });
});

test("heroes whom others show have the attributes of titles that still last", () => {
  const attack = (itemcount: number): number =>
    CardTool.getBounsAttr({ titles: [{ itemid: STRONGEST, itemcount }] }).length;
  const now = world.data.srvSysSec;
  // For titles, itemcount holds the end time: -1 lasts for ever, 5 seconds ahead still counts, 5
  // seconds ago gives no attributes.
  expect([-1, now + 5, now - 5].map(attack)).toEqual([3, 3, 0]);
});
