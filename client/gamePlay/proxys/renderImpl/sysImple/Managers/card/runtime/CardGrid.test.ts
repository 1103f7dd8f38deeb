/*
 * Checks hero cells without a real scene: makeCell builds the named children by hand, a hero goes
 * in as dataSource, and the tests read back what the parts show or which panel a click reaches.
 * Managers are absent unless standIn supplies them, and the click test puts them back to undefined
 * so that nothing leaks into later tests.
 */
import { expect, test, vi } from "vitest";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { Container } from "#engine/Container";
import { Label } from "#engine/text/Label";
import { startPlayer } from "#test/kit/player";
import { know, pass, standIn, startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../../combat/CombatChlgManager";
import { CardPanel } from "../CardPanel";
import "../cardBase/CardBagManager";
import { Card } from "../cardBase/Card";
import "../format/CardFormatManager";
import { MonsCardPanel } from "../MonsCardPanel";
import { CardGrid } from "./CardGrid";
import { CardStarList } from "./CardStarList";
import { FlatCardGrid } from "./FlatCardGrid";

startScreens();
startPlayer();
giveGameTables();
// Makes the panels known, since a clicked cell looks them up by name through found.
know(CardPanel, MonsCardPanel);

class StarCell extends Container {
  readonly star = this.addChild(Object.assign(new Image(), { name: "star" }));
}

/** A cell with these children. */
function makeCell<Cell extends CardGrid>(Class: new () => Cell) {
  // The keys become the children's names, by which the cell finds its parts, so they must match
  // those in HeroParts.
  const parts = {
    icon: new Container(),
    starBg: new Image(),
    level: Object.assign(new Label(), { color: "#ffffff" }),
    _sis: new Image(),
    star: new CardStarList(),
  };
  parts.star.itemRender = StarCell;
  const cell = new Class();
  // showGround centres the badge on half of this width, here 63.5.
  cell.width = 127;
  for (const [name, part] of Object.entries(parts)) cell.addChild(Object.assign(part, { name }));
  // Comes last, after all children are added and named, because the cell sets itself up from them.
  cell.childrenMade();
  return { cell, ...parts };
}
/**
 * The id is not 0, and level 40 is what the level tests expect to read.
 */
const heroOf = (cardid: number) => new Card({ cardonlyid: 7, cardid, lev: 40 });
const fileOf = ({ skin }: Image) => skin.split("/").at(-1);

// Template, number of stars, picture of the first star, and ground. The ground appears from star
// 10 on; in the last row the realm's badge replaces the stars, so the list is empty and hidden.
test.each([
  [10309, 4, "img_star1.png", ""],
  [10310, 1, "img_star2.png", "img_stardi.png"],
  [10312, 1, "img_star2.png", "img_stardi.png"],
  [10313, 0, undefined, "img_feisheng1.png"],
])("hero %i shows %i stars", (template, count, picture, ground) => {
  const { cell, star, starBg } = makeCell(CardGrid);
  cell.dataSource = heroOf(template);
  // Lets time go by before the star cells are read.
  pass(16);
  const stars = star.cells.map(one => fileOf(one.getChildByName<Image>("star")!));
  expect([stars.length, stars[0], star.visible]).toEqual([count, picture, count > 0]);
  expect([starBg.visible, ground && fileOf(starBg)]).toEqual([ground !== "", ground]);
});

test("a cell without a hero hides, and comes back with one", () => {
  const { cell, level } = makeCell(CardGrid);
  cell.dataSource = heroOf(10305);
  // Emptying a used cell, not a new one, shows that the same cell can hide and return.
  cell.dataSource = undefined;
  expect(cell.visible).toBe(false);
  cell.dataSource = heroOf(10305);
  expect([cell.visible, level.text]).toEqual([true, "40"]);
});

test.each([CardGrid, FlatCardGrid])("the level of a hero in a %o has the scene's colour", Class => {
  const { cell, level } = makeCell(Class);
  cell.dataSource = heroOf(10305);
  // Without a crystal manager the level isn't lent, so the label keeps the white from makeCell.
  expect([level.text, level.color]).toEqual(["40", "#ffffff"]);
});

test("a press opens the hero, or whom he serves; flat cells only show him", () => {
  const panel = CardPanel.getMe();
  // The mocked return keeps the panel from really opening; only the call counts.
  const open = vi.spyOn(panel, "openCard").mockReturnValue();
  const openTab = vi.spyOn(panel, "openCardTabs").mockReturnValue();
  const { cell, icon, _sis } = makeCell(CardGrid);
  const hero = heroOf(10305);
  cell.dataSource = hero;
  icon.event("click");
  expect(open).toHaveBeenCalledWith(hero);

  // Every hero now counts as a deputy of hero 12, so the click must lead to that hero's tab 5
  // instead of openCard.
  standIn({ cardFukushoGrid: { isSISCard: () => true, RET_src: () => 12 } });
  cell.dataSource = heroOf(10310);
  icon.event("click");
  expect([openTab.mock.lastCall, _sis.visible]).toEqual([[12, 5], true]);
  // isUnSet returning false means that the hero stands on the platform, which greys the flat cell.
  standIn({ cardFukushoGrid: undefined, conferGodManager: { isUnSet: () => false } });

  const flat = makeCell(FlatCardGrid);
  flat.cell.dataSource = hero;
  flat.icon.event("click");
  // The count is still 1 from the first click, so the flat cell has opened nothing.
  expect([open.mock.calls.length, flat.cell.gray]).toEqual([1, true]);
  standIn({ conferGodManager: undefined });
});
