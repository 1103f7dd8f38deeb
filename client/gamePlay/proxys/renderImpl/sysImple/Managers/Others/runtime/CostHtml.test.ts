/*
 * Checks what CostHtml writes and in which colour, first for costs set by hand, then for one bound
 * to the wallet. Both tests build the cell by hand from an icon and a text, and read the result
 * back out of the generated markup.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { UINotice } from "#client/game/acg/render/UINotice";
import { stage } from "#engine/Stage";
import { HtmlText } from "#engine/text/HtmlText";
import { pass, startScreens, tell } from "#test/kit/screens";
import { CoinIcon } from "../../shop/CoinIcon";
import { CostHtml } from "./CostHtml";

startScreens();

/** The text of a cost and its colour. */
const textOf = ({ html }: HtmlText): string[] => [html.replace(/<[^>]*>/g, ""), html.match(/#\w+/)![0]];

function makeCost(): CostHtml {
  const cost = new CostHtml();
  const icon = Object.assign(new Image(), { name: "icon" });
  new CoinIcon().owner = icon;
  cost.addChildren(icon, Object.assign(new HtmlText(), { name: "html", color: "#123456" }));
  cost.childrenMade();
  return cost;
}

// Having exactly enough counts as enough, so 10 of 10 keeps the text's own colour. A have of -1 is
// payable and not shown, whereas hiding a have of 1 against 9 still gives the short colour.
test("have and need, in the colour that fits", () => {
  const cost = makeCost();
  const cases: [args: Parameters<CostHtml["setCost"]>, shown: string[]][] = [
    [
      [5, 10],
      ["5/10", "#bc3131"],
    ],
    [
      [10, 10],
      ["10/10", "#123456"],
    ],
    [
      [-1, 10],
      ["10", "#123456"],
    ],
    [
      [150_000, 9, "#ffffff", "#fa5050"],
      ["15万/9", "#ffffff"],
    ],
    [
      [1, 9, "#ffffff", "#fa5050", false],
      ["9", "#fa5050"],
    ],
  ];
  for (const [args, shown] of cases) {
    cost.setCost(...args);
    expect(textOf(cost.html)).toEqual(shown);
  }
});

test("it follows the wallet while somebody sees it, in its colours, until somebody else counts", () => {
  const cost = makeCost();
  const change = (gold: number): string[] => {
    world.data.wealth.sv(3, gold);
    tell(UINotice.UPDATE_WEALTH, { type: 3 }, true);
    pass(20);
    return textOf(cost.html);
  };
  world.data.wealth.sv(3, 7);
  cost.dataSource = { coinType: 1, cost: 20, colors: ["#ffffff", "#fa5050"] };
  // Off the stage the cell still shows the 7 it was rendered with, although the wallet already
  // holds 8.
  expect(change(8)).toEqual(["7/20", "#fa5050"]);
  stage.addChild(cost);
  expect(change(30)).toEqual(["30/20", "#ffffff"]);
  // Setting a cost by hand drops the data source, so the later change to 9 finds nothing to
  // refresh.
  cost.setCost(2, 3);
  expect(change(9)).toEqual(["2/3", "#bc3131"]);
});
