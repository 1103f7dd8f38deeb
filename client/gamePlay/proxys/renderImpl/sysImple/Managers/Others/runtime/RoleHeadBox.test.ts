/*
 * Takes the player data that all boxes share through two boxes built from bare controls. The first
 * is made before there is any data and filled by `refreshData`; the second is made later and must
 * fill itself from what is already there. The values go straight into the global state that
 * `refreshData` reads, so the steps build on each other.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { Container } from "#engine/Container";
import { Label } from "#engine/text/Label";
import { standIn, startScreens } from "#test/kit/screens";
import { RoleHeadBox } from "./RoleHeadBox";

const bindWealth = vi.fn();

startScreens();
// Must precede the first box, which binds its purses while it prepares.
standIn({ othersManager: { bindWealth } });

const named = <T extends Container>(name: string, control: T): T => Object.assign(control, { name });

/** A box as scenes fill it. */
function makeBox() {
  const parts = {
    name: new Label(),
    level: new Label(),
    vipNum: new Label(),
    imgExp: new Image().size(200, 10),
    vip: new Image(),
    head: new IconApe(),
    imgBorder: new IconApe(),
    headTip: new Container(),
  };
  const purse = named("coin3", new Container());
  const [num, icon, tip] = [new Label(), new IconApe(), new Container()];
  purse.addChildren(named("num", num), named("icon", icon), named("tip", tip));
  const box = new RoleHeadBox();
  box.addChildren(...Object.entries(parts).map(([name, part]) => named(name, part)), purse);
  box.childrenMade();
  return { ...parts, purse, num };
}

test("all boxes show the same player, also those that come later", () => {
  const first = makeBox();
  expect(bindWealth.mock.calls).toEqual([[3, first.num, first.purse]]);
  LoginInfo.loginRole = "s12.Player7";
  MyLogicData.Ability = { FightScore: 5 };
  const { wealth, mainRole } = world.data;
  for (const [type, value] of [
    [1, 30],
    [2, 120],
    [6, 9],
  ])
    wealth.sv(type, value);
  mainRole.feature.btVipLev = 12;
  // Needs a box made before it: the bar's full length, 200, comes from the first one and would
  // otherwise be 0.
  RoleHeadBox.refreshData();
  const shown = ({ name, level, vipNum, imgExp, vip }: ReturnType<typeof makeBox>) => [
    name.text,
    level.text,
    vipNum.text,
    imgExp.width,
    vip.skin,
  ];
  // VIP 12 is 2 above the limit of 10, and 30 of 120 experience fills a quarter of 200.
  expect(shown(first)).toEqual(["Player7", "9", "SV2", 50, "ui/baseUI/svip.png"]);
  const second = makeBox();
  expect(shown(second)).toEqual(shown(first));

  LoginInfo.loginRole = "Anns1.x";
  mainRole.feature.btVipLev = 10;
  wealth.sv(1, 500);
  RoleHeadBox.refreshData();
  // The capital letter keeps the name from matching the server prefix, 10 is not yet above the
  // limit, and 500 of 120 is capped at the full bar.
  expect(shown(second)).toEqual(["Anns1.x", "9", "V10", 200, "ui/baseUI/vip.png"]);
});
