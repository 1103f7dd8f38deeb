import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { INoticeFollower } from "#client/game/acg/render/INoticeFollower";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIApe } from "#client/game/acg/render/sysTools/comp/UIApe";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ScrollArea } from "#engine/controls/ScrollArea";
import { create } from "#engine/create";
import { Picture } from "#engine/Picture";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import type { Scene } from "#engine/scene/Scene";
import { RenderProxy } from "../RenderProxy";
import { SysRef } from "../SysRef";
import { found } from "./found";
import { followOwned } from "./Others/followOwned";

export type ScreenClass<UI extends Scene = Scene> = new () => UI;

/** What is done with each notice; what the server sends comes with the type of its schema. */
type Hearing<Name extends string> = {
  readonly [Id in Name]: (body: Id extends keyof netData.Answers ? netData.Answers[Id] : never) => void;
};

/**
 * What a manager hears, by command ids and the program's own notices such as "baseLoadingOk":
 *
 *     protected override readonly hears = hearing({
 *       [MailCmd.MSG_NEW_MAIL]: ({ newmails }) => this.count(newmails),
 *       [DAY_CHANGED]: () => this.beginAnew(),
 *     });
 *
 * A message that a customizer has reshaped says its type: `({ items }: OperRet) => ...`.
 */
export const hearing = <Name extends string>(
  steps: Hearing<Name>,
): { readonly [name: string]: (body: never) => void } => steps;

/**
 * Controls one feature and at most one screen: what it listens to, which messages and tables it knows, when its screen
 * opens and closes, and every click inside it. The screen is made at the first opening and used again afterwards.
 *
 * Order of the hooks at the first opening: `beforeOpen`, loading, `handleViewLoaded`, `initPanel`, `initListeners`,
 * `preOpen`, `initRes`, `afterOpen`, `afterEaseIn`; later ones run `beforeOpen`, `preOpen`, `afterOpen`, `afterEaseIn`.
 */
export class ManagerBase<UI extends Scene = Scene> implements INoticeFollower {
  /** The loader of each screen that managers share, and who is to be told when the screen is there. */
  private static _sCreatedProxy = new Map<ScreenClass, UIApe>();
  private static _viewLoadedHandlers = new Map<ScreenClass, ManagerBase[]>();
  private static _openedUI = new Map<string, Container>();

  /** The screen, from `initPanel` on. */
  protected _ui!: UI;
  protected _uiLoader?: UIApe;
  private _master?: ManagerBase;
  private _awaitOpenSlave?: ManagerBase;
  private _slaves: ManagerBase[] = [];
  /** Where its screen stands, when that is a page of a hub. */
  private _pagePlace?: () => Container;
  private _showCmders = new Set<unknown>();
  private _hideCmders = new Set<unknown>();
  /** Owns the opening that waits for the screen to be loaded. */
  private readonly _pending = {};
  /** Ends the opening that waits: the screen opens, or isn't wanted any more. */
  private _endOpening?: (opens: boolean) => void;

  /**
   * @param _uiClass the class of the screen; none for a manager without one
   * @param _uiCfg the screen's resource id, or a key of the manager's own
   * @param _uiAtlas the atlas that is loaded before the screen is made
   * @param _single managers with the same screen class share one screen; false gives this one a screen of its own
   */
  constructor(
    protected readonly _uiClass?: ScreenClass<UI>,
    protected readonly _uiCfg: string | number | undefined = (_uiClass as typeof Scene | undefined)?.scene,
    protected readonly _uiAtlas?: string,
    protected readonly _single = true,
  ) {}

  setUp(): void {
    this.registerNotices();
    this.initManager();
    if (!this._single || !this._uiClass) return;
    const waiting = ManagerBase._viewLoadedHandlers.get(this._uiClass);
    if (waiting) waiting.push(this);
    else ManagerBase._viewLoadedHandlers.set(this._uiClass, [this]);
  }

  private registerNotices(): void {
    for (const name of this.getNoticeList()) this.registerNotice(name, false);
    for (const name of new Set(this.getCallList())) this.registerNotice(name, true);
  }

  /** The open screen of this name; the guide looks there for what it points at. */
  static getOpenedUI(name: string): Container | undefined {
    return ManagerBase._openedUI.get(name);
  }

