import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ClanPlace, HeroRankPlace, RankPlace } from "#kit";
import { makePart } from "#test/kit/cells";
import { standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveGameTables, giveTables, table } from "#test/kit/tables";
import { partsOf } from "../Others/ListCell";
import type { CardRankGrid } from "./CardRankGrid";
import type { RankCardCell } from "./RankCardCell";
import type { RankCell } from "./RankCell";
import type { RankClanCell } from "./RankClanCell";
import type { RankRow } from "./RankRow";
import { RankType } from "./RankType";

const ME = 7;
const showPanel = vi.fn();

startScreens();
standIn({ cardFormatManager: { isInTeamType: () => false } });
giveGameTables();
giveTables(table("mydb_racebot_tbl_utf8", "机器人id head card", "5 icon5 1000001_1"));
/**
 * Registered below under the panel's class path, so that opening a robot's line-up ends in the
 * showPanel mock.
 */
const viewer = class {
  static getMe = () => ({ showPanel });
};
registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.arena.PartnerPanel", viewer);
world.data.OnlyId = ME;
Object.assign(LoginInfo, { loginRole: "s1.晨星" });

const read = (cell: Container, ...names: string[]): string[] =>
  names.map(name => partsOf<Record<string, Label>>(cell)[name].text);

test("a place shows medal or number, name and value", async () => {
  const cell = await makePart<RankCell>(RankPlace({}));
  const show = (row: RankRow): string[] => {
    cell.dataSource = row;
    return read(cell, "labRank", "name", "val");
  };
  const { CP, LEVEL, ENDLESS, ARENA, CSSCORE, CSLADDER } = RankType;
  // One cell takes these rows in turn, so what a row leaves behind would show in the next. Place 1
  // has a medal and therefore an empty number. Ladder rows carry name instead of szName and show
  // the guild as their value. A row with neither name is an empty place.
  const cases: [row: RankRow, shown: string[]][] = [
    [{ type: CP, rank: 4, szName: "s1.晚霞", dwValue: 250_000 }, ["4", "s1.晚霞", "25万"]],
    [{ type: LEVEL, rank: 1, szName: "s1.晨星", dwValue: 36 }, ["", "s1.晨星", "36级"]],
    [{ type: ENDLESS, rank: 5, szName: "s1.晚霞", record: 8 }, ["5", "s1.晚霞", "8层"]],
    [{ type: ARENA, rank: 6, szName: "s1.晚霞", racepoint: 900 }, ["6", "s1.晚霞", "900积分"]],
    [{ type: CSSCORE, rank: 7, szName: "s2.晚霞", val1: 1_2345_6789 }, ["7", "s2.晚霞", "1.2亿"]],
    [{ type: CSLADDER, rank: 8, name: "s2.晚霞", clanname: "" }, ["8", "s2.晚霞", "未加入"]],
    [{ type: CSLADDER, rank: 9, name: "s2.晚霞", clanname: "青云阁" }, ["9", "s2.晚霞", "青云阁"]],
    [{ type: CP, rank: 10 }, ["10", "虚位以待", ""]],
    [{ type: RankType.GLAMOUR, rank: 11, szName: "s1.晚霞", dwValue: 5 }, ["11", "s1.晚霞", "5"]],
  ];
  for (const [row, shown] of cases) expect(show(row)).toEqual(shown);
  show({ type: CP, rank: 3, szName: "s1.晚霞" });
  // Place 3 has a medal too, so here the picture is checked instead of the number.
  expect(partsOf<{ imgRank: Picture }>(cell).imgRank.skin).toContain("3rd.png");
});

test("a click leads to the player, by the id that his kind of ranking has", async () => {
  const cell = await makePart<RankCell>(RankPlace({}));
  const press = (row: Omit<RankRow, "rank">): unknown[] => {
    cell.dataSource = { rank: 4, szName: "s1.晚霞", ...row };
    // Empties the queue first, so that what is returned comes from the tap alone.
    takeRequests();
    tap(cell);
    return takeRequests();
  };
  const asked = [["2.16", { dwOnlyId: 9 }]];
  expect(press({ type: RankType.CP, guid: 9 })).toEqual(asked);
  // The player's own place asks for nothing.
  expect(press({ type: RankType.CP, guid: ME })).toEqual([]);
  // In the arena onlyid counts, even where guid holds another number.
  expect(press({ type: RankType.ARENA, onlyid: 9, guid: 5 })).toEqual(asked);
  expect(press({ type: RankType.CSSCORE, onlyId: 9 })).toEqual(asked);
  // This kind of ranking asks for nothing, though the row has an id.
  expect(press({ type: RankType.BS_FATE, guid: 9 })).toEqual([]);
  // Has to stand before the robot's case, because the mock remembers its calls.
  expect(showPanel).not.toHaveBeenCalled();
  // A robot has no player id, so its line-up is opened without a request.
  expect(press({ type: RankType.ARENA, onlyid: 0, botid: 5 })).toEqual([]);
  expect(showPanel).toHaveBeenCalledWith(expect.objectContaining({ botid: 5 }));
});

test("a ranked hero is looked at by himself, his owner beside him", async () => {
  const cell = await makePart<RankCardCell>(HeroRankPlace({}));
  const cardInfo = { itemid: 10105, itemcount: 80 };
  cell.dataSource = { type: RankType.WATER, rank: 1, szName: "s1.晚霞", guid: 9, dwValue: 5, cardInfo };
  const { card } = partsOf<{ card: CardRankGrid }>(cell);
  // The level comes from itemcount, which the cell writes into the new hero.
  expect(read(card, "level")).toEqual(["80"]);
  takeRequests();
  tap(partsOf<{ icon: Container }>(card).icon);
  // There is one request, for the hero: the portrait stops the click before the row can ask for
  // the player's line-up as well.
  expect(takeRequests()).toEqual([["16.13", { nType: RankType.WATER, userOnlyId: 9 }]]);
});

test("guilds stand with their members and all their strength", async () => {
  const cell = await makePart<RankClanCell>(ClanPlace({}));
  const baseInfo = { strClanName: "s1.青云阁", clanLevel: 3, clanMember: 12, clanMemberMax: 30, scoreVal: 1_2000_0000 };
  // The cast lets the row hold no more than the fields that the cell reads.
  cell.dataSource = { rank: 4, baseInfo } as never;
  expect(read(cell, "labRank", "name", "level", "member", "val")).toEqual(["4", "s1.青云阁", "3", "12/30", "1.2亿"]);
});
