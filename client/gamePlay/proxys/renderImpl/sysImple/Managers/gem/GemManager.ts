import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { found } from "../found";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { GemAttrTpl } from "./GemAttrTpl";
import { GemCmd } from "./GemCmd";
import { GemOperPanel } from "./GemOperPanel";
import { type Gem, type GemItem, gemItem } from "./gem";

type Bag = Partial<Pick<netData.stSyncGemstoneBag, "infos">>;

/** The gems that are in no equipment: they have a bag of their own, which the server sends whole. */
export class GemManager extends ManagerBase {
  private _bag: Gem[] = [];
  /** One item for each kind, which all entries of that kind share. */
  private readonly _items = new Map<number, GemItem>();

  protected override readonly hears = hearing({
    [GemCmd.MAG_GEM_BAG]: bag => this.bagCame(bag),
    [BASE_LOADED]: () => this.readItems(),
    playerLevelChange: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_baoshishuxing_tbl", GemAttrTpl);
  }

  private readItems(): void {
    this._items.clear();
    for (const row of QueryTools.getTplList("mydb_baoshishuxing_tbl") ?? []) this._items.set(row.id, gemItem(row, 0));
  }

  /** The bag, an entry for each kind; with `merged` false copies, one for each single gem. */
  getGemBag(merged = true): Gem[] {
    if (merged) return [...this._bag];
    const singles = this._bag.flatMap(gem => Array.from({ length: gem.data.dwCount ?? 0 }, () => gem));
    return singles.map((gem, place) => ({ ...gem, data: { ...gem.data }, onlyid: place + 1 }));
  }

  refreshGemBag(bag?: Bag): void {
    if (!bag) return;
    this._bag = [];
    this.refreshGem(bag);
  }

  /** Takes over how many there are; with `store` they lie in the bag. */
  refreshGem({ infos = [] }: Bag, store = true): void {
    for (const { itemid, itemcount } of infos) {
      const tpl = QueryTools.findTpl(itemid, "mydb_baoshishuxing_tbl");
      const data = this._items.get(itemid);
      if (!tpl || !data) continue;
      data.dwCount = itemcount;
      if (store) this._bag.push({ tpl, data, isGem: true });
    }
  }

  private bagCame(bag?: Bag): void {
    this.refreshGemBag(bag);
    SysRef.bagManager?.refreshItems();
    GemOperPanel.getMe().refresh();
    const heroes = found("CardPanel")?.getMe();
    if (heroes?.isOpen) found("CardGem")?.getMe().checkTipGem(heroes.card);
    this.checkTip();
  }

  /** Shows where gems can be merged. */
  checkTip(): void {
    const isOpen = SysRef.funcopenManager?.sysAvailable(FunID.GEM) === true;
    const canMerge = isOpen && GemOperPanel.getMe().checkTip();
    // whoever has seen the hub knows the way
    if (!SysRef.combineManager?.ui) RDBinder.sendTip(this, RDType.COMBINE, canMerge);
    RDBinder.sendTip(this, RDType.GEM_UP, canMerge);
  }
}

provideManager("gemManager", GemManager);
