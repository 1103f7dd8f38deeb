import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { OWN } from "#client/gamePlay/rules/territories";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import type { DomainArea } from "./DomainTypeTpl";

interface Parts {
  /** Leads there. */
  choose: Label;
  bg: Picture;
  lock: Container;
  lev: Label;
}

/** Whether the player may enter an area: he is strong enough, or was there before. */
export const isUnlocked = ({ id, reqLev, reqCP }: DomainArea): boolean =>
  SysRef.domainManager.unLock(id) || (MyLogicData.getLevel() >= reqLev && MyLogicData.getCP() >= reqCP);

/** An area to choose from. */
export class DomainAreaCell extends ListCell<DomainArea, Parts> {
  /** What an area asks for: a level, and combat power. */
  protected override readonly showsOwned = true;

  protected override prepare(): void {
    this.on("click", this, () => this.dataSource && SysRef.domainManager.chooseArea(this.dataSource));
  }

  protected override render(area: DomainArea): void {
    const { choose, bg, lock, lev } = this.parts;
    const isOpen = isUnlocked(area);
    bg.skin = getFullResUrl("uiCommon", area.res);
    choose.visible = isOpen;
    choose.text = area.id === OWN ? "我的领地" : "前 往";
    lock.visible = !isOpen;
    this.gray = !isOpen;
    lev.text = isOpen ? "" : `开启条件: 等级${area.reqLev} 战力${area.reqCP}`;
  }
}
