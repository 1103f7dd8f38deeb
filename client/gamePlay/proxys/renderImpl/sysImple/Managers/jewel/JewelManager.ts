import { provideManager } from "#sys/SysRef";
import { treasureGate } from "../card/equip/treasures";
import { ManagerBase } from "../ManagerBase";
import { JewelIntenTpl } from "./JewelIntenTpl";
import { JewelTpl } from "./JewelTpl";

/** Treasures that heroes wear: their tables, and from when on they can. */
export class JewelManager extends ManagerBase {
  override initManager(): void {
    this.registerTplParser("mydb_yibao_tbl_utf8", JewelTpl);
    this.registerTplParser("mydb_yibaoqianghua_tbl_utf8", JewelIntenTpl);
  }

  /** The star of a hero that it takes. */
  get cardStar(): number {
    return treasureGate().star;
  }

  get worldLev(): number {
    return treasureGate().worldLev;
  }
}

provideManager("jewelMan", JewelManager);