  get uiClass() {
    return this._uiClass;
  }

  get uiLoader() {
    return this._uiLoader;
  }

  get master() {
    return this._master;
  }

  /** True when its screen is open and it was this manager that opened it last. */
  get isOpen(): boolean {
    const view = this._uiLoader?.view;
    return view !== undefined && UIStage.getInstance().isOpen(view, this);
  }

  /** True while its screen is being loaded, to open then. */
  get isOpening(): boolean {
    return this._endOpening !== undefined;
  }

  /** The slave for which this manager opens, until it is open itself. */
  get awaited(): ManagerBase | undefined {
    return this._awaitOpenSlave;
  }

  // ---- for features

  /** Its screen opens over others and leaves them open. */
  protected readonly keepsOthers: boolean = false;
  /** The text that explains its screen, behind the button `btnIntro` or `btnTip`. */
  protected readonly rules: number | undefined = undefined;
  /** What the manager does with each notice that it hears. */
  protected readonly hears: { readonly [name: string]: (body: never) => void } = {};

  /** Names of the notices to hear. */
  getNoticeList(): readonly string[] {
    return Object.keys(this.hears);
  }

  /** Names of the direct calls to hear, such as "updateBagWealth". */
  getCallList(): readonly string[] {
    return Object.keys(this.hears);
  }

  /** Registers messages and tables; runs once, when the manager is made. */
  initManager(): void {}

  exeNotice(notice: TotemNotice): void {
    this.hears[notice.getName()]?.(notice.getBody());
  }

  /** Shows anew what depends on how much the player has: that has changed while the screen was open, or since it closed. */
  protected recount(): void {}

  /** Whether the screen may open now. */
  beforeOpen(): boolean {
    return true;
  }

  /** Runs for every manager of a screen class when the screen is there for the first time. */
  handleViewLoaded(_view: Scene): void {}

  /** Prepares the new screen: fixed texts, lists, its place on the panel stack. */
  initPanel(): void {}

  /** Runs when the screen is on the stage for the first time. */
  initRes(): void {}

  /** Runs before the screen comes on the stage, each time. */
  preOpen(): void {}

  afterOpen(): void {}

  /** Runs when the opening animation has ended. */
  afterEaseIn(): void {}

  afterClose(): void {}

  /** Every click inside the screen but on `btnClose`; `event.target` is what was clicked. */
  mouse_click(_event: ClickEvent): void {}

  /** The player has pressed `btnClose`. */
  protected pressedClose(): void {
    this.closeMe();
  }

  // ---- messages

  sendNotice(name: string, body?: unknown): void {
    SysRef.sendNotice(name, body);
  }

  /** Sends a request; what may be in it follows from its id. */
  sendRpcNotice<Id extends string>(commandId: Id, body?: netData.Request<Id>): void {
    SysRef.sendRpcNotice(commandId, body);
  }

  registerNotice(name: string, isCall = false): void {
    RenderProxy._this?.registerNotice(name, this, isCall);
  }

  unregisterNotice(name: string, isCall = false): void {
    RenderProxy._this?.unregisterNotice(name, this, isCall);
  }

  /** Registers the message that a command id sends, such as "netData.stMailQueryDetail". */
  registerRpcEncoder(...args: Parameters<RpcEncoderFac["registerEncoder"]>): void {
    RpcEncoderFac.getIns()?.registerEncoder(...args);
  }

  /** Registers the message that a command id brings. */
  registerRpcDecoder(...args: Parameters<RpcDecoderFac["registerDecoder"]>): void {
    RpcDecoderFac.getIns()?.registerDecoder(...args);
  }

  /** Registers the row class of a table. */
  registerTplParser(...args: Parameters<typeof TplBase.registerTpl>): void {
    TplBase.registerTpl(...args);
  }

  // ---- masters and slaves

  setMasterManager(master: ManagerBase): void {
    this._master = master;
    master.addSlaveManager(this);
  }

