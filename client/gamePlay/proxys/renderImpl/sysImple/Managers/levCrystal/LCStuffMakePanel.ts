/*
 * Lets the player choose a number of pills and orders them. The bonus row passed on opening limits
 * the count, while the hero experience decides how many can be paid. Each change of the chooser
 * comes back through showCount, which redraws the cost and the buttons.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { yuanlishuijing3UI } from "#ui/yuanlishuijing3UI";
import { QualityType } from "../item/QualityType";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { CountChooser } from "../tips/CountChooser";
import { TipsBase } from "../tips/TipsBase";
import { LevCrystalCmd } from "./LevCrystalCmd";
import { pillItem, pillPrice, pillRow } from "./pills";

const [ENOUGH, SHORT] = ["#50bc83", "#fa5050"];

/** Asks how many pills the crystal shall make; its bonus says how many there can be. */
export class LCStuffMakePanel extends TipsBase<yuanlishuijing3UI, RowIn<"mydb_yingxiongtisheng_tbl">> {
  static readonly getMe = single(() => create(LCStuffMakePanel, yuanlishuijing3UI));

  /**
   * Created in initPanel, so stuffNum can't be read before that.
   */
  private _chooser!: CountChooser;

  get stuffNum(): number {
    return this._chooser.count;
  }

  /** As many as the experience of the player is enough for. */
  getMaxMakeNum(): number {
    // With a limit of 20, 950 experience and a price of 100, this is the lesser of 20 and 9, thus
    // 9.
    return Math.min(this._info.stuffNum, Math.floor(CoinType.getCoinNum(CoinType.CARD_EXP) / pillPrice()));
  }

  override initPanel(): void {
    const { imgStuffCtn, labName, sldMakeCnt: slider, btnReduce: less, btnAdd: more } = this._ui;
    const { name, quality } = pillRow();
    UITools.showItem(imgStuffCtn, { dwBaseId: pillItem(), dwCount: 1 });
    labName.text = name;
    labName.color = QualityType.getColor(quality);
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
  }

  override renderInfo(): void {
    this._chooser.offer(0, this._info.stuffNum, this.getMaxMakeNum());
  }

  protected override recount(): void {
    // The chosen count stays; its colour is judged again by the experience there is now.
    this.showCount(this.stuffNum);
  }

  private showCount(count: number): void {
    const { labMaxNum, labCostExp, btnReduce, btnAdd } = this._ui;
    labMaxNum.text = `提炼数量：${count}/${this._info.stuffNum}`;
    labCostExp.text = count * pillPrice();
    // The count can go up to the row's limit, beyond what can be paid, so the colour has to warn:
    // at 100 each, 10 pills with 950 experience are SHORT.
    labCostExp.color = count > this.getMaxMakeNum() ? SHORT : ENOUGH;
    btnReduce.disabled = count === 0;
    btnAdd.disabled = count === this._info.stuffNum;
  }

  override mouse_click({ target }: ClickEvent): void {
    // A count of 0 sends nothing and leaves the panel open.
    if (target !== this._ui.btnMake || !this.stuffNum) return;
    // Checked again at the press, because the chooser doesn't stop at the number that can be paid.
    if (this.stuffNum > this.getMaxMakeNum()) return SendMsgTools.message("炼制所需经验不足");
    this.sendRpcNotice(LevCrystalCmd.REQ_MAKE_STUFF, { nNum: this.stuffNum });
    this.closeMe();
  }
}
