/*
 * Keeps artifacts up to date after the server's answers and tells other parts what they give and
 * whether a hero could use one. Answers about levels and melting come in through hears; after a
 * success the level is written to the worn or the bag's record, or the gains are shown. Heroes'
 * attributes take the opposite way: CardTool calls getAttrsByID, which initManager has registered.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Artifact, ArtifactLevel } from "#client/gamePlay/rules/artifacts";
import { pbBatchDelXQRet, pbXQQueryRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { EquipType } from "../../item/EquipType";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { FairyCmd } from "../cmd/FairyCmd";
import { findArtifactObstacle } from "../equip/artifacts";
import { piecesInBag } from "../equip/pieces";
import { FairyIntenTpl } from "../tpl/FairyIntenTpl";
import { FairyTpl } from "../tpl/FairyTpl";
import { findArtifact, levelRow, levelsOf } from "./artifactRows";

/** Fairy artifacts: what they give to heroes, and what comes of what is done with them. */
export class FairyEquipManager extends ManagerBase {
  protected override readonly hears = hearing({
    [FairyCmd.RET_OPER]: answer => this.handleOper(answer),
    [FairyCmd.RET_MELT]: ({ thecode, gotitems }) => this.handleMelt(thecode, gotitems),
  });

  override initManager(): void {
    this.registerTplParser("mydb_xianqi_tbl", FairyTpl);
    this.registerTplParser("mydb_xianqiqianghua_tbl", FairyIntenTpl);
    // The method is handed over unbound, so the manager goes with it as its this.
    CardTool.bindBounsAttrByID(this.getAttrsByID, this);
  }

  private handleOper({ thecode, cardonlyid, itemonlyid, newlev }: netData.pbXQQueryRet): void {
    SendMsgTools.msgByOper(FairyCmd.RET_OPER, thecode);
    if (thecode !== pbXQQueryRet.EC_SUCC) return;
    const item = world.data.bag.items.get(itemonlyid);
    // A worn piece is kept by cardEquipManager and not in the bag, so the hero's id decides where
    // the level goes. An id of 0 means the bag, where the item may be gone by now.
    if (cardonlyid) SysRef.cardEquipManager.updateSingleInfo(itemonlyid, "param1", newlev);
    else if (item) item.param1 = newlev;
    SysRef.bagManager?.refreshItems();
  }

  private handleMelt(code: number, items: readonly netData.stBaseItemInfo[]): void {
    SendMsgTools.msgByOper(FairyCmd.RET_MELT, code);
    if (code !== pbBatchDelXQRet.EC_SUCC) return;
    // The panel reads items by other field names than the answer has, so both are renamed.
    ItemGetPanel.getMe().showPanel(items.map(({ itemid: dwBaseId, itemcount: dwCount }) => ({ dwBaseId, dwCount })));
  }

  // ---- for others

  /** An artifact's row; with a filter those of its levels that fit, the first one or all. They are copies. */
  getTpl(id: number): Artifact | undefined;
  getTpl(id: number, filter: Partial<ArtifactLevel>, all?: boolean): ArtifactLevel[];
  getTpl(id: number, filter?: Partial<ArtifactLevel>, all = false): Artifact | ArtifactLevel[] | undefined {
    if (!filter) return structuredClone(findArtifact(id));
    const wanted = Object.entries(filter) as [keyof ArtifactLevel, unknown][];
    // Every field of the filter must be strictly equal, so the string "2" doesn't find lev 2. An
    // empty filter fits all levels, of which only the first is returned unless all is set.
    const rows = levelsOf(id).filter(row => wanted.every(([field, value]) => row[field] === value));
    return structuredClone(all ? rows : rows.slice(0, 1));
  }

  /** Whether a hero may wear artifacts; with `tip` the player is told why not. */
  checkLock(hero: Card, tip = false): boolean {
    const obstacle = findArtifactObstacle(hero);
    if (obstacle && tip) SendMsgTools.message(obstacle.message);
    return !obstacle;
  }

  /** Whether there is an artifact for a hero who has none. */
  checkTipFairy(hero: Card | undefined, tip = false): boolean {
    // The order matters for the tip: without a hero, or while the function is closed, checkLock
    // isn't reached and the player is told nothing.
    if (!hero || !SysRef.funcopenManager.sysAvailable(FunID.FAIRY) || !this.checkLock(hero, tip)) return false;
    return this.maxFairy(CardTool.getEquip(hero.OnlyID, EquipType.FAIRY));
  }

  /**
   * Any artifact in the bag will do, whatever its level or camp; once one is worn, a better one
   * raises no hint.
   */
  maxFairy(worn?: ItemInfo): boolean {
    return !worn && piecesInBag(EquipType.FAIRY).length > 0;
  }

  /**
   * Without an artifact, or without a row for it, the hero gets an empty list and not undefined.
   */
  private getAttrsByID(heroId: number): readonly Pair[] {
    const worn = CardTool.getEquip(heroId, EquipType.FAIRY);
    return (worn && levelRow(worn)?.attr) ?? [];
  }
}

provideManager("fairyManager", FairyEquipManager);
