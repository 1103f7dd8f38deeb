import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhenfa1UI } from "#ui/zhenfa1UI";
import { TipsBase } from "../tips/TipsBase";
import type { ArrayOffer } from "./runtime/ZhenFaChangeBox";
import type { ArrayKind } from "./tpl/ZhenFaActTpl";
import { ZhenfaTips } from "./ZhenfaTips";
import { arrayKinds } from "./zhenfa/FormationArrays";

/** The line-up that gets an array, the one that it has (0 for none), and who hears of the choice. */
interface ArrayChoice {
  man: { setZhenfa(type: number, array: number): void };
  fmtType: number;
  zhenFa: number;
}

/** Where the list stands below the array that the line-up has, and without one. */
const belowWorn = { y: 256, height: 460 };
const alone = { y: 119, height: 560 };

/** The choice of a line-up's formation array. */
export class ZhenFaPanel extends TipsBase<zhenfa1UI, ArrayChoice> {
  static readonly getMe = single(() => create(ZhenFaPanel, zhenfa1UI, "zhenfa1", "zhenfa.json"));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRelic, this._ui.imgTipNext);
  }

  override renderInfo(): void {
    const { boxEquip, listRelic } = this._ui;
    const kinds = arrayKinds();
    const worn = kinds.find(({ type }) => type === this._info.zhenFa);
    boxEquip.visible = worn !== undefined;
    boxEquip.dataSource = worn && this.offer(worn, true);
    Object.assign(listRelic, worn ? belowWorn : alone);
    listRelic.array = kinds.filter(kind => kind !== worn && kind.canAct).map(kind => this.offer(kind, false));
  }

  private offer(kind: ArrayKind, equip: boolean): ArrayOffer {
    const { type } = kind;
    return {
      kind,
      equip,
      isActive: SysRef.zhenFaManager.isAct(type),
      choose: () => this.choose(equip ? 0 : type),
      explain: () => ZhenfaTips.getMe().open({ type, lev: SysRef.cardFormatManager.zhenfaLev }),
    };
  }

  private choose(array: number): void {
    const { man, fmtType } = this._info;
    this.closeMe();
    man.setZhenfa(fmtType, array);
  }
}