  /**
   * Makes its screen the page of a tab of a hub, by the tab's index or tag. It stands in a box of the hub's screen, and
   * opens and closes with it. The tab shows while the page is offered. Called in `initManager`.
   */
  protected standOnTab<Hub extends Scene>(
    hub: ManagerBase<Hub>,
    bar: keyof Hub & string,
    tab: number | string,
    box: keyof Hub & string = "boxContent" as never,
    isOffered?: () => boolean,
  ): void {
    this.setMasterManager(hub);
    TabNav.addCoInfo(bar, tab, this, box, isOffered, hub);
    this._pagePlace = () => hub._ui[box] as Container;
  }

  addSlaveManager(slave: ManagerBase): void {
    if (!this._slaves.includes(slave)) this._slaves.push(slave);
  }

  /** Opens while at least one commander wants it shown. */
  showByCmder(commander: unknown, show: boolean): void {
    if (show) {
      this._showCmders.add(commander);
      this.openMe();
    } else {
      this._showCmders.delete(commander);
      if (!this._showCmders.size) this.closeMe();
    }
  }

  /** Closes while at least one commander wants it hidden. */
  hideByCmder(commander: unknown, hide: boolean): void {
    if (hide) {
      this._hideCmders.add(commander);
      this.closeMe();
    } else {
      this._hideCmders.delete(commander);
      if (!this._hideCmders.size) this.openMe();
    }
  }

  // ---- opening

  /** Opens the screen, its master first; false when it may not open now. */
  openMe(opener?: TabNav): boolean {
    if (!this.beforeOpen()) return false;
    if (!this.isOpen && this._master && !this._master.isOpen) return this._master.openFor(this);
    // a hub that has pages of its own doesn't give way to the one for which it opens
    if (!this._awaitOpenSlave && TabNav.givesWay(this)) return true;
    if (this.checkCreateUI().view) this.openLoaded(opener);
    else this.openWhenLoaded(opener);
    return true;
  }

  /** Opens with one of its slaves. */
  private openFor(slave: ManagerBase): boolean {
    this._awaitOpenSlave = slave;
    const opened = this.openMe();
    if (!opened) this._awaitOpenSlave = undefined;
    return opened;
  }

  private openWhenLoaded(opener?: TabNav): void {
    this.cancelOpening();
    // whoever has asked for a window presses nothing behind it; beside a page there are other tabs
    this._endOpening = pointer.later(opens => void (opens && this.openLoaded(opener)), !this._master);
    this._uiLoader!.once("loaded", this._pending, () => this._endOpening?.(true));
    TabNav.checkTabIndex(this, opener);
  }

  /** Does something that belongs over its screen, also when that is only made now. */
  onceThere(act: () => void): void {
    if (this.isOpening) this._uiLoader!.once("loaded", {}, act);
    else act();
  }

  private cancelOpening(): void {
    this._uiLoader?.off("loaded", this._pending);
    this._endOpening?.(false);
    this._endOpening = undefined;
  }

  private checkCreateUI(): UIApe {
    if (this._uiLoader) return this._uiLoader;
    const { _uiClass: uiClass, _uiCfg: uiCfg, _uiAtlas: uiAtlas } = this;
    if (!uiClass) throw new Error("a manager without a screen was asked to open");
    let loader = this._single ? ManagerBase._sCreatedProxy.get(uiClass) : undefined;
    loader ??= create(UIApe, uiClass, String(uiCfg ?? ""), uiAtlas);
    if (this._single) ManagerBase._sCreatedProxy.set(uiClass, loader);
    this._uiLoader = loader;
    if (loader.view) this.handleUILoaded(false);
    else {
      loader.once("loaded", this, () => this.handleUILoaded(true));
      if (!loader.parent) ACGRender.myTips.addChild(loader);
    }
    return loader;
  }

  private handleUILoaded(isNew: boolean): void {
    const view = this._uiLoader!.view as UI;
    if (isNew) {
      checkAdptUI(view);
      const waiting = ManagerBase._viewLoadedHandlers.get(this._uiClass!) ?? [];
      ManagerBase._viewLoadedHandlers.delete(this._uiClass!);
      for (const manager of waiting) manager.handleViewLoaded(view);
    }
    this._ui = view;
    if (this._pagePlace) UIStage.getInstance().setStagePosConfig(view, { uiStage: this._pagePlace(), noTween: true });
    if (this.keepsOthers) UIStage.getInstance().setFree(this);
    this.initPanel();
    this.initListeners();
    followOwned(view, () => this.isOpen && this.recount());
    if (view.onStage) this.initRes();
    else view.once("added", this, this.initRes);
  }

