/*
 * Checks the hero screen against the game's tables: how a monster's row becomes equipment and
 * skills, how boxes appear once the classes of their cells are registered, and when the
 * inscriptions turn grey. The tests share one `detail` screen and fill it with card after card, so
 * what an earlier card left behind is tested too. The order of the set-up matters: `before` must
 * be taken before the cell classes are registered.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { MonsterRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { registerClass } from "#client/vudra/tools/classes";
import { page } from "#engine/host/page";
import { know, screenOf, startScreens } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import type { PK5UI } from "#ui/PK5UI";
import { GraphTpl } from "../graph/tpl/GraphTpl";
import "../card/equip/CardEquipManager";
import "../combat/CombatChlgManager";
import { ListCell } from "../Others/ListCell";
import { CardInfo } from "./CardInfo";
import type { ShownCard } from "./info/ShownCard";

const hero = 10305;
const bandit = 1000001;
const herb = 703001;
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

startScreens();
know(CardInfo);
giveGameTables();
vi.spyOn(world.data, "openSrvDay", "get").mockReturnValue(3);
const alert = vi.spyOn(page, "alert").mockReturnValue();
const detail = CardInfo.getMe();

function show(card: ShownCard) {
  detail.showCard(card);
  return screenOf(detail);
}
/**
 * The fields of `display` come last, so a test can replace a default such as the level.
 */
const real = (display: ShownCard["display"]): ShownCard => ({
  onlyId: 7,
  tpl: QueryTools.getCretTpl(hero),
  display: { cardid: hero, cardlev: 9, cardqualev: 1, ...display },
});
const monster = (more: Partial<MonsterRow>): ShownCard => ({
  tpl: { ...(QueryTools.getCretTpl(bandit) as MonsterRow), ...more },
});

const boxesOf = ({ boxFate, boxGraph, boxChip, boxSz }: PK5UI) =>
  [boxFate, boxGraph, boxChip, boxSz].map(box => box.visible);
const before = boxesOf(show(real({})));
for (const cell of ["fate.runtime.PartnerFateGrid", "graph.runtime.GraphBagGrid", "sz.runtime.PartnerSZGrid"])
  registerClass(`${screens}.${cell}`, class extends ListCell {});
registerClass(`${screens}.card.chip.runtime.ChipItemGrid`, class extends ListCell {});

beforeEach(() => void alert.mockClear());

test("a monster is shown as its row wants, and what stands there twice is told", () => {
  const { labCP, labLev, labGrade, listEquip, listSuperSkill, listSkill } = show(
    monster({ cp: 123, level: 45, equip: "710001|710002|711001", superSkill: "900011_1_1|0", showSkills: "900012_1_0|900011_1_0" }), // biome-ignore format: one row
  );
  expect([labCP.text, labLev.text, labGrade.text]).toEqual(["123", "45", "(2阶)"]);
  // There are six slots. The third piece, 711001, asks for a slot that is taken, so it is left out
  // and told once by the alert.
  expect(listEquip.array.map(piece => (piece as { dwBaseId?: number }).dwBaseId)).toEqual([
    710001,
    710002,
    ...Array(4),
  ]);
  expect(alert.mock.calls).toEqual([[`部位重复啦!id->711001 ${bandit}`]]);
  // Neither list keeps the order of the row: 900011 is written first but stands second, after an
  // empty place, and the shown skills 900012 and 900011 change places.
  expect(listSuperSkill.array).toEqual([{}, { baseInfo: expect.any(Object) }]);
  expect(listSkill.array.map(skill => (skill as { baseInfo: { id: number } }).baseInfo.id)).toEqual([900011, 900012]);
});

test("parts of a hero show as soon as their features bring the cells", () => {
  expect(before).toEqual([false, false, false, false]);
  expect(boxesOf(show(real({})))).toEqual([true, true, false, true]);
  // The last box, `boxSz`, shows for the hero but not for the monster.
  expect(boxesOf(show(monster({})))).toEqual([true, true, false, false]);

  // fates stand before empty cells, in the order of their places
  const fates = [2, 0].map(
    cellIndex => ({ baseId: herb + cellIndex, level: 1, cellIndex, onlyId: 7 + cellIndex }) as netData.stItemForFate,
  );
  const card = real({ fates });
  const { listFate } = show(card);
  const ids = () => listFate.array.map(entry => (entry as { data?: { baseId: number } }).data?.baseId);
  // The fates were given for places 2 and 0. Place 1 is free but leaves no gap, so they fill the
  // first two of the four cells.
  expect(ids()).toEqual([herb, herb + 2, undefined, undefined]);
  // A fate is found by its `onlyId`, here 9 or 7, and not by its `baseId`.
  expect([detail.FateInCard(7), detail.FateInCard(herb)]).toEqual([card, undefined]);
  show(monster({ fate: `${herb + 1}_1_2` }));
  // The list is filled anew, so nothing of the two fates of the hero stays.
  expect(ids()).toEqual([herb + 1, undefined, undefined, undefined]);
});

test("the core of the inscriptions is grey while the others are too low", () => {
  giveTables(tableFor("mydb_mingwen_tbl", GraphTpl, { id: 1, gid: 1, lev: 5 }, { id: 2, gid: 2, lev: 4 }));
  const core = QueryTools.getTpl(herb, "mydb_item_base_tbl_utf8")!;
  Object.assign(core, { graphID: 2 });
  // The thirteenth inscription is the core. The twelve before it are of level 5 here, so it keeps
  // its colour; below, one of them is of level 4, and it turns grey.
  const { listGraph } = show(real({ mingwen: { baseid: [...Array(12).fill(1), 2] } }));
  expect([listGraph.array.length, listGraph.gray]).toEqual([1, false]);
  show(real({ mingwen: { baseid: [...Array(11).fill(1), 2, 2] } }));
  expect(listGraph.gray).toBe(true);
  // A hero without inscriptions empties the list and also takes back the grey of the card before.
  show(real({}));
  expect([listGraph.array, listGraph.gray]).toEqual([[], false]);
});
