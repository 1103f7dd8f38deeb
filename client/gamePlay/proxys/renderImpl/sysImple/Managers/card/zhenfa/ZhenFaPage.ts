/*
 * Ties the boxes of the arrays, the details of the chosen array and the two ways to work on it
 * into one screen. A press either selects another array or sends a request; select resets both
 * Activation and LevelRaise before it renders. Whether the chosen array is active decides which of
 * the two draws the lower part and supplies the order. The set of tips is handed in from outside
 * and kept, so that a selection can redraw without it.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { zhenfaUI } from "#ui/zhenfaUI";
import { ZhenFaCmd } from "../cmd/ZhenFaCmd";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import type { ZhenfaTypeBox } from "../runtime/ZhenfaTypeBox";
import type { ArrayKind } from "../tpl/ZhenFaActTpl";
import { Activation } from "./Activation";
import { arrayKinds, type FormationArrays } from "./FormationArrays";
import { gainsWithNext, titleOf } from "./gains";
import { LevelRaise } from "./LevelRaise";

/** The glow of a bar that has filled up. */
const RISE = "1066";

/** The screen of the formation arrays: all of them, and how the chosen one is activated or grows. */
export class ZhenFaPage {
  private readonly _kinds = arrayKinds();
  private readonly _boxes: readonly ZhenfaTypeBox[];
  private readonly _activation: Activation;
  private readonly _raise: LevelRaise;
  private _kind: ArrayKind;
  private _tips: ReadonlySet<ArrayKind> = new Set();

  /** @param owner hears of the heroes that are chosen in the picker */
  constructor(
    private readonly _ui: zhenfaUI,
    private readonly _arrays: FormationArrays,
    owner: IStarUp,
  ) {
    this._boxes = [_ui.box0, _ui.box1, _ui.box2, _ui.box3, _ui.box4];
    this._activation = new Activation(_ui, owner);
    this._raise = new LevelRaise(_ui, _arrays);
    // arrayKinds sorts by type, so the first selection is the array with the lowest type.
    [this._kind] = this._kinds;
  }

  /** Begins anew with the array that was chosen last. */
  open(): void {
    this.select(this._kind);
  }

  private select(kind: ArrayKind): void {
    // An array that can't be activated leaves the earlier choice in place, yet the steps below
    // still run: chosen heroes are forgotten and the scroll is unticked.
    if (kind.canAct) this._kind = kind;
    else SendMsgTools.message("敬请期待");
    // Must come before render, as Activation draws the array it was given here.
    this._activation.begin(this._kind);
    this._raise.begin();
    this.render(this._tips);
  }

  /** @param tips the arrays for which there is something to do */
  render(tips: ReadonlySet<ArrayKind>): void {
    this._tips = tips;
    // Boxes and arrays are matched by index: with three arrays, boxes 0 to 2 are filled and boxes
    // 3 and 4 hidden.
    this._boxes.forEach((box, index) => {
      const kind = this._kinds[index];
      box.visible = kind !== undefined;
      box.dataSource = kind && { kind, tip: tips.has(kind), selected: kind === this._kind };
    });
    this.showKind(this._kind);
  }

  private showKind({ type, desc, word }: ArrayKind): void {
    const { labTip, imgName, labName, listAttr, btnUp, boxUp, boxTask, imgTipUp } = this._ui;
    const { level } = this._arrays;
    const isActive = this._arrays.isAct(type);
    labTip.text = desc;
    imgName.skin = getFullResUrl("uiACBase", word);
    labName.text = titleOf(type, level);
    listAttr.array = gainsWithNext(type, level);
    boxUp.visible = isActive;
    boxTask.visible = !isActive;
    btnUp.label = isActive ? "升级" : "激活";
    // LevelRaise may have disabled the button at the highest level, so it is enabled again for
    // other arrays. This has to precede the render below, which may disable it anew.
    btnUp.disabled = false;
    imgTipUp.visible = isActive ? this._arrays.canUp() : this._arrays.canAct(type);
    if (isActive) this._raise.render();
    else this._activation.render();
  }

  choose(counts: SlotCounts, selection: Selection): void {
    this._activation.choose(counts, selection);
  }

  celebrate(): void {
    ResGetTools.playSkEffect(this._ui.proUp, RISE, "texiao");
  }

  press(target: Container): void {
    const box = this._boxes.find(other => other === target);
    // A press on the box of the array already chosen matches none of the branches, so its chosen
    // heroes stay.
    if (box?.dataSource && box.dataSource.kind !== this._kind) this.select(box.dataSource.kind);
    else if (target === this._ui.btnUp) this.reqAct();
    else if (target === this._ui.labActChoose) this._activation.chooseCard();
  }

  private reqAct(): void {
    // The raise yields no order when the player can't pay and has told him so itself; an
    // activation always yields one.
    const order = this._arrays.isAct(this._kind.type) ? this._raise.order : this._activation.order;
    if (order) SysRef.sendRpcNotice(ZhenFaCmd.REQ_OPER, order);
  }
}
