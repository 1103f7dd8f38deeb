import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { CardTool } from "../cardBase/CardTool";

/** A slot in which a hero learns a skill. */
export interface SkillSlot {
  pos: number;
  /** The star that it takes, and that the hero doesn't have it. */
  star: number;
  lock: boolean;
  /** The skill that the hero has learned there. */
  info?: netData.stJueXueInfo;
  /** What a press does, unless the slot is locked. */
  open(slot: SkillSlot): void;
}

interface Parts {
  ctn: IconApe;
  name: Label;
  add: Container;
  imgLock: Container;
  labTip: Label;
}

/** A slot with its skill, or with what it waits for. */
export class CardSkillBox extends ListCell<SkillSlot, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.click);
  }

  protected override render({ info, lock, star }: SkillSlot): void {
    const { ctn, name, add, imgLock, labTip } = this.parts;
    const skill = info && !lock ? QueryTools.getLevelTpl(info.skillid, info.lev, "mydb_skillinfo_tbl") : undefined;
    ctn.resID = skill?.resID;
    name.text = skill?.name ?? "";
    add.visible = !lock && !info;
    imgLock.visible = lock;
    labTip.text = lock ? `${star}星开启` : "";
  }

  private click(): void {
    const slot = this.dataSource;
    if (slot?.lock) SendMsgTools.message(`英雄${CardTool.getStarStr(slot.star)}开启`);
    else slot?.open(slot);
  }
}
