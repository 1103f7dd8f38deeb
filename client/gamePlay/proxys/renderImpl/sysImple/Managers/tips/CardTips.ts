import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojutips16UI } from "#ui/daojutips16UI";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { TipsBase } from "./TipsBase";

/** The constant that lists the ways to get heroes; they are the same for all. */
const HERO_WAYS = 689;
const ROW_HEIGHT = 95;

/** Tells where the player can get what he lacks: a hero, a seal, a gem. */
export class CardTips extends TipsBase<daojutips16UI> {
  private _id = 0;
  private _desc = "";
  private _name = "";

  static readonly getMe = single(() => create(CardTips, daojutips16UI, "daojutips16", "", false));

  /** The title names the bag that the thing belongs to; the name takes the place of the item's own. */
  openID(id: number, title: string, name = ""): void {
    this._id = id;
    this._desc = title;
    this._name = name;
    this.openMe();
  }

  override preOpen(): void {
    super.preOpen();
    this.renderInfo();
    this.resizePanel();
  }

  override renderInfo(): void {
    const { imgCtn, labName, labTitle, boxGetWay, listGetWay } = this._ui;
    const item = QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: this._id });
    const hero = QueryTools.findTpl(item.baseInfo.cardID, "mydb_cardobj_tbl");
    const ways = hero ? this.heroWays : ItemTool.getAccessList(item);
    UITools.showItem(imgCtn, item).canOperate = false;
    labName.text = hero?.name ?? (this._name || item.baseInfo.name);
    labTitle.text = this._desc;
    listGetWay.array = ways;
    listGetWay.height = ways.length * ROW_HEIGHT + Math.max(0, ways.length - 1) * listGetWay.spaceY;
    boxGetWay.height = listGetWay.y + listGetWay.height;
  }

  private get heroWays() {
    const ids = readInts(QueryTools.getTpl(HERO_WAYS, "mydb_quanju_tbl")?.desc);
    return ids.map(id => QueryTools.findTpl(id, "mydb_huoqutujing_tbl")).filter(way => way !== undefined);
  }
}
