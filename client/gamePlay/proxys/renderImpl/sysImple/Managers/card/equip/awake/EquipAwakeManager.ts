/*
 * Runs the screen on which a piece of equipment becomes the one that its row names in awakeEquip.
 * Opening lets through only pieces with such a successor, and rendering relies on that when it
 * reads the row. A press sends the request without checking the cost, so the server decides; its
 * success closes the screen, and any other code leaves it open.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { EquipRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager } from "#sys/SysRef";
import { zhuangbei1UI } from "#ui/zhuangbei1UI";
import type { ItemInfo } from "../../../item/ItemInfo";
import { ItemType } from "../../../item/ItemType";
import type { Cost } from "../../../Others/runtime/CostHtml";
import { CoinType } from "../../../shop/CoinType";
import { TipsBase } from "../../../tips/TipsBase";
import { ownIdOf, wearerOf } from "../wearer";
import { EquipAwakeCmd } from "./EquipAwakeCmd";

const SUCCESS = 0;
const HELP = 1085;

const findRow = (item: number): EquipRow | undefined => QueryTools.findTpl(item, "mydb_item_equip_tbl");
/**
 * Tells equipment among the costs from plain materials.
 */
const isPiece = ({ type }: Pair): boolean => ItemType.isEquip(QueryTools.readItemTemplate({ dwBaseId: type }));

/** Great equipment awakens as something greater. */
export class EquipAwakeManager extends TipsBase<zhuangbei1UI> {
  protected override readonly rules = HELP;
  constructor() {
    super(zhuangbei1UI);
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(EquipAwakeCmd.RET_AWAKE, (_id, code) => {
      if (code === SUCCESS) this.closeMe();
    });
  }

  /**
   * False both for an item without a row and for a row whose awakeEquip is 0.
   */
  canAwake(item: number): boolean {
    return Boolean(findRow(item)?.awakeEquip);
  }

  /** Whether a piece can awaken now, with what the player has. */
  checkTipEquip({ awakeEquip, awakeCostI, awakeCostR }: EquipRow): boolean {
    // Both lists of costs must be covered in full, items from the bag and coins from the purse; an
    // empty list counts as covered.
    return (
      awakeEquip !== 0 &&
      readPairs(awakeCostI).every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value) &&
      readPairs(awakeCostR).every(({ type, value }) => CoinType.getCoinNum(type) >= value)
    );
  }

  override open(piece: ItemInfo): void {
    if (this.canAwake(piece.dwBaseId)) super.open(piece);
  }

  override renderInfo(): void {
    const { boxItem1, boxItem2, listAttr1, listAttr2, listCost } = this._ui;
    const { dwBaseId, gemTpl } = this._info;
    const row = findRow(dwBaseId)!;
    // Built from the template alone, so the gem is handed over by hand to appear on the preview
    // too.
    const awakened: ItemInfo = QueryTools.readItemTemplate({ dwBaseId: row.awakeEquip, gemTpl });
    boxItem1.dataSource = { ...this._info };
    boxItem2.dataSource = awakened;
    const [before, after] = [readPairs(row.attrs), readPairs(awakened.equipInfo?.attrs)];
    // Attributes that only the awakened piece has. They join the left list with value 0, so if
    // type 5 is new with 300, the player sees it rise from 0 to 300.
    const fresh = after.filter(({ type }) => before.every(one => one.type !== type));
    listAttr1.array = [...before, ...fresh.map(({ type }) => ({ type, value: 0 }))];
    listAttr2.array = after;
    // Equipment that is part of the cost is left out of the list, although checkTipEquip does
    // count it.
    const items = readPairs(row.awakeCostI).filter(thing => !isPiece(thing));
    listCost.array = [
      ...items.map(({ type: itemID, value: cost }): Cost => ({ itemID, cost })),
      ...readPairs(row.awakeCostR).map(({ type: coinType, value: cost }): Cost => ({ coinType, cost })),
    ];
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone } = this._ui;
    if (target !== btnDone) return;
    const request = { srcitemonlyid: ownIdOf(this._info), cardonlyid: wearerOf(this._info) };
    this.sendRpcNotice(EquipAwakeCmd.REQ_AWAKE, request);
  }
}

provideManager("equipAwakeMan", EquipAwakeManager);
