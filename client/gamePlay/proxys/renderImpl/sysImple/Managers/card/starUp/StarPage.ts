import { world } from "#client/game/acg/logic/world";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import type { Tap } from "#engine/Tap";
import { emHeroConvertRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { GetWayTip } from "../../tips/GetWayTip";
import { ItemTips } from "../../tips/ItemTips";
import { CardStarBag } from "../CardStarBag";
import type { Card } from "../cardBase/Card";
import { CardCmd } from "../cmd/CardCmd";
import { CostList } from "../costs/CostList";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import type { HeroPart } from "../panel/HeroPart";
import { StarTaskPanel } from "../StarTaskPanel";
import { UpStarSucPanel } from "../UpStarSucPanel";
import { StarPreview } from "./StarPreview";
import { StarTasks } from "./StarTasks";
import { findStarUp, isCrystalOk, type StarUp } from "./starUps";

const SHORT = "#bc3131";
const ENOUGH = "#493333";

const held = ({ type }: Pair): number => world.data.bag.getItemCountByBaseId(type);
const isHeld = (material: Pair): boolean => held(material) >= material.value;

/** How a hero gets his next star: at a price, or through star tasks. */
export class StarPage implements HeroPart, IStarUp {
  private readonly _costs: CostList;
  private readonly _preview: StarPreview;
  private readonly _tasks: StarTasks;
  /** Nothing while the screen is closed. */
  private _hero?: Card;
  private _starUp?: StarUp;
  /** Who gets his star by which tap. On a slow line the player looks at somebody else meanwhile. */
  private readonly _risers = new WeakMap<Tap, Card>();
  /** The star for which the heroes in view were chosen; nothing when another hero has come. */
  private _chosenFor?: StarUp;

  constructor(private readonly _ui: yingxiongxinxiUI) {
    this._costs = new CostList(_ui.listCardStar, () => this.showButton());
    this._preview = new StarPreview(_ui);
    this._tasks = new StarTasks(_ui);
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_UPSTAR, (_id, code, result) => this.celebrate(code, result));
  }

  render(hero: Card, auto: boolean): void {
    if (this._hero?.OnlyID !== hero.OnlyID) this._chosenFor = undefined;
    this._hero = hero;
    this._starUp = hero.OnlyID ? findStarUp(hero.CardID) : undefined;
    if (!this._starUp) StarTaskPanel.getMe().closeMe();
    else if (this._starUp.tasks.length) this._tasks.render(hero, this._starUp);
    else this.showStarUp(hero, this._starUp, auto);
  }

  /** What was opened for the hero goes with his screen. */
  closed(): void {
    this._hero = this._chosenFor = undefined;
    StarTaskPanel.getMe().closeMe();
    CardStarBag.getMe().closeMe();
  }

  /** The player has all that the next star takes, or one of its tasks. */
  get tip(): boolean {
    if (!this._hero || !this._starUp || !isCrystalOk(this._hero)) return false;
    if (this._starUp.tasks.length) return this._tasks.tip;
    return this._costs.isReady && this._starUp.materials.every(isHeld);
  }

  private showStarUp(hero: Card, starUp: StarUp, auto: boolean): void {
    this._preview.render(hero, starUp);
    this.showMaterial(starUp.materials[0]);
    // what the player has chosen stays while it is for the same star, and everybody is still there
    if (this._chosenFor === starUp && !(auto && this._costs.isOutdated)) {
      if (auto) this._costs.fill();
      return this._costs.refresh();
    }
    this._chosenFor = starUp;
    CardStarBag.getMe().closeMe();
    this._costs.show(starUp.heroes, hero);
  }

  private showMaterial(material?: Pair): void {
    const { imgStarCost, labStarCost } = this._ui;
    const item = material && QueryTools.getTpl(material.type, "mydb_item_base_tbl_utf8");
    imgStarCost.resID = item && `${item.icon}.png`;
    labStarCost.text = material ? `${held(material)}/${material.value}` : "";
    labStarCost.color = !material || isHeld(material) ? ENOUGH : SHORT;
  }

  private showButton(): void {
    this._ui.btnUpStar.disabled = !this._costs.isPaid;
  }

  /** The picker tells what is chosen. */
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._costs.refreshCardData(counts, selection);
  }

  press(target: Container): boolean {
    const { btnUpStar, imgStarCost } = this._ui;
    const material = this._starUp?.materials[0];
    if (target === btnUpStar) this.raise(this._hero!, material);
    else if (target === imgStarCost && material) ItemTips.getIns().openId(material.type);
    else return false;
    return true;
  }

  private raise(hero: Card, material?: Pair): void {
    const { OnlyID: HeroOnlyId } = hero;
    if (material && !isHeld(material)) return GetWayTip.getMe().openID(material.type);
    if (SysRef.cardFukushoGrid?.isSISCard(HeroOnlyId)) return SendMsgTools.message("羁绊英雄不能升星");
    const { Parm1OnlyId, Parm2OnlyId, Parm2Item } = this._costs.chosen;
    if (pointer.tapped) this._risers.set(pointer.tapped, hero);
    const body = { HeroOnlyId, Parm1OnlyId, Parm2OnlyId, Parm2Item };
    SysRef.sendRpcNotice(CardCmd.REQ_UPSTAR, body);
  }

  /** The result names the template that the hero had before. */
  private celebrate(code: number, result?: OperResult): void {
    if (!this._hero || code !== emHeroConvertRet.HC_SUCC) return;
    const card = (pointer.tapped && this._risers.get(pointer.tapped)) ?? this._hero;
    StarTaskPanel.getMe().closeMe();
    const tpl = findStarUp(result?.nParam1 ?? 0)?.row;
    if (tpl) UpStarSucPanel.getMe().showPanel({ tpl, card });
  }
}
