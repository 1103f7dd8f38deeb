/*
 * Re-rolls the refine values of a stone, by chance or with a type chosen for each place. show
 * fills the lists, the costs and the choice, and ends in costChange, which switches between the
 * rolled values and the choice as the check box says. press either keeps the last roll or goes to
 * refine, which checks everything before it asks the server. All of it works on the stone last
 * given to show.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { lastGrade, type Refinement } from "#client/gamePlay/rules/stones";
import type { Container } from "#engine/Container";
import { pbQueryReburnAmulet } from "#messages/codes";
import type { fuwen1UI } from "#ui/fuwen1UI";
import { AttrChoice } from "../AttrChoice";
import { askRoll } from "../askRoll";
import { canPay } from "../RollBar";
import type { RuneAttrEntry } from "../RuneIntenAttrCell";
import type { StoneAttr, StoneItem } from "../stone";
import type { ChangeTab } from "./ChangeTab";

const { OT_REFRESH_ATTR_PLUS, OT_REFRESH_CUSTOM_ATTR_PLUS, OT_SAVE_ATTR_PLUS } = pbQueryReburnAmulet;

/** Re-rolls what the last grade has brought. */
export class RefineTab implements ChangeTab {
  private _stone!: StoneItem;
  private readonly _choice: AttrChoice;
  /** The values of immortal arts and elements that there are. */
  private readonly _pools: readonly (readonly Refinement[])[];

  constructor(private readonly _ui: fuwen1UI) {
    this._choice = new AttrChoice(_ui.listSelectRefine, _ui.listSelectRefine1);
    const row = QueryTools.getTplList("mydb_fuwenshuxing_tbl")?.find(({ star }) => star === lastGrade);
    // An empty pool is dropped, so it offers no place to choose for. Without a row for the last
    // grade both are empty.
    this._pools = [row?.refineArr ?? [], row?.magicArr ?? []].filter(pool => pool.length);
    _ui.checkRItem.on("change", this, this.costChange);
  }

  private get chooser(): number {
    return QueryTools.getConstant(constants.STONE_ATTRIBUTE_ITEM);
  }

  show(stone: StoneItem): void {
    this._stone = stone;
    const { boxRefine, boxrBottom, boxrCost, boxNewIten1, boxNew } = this._ui;
    const { boxrItem, boxrSrc, listRefineAttr0, listRefineAttr1 } = this._ui;
    for (const part of [boxRefine, boxrBottom, boxrCost, boxNewIten1]) part.visible = true;
    const { boxPre, boxBottom, boxCost, boxNewItem, boxSuper } = this._ui;
    // The other tabs use these parts of the same screen and hide only their own box when they are
    // left, so they are put away here. RollTab turns its parts on again in its own show.
    for (const part of [boxPre, boxBottom, boxCost, boxNewItem, boxSuper]) part.visible = false;
    const { itemCost, srcCost } = stone.tpl;
    listRefineAttr0.array = stone.refine.map(attr => this.withNearness(attr));
    listRefineAttr1.array = stone.tmprefine.map(attr => this.withNearness(attr));
    // Both costs are pairs: the item or coin type first, then the amount.
    boxrItem.dataSource = { itemID: itemCost[0], cost: itemCost[1] };
    boxrSrc.dataSource = { coinType: srcCost[0], cost: srcCost[1] };
    boxNew.dataSource = { itemID: this.chooser, cost: 1 };
    this._choice.offer(this._pools.map(bestOfEach));
    // Comes after _stone is set, since it reads tmprefine to decide what is visible.
    this.costChange();
  }

  hide(): void {
    const { boxRefine, boxrBottom, boxrCost, boxNewIten1 } = this._ui;
    for (const part of [boxRefine, boxrBottom, boxrCost, boxNewIten1]) part.visible = false;
    this._choice.close();
  }

  private withNearness(attr: StoneAttr): RuneAttrEntry {
    const { type, value } = attr;
    // per is found by exact type and value in either pool; a value that is in neither leaves it
    // undefined.
    return { ...attr, per: this._pools.flat().find(one => one.type === type && one.value === value)?.per };
  }

  private costChange(): void {
    const { checkRItem, boxSelRefine, listRefineAttr1, labRefineNil, btnrSvae } = this._ui;
    const chooses = checkRItem.selected;
    boxSelRefine.visible = chooses;
    listRefineAttr1.visible = !chooses;
    const hasRolled = this._stone.tmprefine.length > 0;
    labRefineNil.visible = !chooses && !hasRolled;
    // A roll can be kept only while one is waiting and the player isn't choosing.
    btnrSvae.visible = !chooses && hasRolled;
  }

  press(target: Container): void {
    const { btnRefine, btnrSvae } = this._ui;
    // The choice sees each press first, whatever the target is.
    this._choice.pressed(target);
    if (target === btnrSvae) askRoll(this._stone, OT_SAVE_ATTR_PLUS);
    else if (target === btnRefine) this.refine();
  }

  private refine(): void {
    const { itemCost, srcCost } = this._stone.tpl;
    const chooses = this._ui.checkRItem.selected;
    const { types } = this._choice;
    // The checks run in order and the first that fails ends the attempt: a place without a type,
    // then no choosing item in the bag, then the cost. The first two concern only a chosen roll.
    if (chooses && !types) SendMsgTools.message("有尚未选择的属性");
    else if (chooses && !world.data.bag.getItemCountByBaseId(this.chooser)) SendMsgTools.message("乾坤石不足");
    else if (!canPay(itemCost, srcCost)) return;
    else if (chooses) askRoll(this._stone, OT_REFRESH_CUSTOM_ATTR_PLUS, true, types);
    else askRoll(this._stone, OT_REFRESH_ATTR_PLUS);
  }
}

/** Each attribute once, with its greatest value. */
function bestOfEach(pool: readonly Refinement[]): Refinement[] {
  const best = new Map<number, Refinement>();
  // Values of 10 and 30 for type 1 and 5 for type 2 leave 30 and 5. A missing entry counts as 0,
  // so a value of 0 or less is never taken.
  for (const one of pool) if (one.value > (best.get(one.type)?.value ?? 0)) best.set(one.type, one);
  return [...best.values()].sort((a, b) => a.type - b.type);
}