  initListeners(): void {
    const { btnClose, btnIntro, btnTip } = this._ui as Partial<Record<"btnClose" | "btnIntro" | "btnTip", Container>>;
    this._ui.on("click", this, (event: ClickEvent) => {
      if (event.target === btnClose) return this.pressedClose();
      if (this.rules && (event.target === btnIntro || event.target === btnTip))
        found("IntroPanel")?.getMe().showIntro(this.rules);
      this.mouse_click(event);
    });
  }

  private openLoaded(opener?: TabNav): void {
    this._endOpening = undefined;
    const view = this._uiLoader!.view!;
    const panels = UIStage.getInstance();
    if (this.isOpen) {
      const master = this._master;
      if (!opener) panels.openByMe(master?._uiLoader?.view ?? view, master ?? this);
    } else {
      ManagerBase._openedUI.set(view.name, view);
      this._uiLoader!.addRef();
      this.showFromStart();
      this.preOpen();
      panels.openByMe(view, this);
      TabNav.checkTabIndex(this, opener);
    }
    try {
      this.afterOpen();
    } finally {
      this.openPages();
    }
  }

  /** Something else stands on the screen: it asks for something else, and is read from its start. */
  protected showFromStart(): void {
    const view = this._uiLoader!.view!;
    view.meaning = {};
    scrollToStart(view);
  }

  /** Opens the slave for which it was opened, else what its tab bars have selected. */
  private openPages(): void {
    const slave = this._awaitOpenSlave;
    this._awaitOpenSlave = undefined;
    if (!slave?.openMe()) TabNav.openPages(this);
  }

  // ---- closing

  openOrClose(): void {
    if (this.isOpen) this.closeMe();
    else this.openMe();
    // a second tap would take that back before the player has seen it
    pointer.tapped?.answer();
  }

  /** Closes the screen with its master, unless that is kept, and its slaves. */
  closeMe(keepMaster = false): void {
    this._awaitOpenSlave = undefined;
    if (this._master?._awaitOpenSlave === this) this._master._awaitOpenSlave = undefined;
    this.cancelOpening();
    if (this.isOpen) this.closeOpen(keepMaster);
  }

  private closeOpen(keepMaster: boolean): void {
    const view = this._uiLoader!.view!;
    if (ManagerBase._openedUI.get(view.name) === view) ManagerBase._openedUI.delete(view.name);
    UIStage.getInstance().closeByMe(view);
    if (!keepMaster && this._master?.isOpen) this._master.closeMe();
    for (const slave of this._slaves) if (slave.isOpen || slave.isOpening) slave.closeMe();
    this.afterClose();
  }
}

/** Whoever opens a screen begins to read where it begins, wherever somebody has scrolled it before. */
function scrollToStart(node: Container): void {
  if (node instanceof ScrollArea && node.scrollBar.value) node.scrollBar.value = 0;
  for (const child of node.children) scrollToStart(child);
}

/** Painted places have at least this height: most phones show a part of them, and the tallest ones stretch them a little. */
const PAINTING = 1625;
const painted = new WeakMap<Picture, number>();

/** A screen with a background of its own is as high as the stage. */
function checkAdptUI(view: Scene): void {
  if (!view.getChildByName("imgAdptBg")) return;
  // it follows the stage only while somebody can see it, so that the stage doesn't keep closed boxes
  view.on("display", view, followStage).on("undisplay", view, leaveStage);
  adptUI.call(view);
}

function followStage(this: Scene): void {
  adptUI.call(this);
  stage.on("resize", this, adptUI);
}

function leaveStage(this: Scene): void {
  stage.off("resize", this, adptUI);
}

function adptUI(this: Scene): void {
  const background = this.getChildByName("imgAdptBg")!;
  this.height = stage.height;
  background.height = stage.height / background.scaleY;
  for (const child of this.children)
    if (child !== background && child instanceof Picture && child.height >= PAINTING) {
      if (!painted.has(child)) painted.set(child, child.height);
      child.height = Math.max(painted.get(child)!, stage.height);
    }
}
