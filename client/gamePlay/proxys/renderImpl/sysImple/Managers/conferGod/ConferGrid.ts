import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import type { FlatCardGrid } from "../card/runtime/FlatCardGrid";
import { ListCell } from "../Others/ListCell";
import { ConferBagTip } from "./ConferBagTip";

/** A place on the platform of a camp, from 1, and who stands there. */
export interface ConferPlace {
  index: number;
  camp: number;
  tpl: RowIn<"mydb_fengshentai_tbl">;
  isLocked: boolean;
  hero?: Card;
  /** Somebody could stand there. */
  hasTip: boolean;
}

interface Parts {
  boxCard: FlatCardGrid;
  imgLock: Container;
  imgAdd: Container;
  tip: Container;
  /** Another one of his family counts in his place. */
  iMask: Container;
}

/** A place on the platform of the deified; a press chooses who stands there. */
export class ConferGrid extends ListCell<ConferPlace, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.choose);
  }

  protected override render({ hero, isLocked, hasTip }: ConferPlace): void {
    const { boxCard, imgLock, imgAdd, tip, iMask } = this.parts;
    boxCard.dataSource = hero;
    boxCard.gray = false;
    iMask.visible = hero !== undefined && SysRef.conferGodManager.getSameSign(hero.Sign) !== hero.OnlyID;
    imgLock.visible = !hero && isLocked;
    imgAdd.visible = !hero && !isLocked;
    tip.visible = imgAdd.visible && hasTip;
  }

  private choose(): void {
    const place = this.dataSource;
    if (!place) return;
    if (place.hero || !place.isLocked) ConferBagTip.getMe().open(place);
    else SendMsgTools.message(place.tpl.locked ? "敬请期待" : `共鸣结界${place.tpl.crysLev}级解锁`);
  }
}
