import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../feature/FeatureTool";
import { CoinType } from "../../shop/CoinType";
import { ListCell, partsOf } from "../ListCell";
import { RDBinder } from "../RDBinder";
import { RDType } from "../RDType";

/** What the box shows of the player, by the names of its children. */
interface Player {
  name: string;
  level: number;
  cp: number;
  imgExp: { width: number };
  head: { resID?: string };
  vip: { skin: string };
  vipNum: string;
}

interface Parts {
  head: IconApe;
  imgExp: Picture;
  headTip: Container;
  imgBorder: IconApe;
}

/** An amount of the wallet: the child "coin" with the wallet's type behind it. */
interface Purse {
  num: Label;
  icon: IconApe;
  tip?: Container;
}

const MOST_TYPES = 39;
/** From this VIP level on they count anew, as SVIP. */
const MOST_VIP = 10;
/** What the server puts in front of names. */
const serverPrefix = /^[a-z]\d+./;

/** The player at the top of most screens: portrait, name, level, strength and purses. All of them show the same. */
export class RoleHeadBox extends ListCell<Player, Parts> {
  /** Every box there ever was; screens are kept. */
  static readonly dataMap = new Set<RoleHeadBox>();
  private static _data?: Player;
  /** The full length of the experience bar. */
  private static _expWidth?: number;

  /** Shows all boxes the player as he is now. */
  static refreshData(): void {
    RoleHeadBox._data = describePlayer(RoleHeadBox._expWidth ?? 0);
    for (const box of RoleHeadBox.dataMap)
      if (box.destroyed) RoleHeadBox.dataMap.delete(box);
      else box.dataSource = RoleHeadBox._data;
  }

  protected override prepare(): void {
    const { head, imgExp, headTip } = this.parts;
    RoleHeadBox._expWidth ??= imgExp.width;
    head.on("click", this, () => SysRef.roleInfoManager?.openMe());
    RDBinder.bindRD(headTip, RDType.ROLE);
    for (let type = 1; type <= MOST_TYPES; type++) {
      const purse = this.getChildByName(`coin${type}`);
      if (purse) bindPurse(purse, type);
    }
    RoleHeadBox.dataMap.add(this);
    this.dataSource = RoleHeadBox._data;
  }

  protected override render(): void {
    FeatureTool.setCosPortBorder(this.parts.imgBorder, 0, 0, true);
  }
}

function bindPurse(purse: Container, type: number): void {
  const { num, icon, tip } = partsOf<Purse>(purse);
  const coin = CoinType.getTypeByWealthType(type);
  icon.resID = CoinType.getCoinResId(coin);
  SysRef.othersManager?.bindWealth(type, num, purse);
  if (!tip) return;
  if (coin === CoinType.GOLD) RDBinder.bindRD(tip, RDType.GOLD);
  else tip.visible = false;
}

function describePlayer(expWidth: number): Player {
  const { wealth } = world.data;
  const vip = MyLogicData.VipLev;
  const isSuper = vip > MOST_VIP;
  return {
    name: MyLogicData.name.replace(serverPrefix, ""),
    level: wealth.level,
    cp: MyLogicData.getCP(),
    imgExp: { width: expWidth * Math.min(1, wealth.curExp / wealth.maxExp) },
    head: { resID: SexType.getMyIcon() },
    vip: { skin: getFullResUrl("uiACBase", isSuper ? "svip.png" : "vip.png") },
    vipNum: isSuper ? `SV${vip - MOST_VIP}` : `V${vip}`,
  };
}
