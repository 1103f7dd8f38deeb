import { world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { jianbaoUI } from "#ui/jianbaoUI";
import { ItemTool } from "../../item/ItemTool";
import { TickHtml } from "../../Others/runtime/TickHtml";
import { CoinType } from "../../shop/CoinType";

const CUT = "1113";
const BEST = "1114";
const GREETING = "<span style='color:#493333;font-size:24px'>请放入原石开始鉴定吧~优质原石可以交换极品道具</span>";
/** The width of a reward. */
const REWARD = 106;
/** Milliseconds until the appraiser speaks. */
const THINKS = 1000;
/** The place of the mark that nothing has changed, and how long it rises. */
const unchanged = { y: 114, ms: 2000 };

/** The raw ore, and what shows in it once it is cut. */
const pictures = [
  "ui/huodong/img_jianbao1.png",
  "ui/huodong/img_jianbao2.png",
  "ui/huodong/img_jianbao3.png",
  "ui/huodong/img_jianbao4.png",
  "ui/huodong/img_jianbao5.png",
];

/** What is seen of the bench: the ore on it, what it is worth, and the appraiser's words. */
export class Bench {
  /** The ore, as a row of its table; 0 for none. */
  ore = 0;
  /** A raw ore was put on the bench. The server learns that with the first cut. */
  isPutIn = false;
  /** An ore lies there, or is being cut. */
  isBusy = false;
  private _best?: SkeletonEffect;

  constructor(private readonly _ui: () => jianbaoUI | undefined) {}

  private get rows() {
    return QueryTools.getTplList("mydb_jianbaohang_tbl") ?? [];
  }

  /** The best ore can't be cut any more. */
  get isBest(): boolean {
    return this.ore > 0 && this.ore >= this.rows.length;
  }

  /** How many raw ores the player has. */
  get stock(): number {
    return world.data.bag.getItemCountByBaseId(QueryTools.getConstant(constants.ORE));
  }

  /** The server tells what lies there now. */
  change(ore: number): void {
    if (ore && ore === this.ore && !this.isBest) this.showUnchanged();
    this.ore = ore;
    this.isPutIn = this.isBusy = ore > 0;
    this.render();
  }

  /** Nothing lies there. */
  clear(): void {
    this.ore = 0;
    this.isPutIn = this.isBusy = false;
    this.render();
  }

  putIn(): void {
    this.isPutIn = true;
    this.renderButtons();
    this.showOre();
  }

  /** The saw comes down; until the server has answered, the bench is busy. */
  cut(): void {
    this.isBusy = true;
    this.renderButtons();
    ResGetTools.playSkEffect(this._ui()!.swordPoint, CUT, "texiao", false);
  }

  render(): void {
    const ui = this._ui();
    if (!ui) return;
    const { ore, rows, isBest } = this;
    const row = isBest ? rows.at(-1) : rows[ore - 1];
    this.renderButtons();
    const things = ItemTool.splitAsItems(row ? row.rwd : rows[0].show);
    ui.listReward.array = things.map(item => Object.assign(item, { count: item.dwCount }));
    UITools.centerList(ui.listReward, REWARD);
    this.showOre();
    if (isBest) this._best ??= ResGetTools.playSkEffect(ui.gemPoint, BEST, "texiao", true);
    else this._best = void this._best?.dispose();
    this.speak(row ? StrTools.formatHTML(row.desc) : GREETING);
  }

  /** Also shows how many raw ores are left. */
  renderButtons(): void {
    const { btnPutin, btn1, btn10, costCell, boxCost10, leftStone } = this._ui()!;
    const { stock, isBest, isBusy } = this;
    leftStone.text = stock;
    btnPutin.label = isBest ? "兑换" : this.isPutIn ? "切割鉴定" : "放入原石";
    btnPutin.gray = !stock && !isBest;
    btnPutin.visible = !isBusy || isBest;
    btn1.visible = btn10.visible = costCell.visible = isBusy && !isBest;
    boxCost10.dataSource = { coinType: CoinType.YB, cost: QueryTools.getConstant(constants.ORE_PRICE) };
  }

  /** The best one is an effect. */
  private showOre(): void {
    const isSeen = this.isPutIn && !this.isBest;
    this._ui()!.img456.skin = isSeen ? pictures[this.ore] : "";
  }

  private speak(words: string): void {
    const { boxWords, textDesc } = this._ui()!;
    textDesc.html = "";
    boxWords.scale(0);
    Tween.to(boxWords, { scaleX: 1, scaleY: 1 }, 100, {
      delay: THINKS,
      ease: ease.backOut,
      done: () => TickHtml.of(textDesc)?.tickHtml(words),
    });
  }

  private showUnchanged(): void {
    const mark = this._ui()?.ycbb;
    if (!mark || mark.visible) return;
    mark.visible = true;
    const done = (): void => {
      mark.visible = false;
      Object.assign(mark, { alpha: 1, y: unchanged.y });
    };
    Tween.to(mark, { y: 0, alpha: 0 }, unchanged.ms, { done });
    Tween.to(mark, { scaleX: 2, scaleY: 2 }, 200, { replace: false });
    timer.once(500, mark, () => Tween.to(mark, { scaleX: 1, scaleY: 1 }, 300, { replace: false }));
  }
}
