/*
 * Shows a tree of operations one node at a time, and sends a chosen one to the server with the
 * text of the input field. A list from the server rebuilds the tree and opens the panel; links and
 * buttons then move through it by way of show. The link targets are written by the functions at
 * the end and taken apart in follow, so both must change together.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { Drag } from "#engine/controls/Drag";
import { stage } from "#engine/Stage";
import { provideManager } from "#sys/SysRef";
import { chuanjiabaoUI } from "#ui/chuanjiabaoUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { type CommandNode, growTree } from "./commandTree";
import { GMCmd } from "./GMCmd";

const ROOT = 1;
/** The band at the top by which the panel is moved. */
const grip = { width: 650, height: 80 };

/** The developers' panel: walks through the operations that the server offers, and has one run with an argument. */
export class GMPanelManager extends ManagerBase<chuanjiabaoUI> {
  protected override readonly keepsOthers = true;

  /**
   * Belongs to the class because initFunc may store it before there is an instance; initManager
   * skips it when none was set.
   */
  private static _tool?: () => void;

  /**
   * Even an empty list yields the root, so show(ROOT) finds a node before the server has sent
   * anything.
   */
  private _nodes = growTree([]);
  private _current = ROOT;
  private _drag!: Drag;

  constructor() {
    super(chuanjiabaoUI);
  }

  /** A developers' page makes its own tool with this, when the managers are made. */
  static initFunc(makeTool: () => void): void {
    GMPanelManager._tool = makeTool;
  }

  protected override readonly hears = hearing({
    [GMCmd.UPDATE_FUN_LIST]: ({ info }) => {
      this._nodes = growTree(info);
      this.openMe();
    },
  });

  override initManager(): void {
    GMPanelManager._tool?.();
  }

  override initPanel(): void {
    const panels = UIStage.getInstance();
    panels.setStagePosConfig(this._ui, { uiStage: stage, noShield: true, strict4Close: true, noTween: true });
    this._drag = new Drag(this._ui);
    this._ui.on("mousedown", this, this.press);
    this._ui.htmlContent.on("link", this, this.follow);
  }

  override afterOpen(): void {
    this.show(ROOT);
  }

  private press(): void {
    const { x, y } = this._ui.globalToLocal({ x: stage.mouseX, y: stage.mouseY });
    // The point is in the panel's own coordinates and the edges don't count: a press at y 79
    // starts a drag, one at y 80 doesn't.
    if (x > 0 && x < grip.width && y > 0 && y < grip.height) this._drag.start();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnHome, btnBack } = this._ui;
    // The root has no parent, so going back from there hands undefined to show, which leaves the
    // panel as it is.
    if (target === btnHome) this.show(ROOT);
    else if (target === btnBack) this.show(this._nodes.get(this._current)?.parent);
  }

  private show(index: number | undefined): void {
    const node = index !== undefined && this._nodes.get(index);
    if (!node) return;
    this._current = node.index;
    const { labName, txtDesc, htmlContent, pCmdList } = this._ui;
    labName.text = node.name;
    txtDesc.text = node.desc;
    htmlContent.html = node.children.length ? writeBranches(node) : writeOperation(node);
    // Measured only after the new html is set, and before the list around it is refreshed, so that
    // the list works with the present height.
    htmlContent.height = htmlContent.textHeight + 10;
    pCmdList.refresh();
  }

  /** A link's target is the node where it stands and what it does there. */
  private follow(target: string): void {
    // "11:111" has 111 as its action and falls through to the last branch, which shows that node;
    // "11:exe:111" runs 111 and stays where it is.
    const [from, action, operation] = target.split(":");
    if (action === "exe")
      this.sendRpcNotice(GMCmd.REQ_CALL_SRV_FUNC, { nIndex: Number(operation), szinput: this._ui.inpArg.text });
    else if (action === "back") this.show(Number(from));
    else if (action === "close") this.closeMe();
    else this.show(Number(action));
  }
}

const link = (target: string, text: string): string =>
  `<span color='#3b9063' size='40' href='${target}'>${text}</span><br/>`;

const writeBranches = ({ index, children }: CommandNode): string =>
  children
    .toSorted((one, other) => one.index - other.index)
    .map(child => link(`${index}:${child.index}`, child.name))
    .join("");

/**
 * The first part is the parent, not the operation, because follow takes it as the way back: for
 * 111, "11:back" shows 11.
 */
const writeOperation = ({ index, parent }: CommandNode): string =>
  link(`${parent}:exe:${index}`, "确定") + link(`${parent}:back`, "返回") + link(`${parent}:close`, "关闭");

provideManager("gmManager", GMPanelManager);
