import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container, Point } from "#engine/Container";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { pointer } from "#engine/Pointer";
import { guard } from "#engine/report";
import { stage } from "#engine/Stage";
import { timer, wallClock } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { ACGRender } from "../../../ACGRender";
import { managers } from "../../../managers";
import { IconApe } from "../IconApe";
import { Image } from "../Image";
import type { PanelCommander, PanelConfig } from "./PanelConfig";

/** Milliseconds in which a panel that came by itself is at least read. */
const readingTime = 500;
/** The window that an answer of the server brings mostly follows the one before within that time. */
const followingTime = 500;
const switchSound = "ty_switch.mp3";
/** A screen of this order belongs to the home screen, which makes room for it. */
const homeOrder = -2;
/** Full screens that leave the home screen's buttons alone: its own bar and the story's speaker. */
const plainFullScreens = new Set(["zhujiemianxia", "zhandou2"]);

const isFullScreen = (view: Container): boolean => view.getChildByName("imgAdptBg") !== undefined;
const coversHome = (view: Container): boolean => isFullScreen(view) && !plainFullScreens.has(view.name);

/** Shows panels for their managers: on which layer, over which shield, with which animation, and who closes for whom. */
export class UIStage {
  private static _instance?: UIStage;

  /** Floating panels that a click beside them closes; the last one is on top. */
  private _easyCloseUI: Container[] = [];
  /** Panels that want the shield under them. */
  private _shieldUI: Container[] = [];
  private _tweeningUI = new Set<Container>();
  /** What isn't drawn, since another panel covers it. */
  private _coveredUI = new Set<Container>();
  private _chlgRetPanels = new Set<PanelCommander>();
  private _unasked = new Set<PanelCommander>();
  private _speCmder = new Set<PanelCommander>();
  private _panelPosCfg = new WeakMap<Container, PanelConfig>();
  private _restingPlaces = new WeakMap<Container, Point>();
  private _friendDic = new WeakMap<PanelCommander, Set<PanelCommander>>();
  private _freeDic = new WeakSet<PanelCommander>();
  private _uiShield = new Image();
  private _transferShield = create(IconApe, "qietu.png", true);

  static getInstance(): UIStage {
    UIStage._instance ??= create(UIStage);
    return UIStage._instance;
  }

  setUp(): void {
    const shield = this._uiShield;
    shield.name = "shield";
    shield.sizeGrid = "15,15,15,15";
    shield.takesMouse = true;
    // a window stays open for the finger that has opened it
    shield.needsLook = true;
    shield.centerX = 0;
    this.fitStage();
    stage.on("resize", this, this.fitStage);
    this.click = true;
    this._transferShield.anchorX = 0.5;
    this._transferShield.anchorY = 0.5;
  }

  private fitStage(): void {
    this._uiShield.size(stage.width + 10, stage.height);
    for (const view of [...this._tweeningUI]) {
      this.finishTween(view);
      // the animation's end was the place on the stage as it was; setting an edge places the view anew
      const { left } = view;
      view.left = left;
    }
  }

  // ---- what features set

  /** The first setting of a panel holds. */
  setStagePosConfig(view: Container, config: PanelConfig): void {
    if (!this._panelPosCfg.has(view)) this._panelPosCfg.set(view, config);
  }

  getStagePosConfig(view: Container): PanelConfig | undefined {
    return this._panelPosCfg.get(view);
  }

  /** Its panels open without closing the others. */
  setFree(manager: PanelCommander): void {
    this._freeDic.add(manager);
  }

  /** The friend's panels stay open when the manager opens one. */
  setFriend(manager: PanelCommander, friend: PanelCommander): void {
    const friends = this._friendDic.get(manager);
    if (friends) friends.add(friend);
    else this._friendDic.set(manager, new Set([friend]));
  }

  /** Its panels stay open whoever closes all, until the player himself goes on from them. */
  addSpeCmder(manager: PanelCommander): void {
    this._speCmder.add(manager);
  }

  /** Its panels come by themselves: a tap that was meant for what was there before doesn't close them unread. */
  addUnasked(manager: PanelCommander): void {
    this._unasked.add(manager);
  }

  registerChlgRetPanel(manager: PanelCommander): void {
    this._chlgRetPanels.add(manager);
    this.addUnasked(manager);
  }

  closeOtherChlgRetPanel(manager: PanelCommander): void {
    for (const panel of this._chlgRetPanels) if (panel !== manager) panel.closeMe();
  }

  // ---- what it tells

  /** Whether the player is told how a battle has ended. */
  get tellsResult(): boolean {
    return [...this._chlgRetPanels].some(panel => panel.uiLoader?.view && this.isOpen(panel.uiLoader.view, panel));
  }

  isOpen(view: Container, manager: PanelCommander): boolean {
    const config = this._panelPosCfg.get(view);
    return config?.isOpen === true && config.cmder === manager;
  }

  uiTweening(view: Container): boolean {
    return this._tweeningUI.has(view);
  }

  /** Whether a tap that presses no button may close a panel. */
  closesByTap(view: Container): boolean {
    const { cmder, restsSince = 0 } = this._panelPosCfg.get(view) ?? {};
    return !cmder || !this._unasked.has(cmder) || timer.now - restsSince >= readingTime;
  }

  hasFloatUI(): boolean {
    return this._easyCloseUI.length > 0;
  }

  /** Whether a window is open on a layer above the floating panels, such as a question. */
  hasWindow(layer: Container): boolean {
    return layer.children.some(view => view.mouseEnabled && this._panelPosCfg.get(view)?.isOpen);
  }

  /** The topmost floating panel. */
  get front(): Container | undefined {
    return this._easyCloseUI.at(-1);
  }

  /** Whether no other floating panel lies over this one. */
  isInFront(view: Container): boolean {
    return this.front === view;
  }

  // ---- opening

  openByMe(view: Container, manager: PanelCommander): void {
    const config = this._panelPosCfg.get(view) ?? {};
    this._panelPosCfg.set(view, config);
    config.uiStage ??= config.fixUI ? ACGRender.myMain : ACGRender.myFloat;
    const floats = config.uiStage === ACGRender.myFloat;
    if (view.zOrder < 0) {
      if (view.zOrder === homeOrder && floats) this.goHome(manager);
      config.noShield = true;
    }
    config.cmder = manager;
    if (config.isOpen) return this.bringToFront(view);
    // the way back from an earlier battle closes what is open, and mustn't close this
    if (this._chlgRetPanels.has(manager)) this.closeOtherChlgRetPanel(manager);

    if (floats) managers.soundCtrl?.playEffectSound(switchSound);
    this.finishTween(view);
    if (floats && !config.fixUI) this.makeRoom(view, config, manager);
    config.isOpen = true;
    config.openedAt = wallClock();
    config.restsSince = timer.now;
    config.uiStage.addChild(view);
    if (config.fixUI || !floats) return;
    if (!pointer.tapped && !config.asks) this.raiseQuestions();
    this.hideCovered();
    view.once("removed", view, () => this.leftFloat(view, config));
    if (!config.leavesChat) managers.funEntranceManager?.keepChatFrom(view);
    if (config.noTween) this.hideEntrances(view, true);
    else this.easeIn(view, config);
  }

  private goHome(manager: PanelCommander): void {
    managers.funEntranceManager?.changeUI2HomeMode(true, manager);
  }

  private bringToFront(view: Container): void {
    if (view.parent !== ACGRender.myFloat || view.zOrder === homeOrder) return;
    moveToEnd(this._easyCloseUI, view);
    moveToEnd(this._shieldUI, view);
    ACGRender.myFloat.addChild(view);
    this.checkUpdateUIShield();
    this.hideCovered();
  }

  /** What nobody has asked for doesn't lie over a question. */
  private raiseQuestions(): void {
    for (const view of [...ACGRender.myFloat.children]) {
      const { asks, isOpen } = this._panelPosCfg.get(view) ?? {};
      if (asks && isOpen) this.bringToFront(view);
    }
  }

  /** Closes the other panels, as far as the new one asks for it, and puts the shield where the new one will stand. */
  private makeRoom(view: Container, config: PanelConfig, manager: PanelCommander): void {
    if (!config.strict4Close && !this._easyCloseUI.includes(view)) {
      if (!this._freeDic.has(manager)) {
        // going home leaves the battle and closes all by itself
        if (managers.combatChlgManager?.curField) this.goHome(manager);
        else this.closeALLFloatUI(manager);
      }
      this._easyCloseUI.push(view);
    }
    if (!config.noShield && !this._shieldUI.includes(view)) {
      this._shieldUI.push(view);
      config.uiStage!.addChild(this._uiShield);
    }
  }

  private easeIn(view: Container, config: PanelConfig): void {
    // taken anew each time, since a resize may have moved it
    const { x, y } = config.inPos ?? { x: view.x, y: view.y };
    this._restingPlaces.set(view, { x, y });
    this.startTween(view);
    const options = { ease: ease.backOut, owner: this, done: this.easedIn, args: [view] };
    if (isFullScreen(view)) {
      view.pos(x - 750, y);
      Tween.to(view, { x, y }, 400, options);
      return;
    }
    const centre = this.centreIn(view.parent!);
    view.pos(centre.x, centre.y).scale(0);
    Tween.to(view, { x, y, scaleX: 1, scaleY: 1 }, 400, options);
  }

  private easedIn(view: Container): void {
    this.endTween(view);
    this.hideEntrances(view, true);
    const config = this._panelPosCfg.get(view);
    if (config) config.restsSince = timer.now;
    config?.cmder?.afterEaseIn();
  }

  // ---- closing

  closeByMe(view: Container): void {
    const config = this._panelPosCfg.get(view);
    if (!config?.isOpen) return;
    const floats = config.uiStage === ACGRender.myFloat;
    if (floats) managers.soundCtrl?.playEffectSound(switchSound);
    this.finishTween(view);
    config.isOpen = false;
    this.unstack(view);
    if (floats && !config.fixUI && !config.noTween && !isFullScreen(view)) this.easeOut(view);
    else view.removeSelf();
  }

  private unstack(view: Container): void {
    this._easyCloseUI = this._easyCloseUI.filter(other => other !== view);
    this._shieldUI = this._shieldUI.filter(other => other !== view);
  }

  private easeOut(view: Container): void {
    this.startTween(view);
    const { x, y } = this.centreIn(view.parent ?? ACGRender.myFloat);
    const options = { ease: ease.backIn, owner: this, done: this.easedOut, args: [view] };
    Tween.to(view, { x, y, scaleX: 0, scaleY: 0 }, 100, options);
  }

  private easedOut(view: Container): void {
    this.endTween(view);
    view.removeSelf();
    const rest = this._restingPlaces.get(view);
    if (rest) view.pos(rest.x, rest.y).scale(1);
  }

  /** Clears up behind a floating panel, whichever way it went: some are destroyed while they still ease out. */
  private leftFloat(view: Container, config: PanelConfig): void {
    this.endTween(view);
    this.unstack(view);
    if (!config.noShield) this.leaveShield(isFullScreen(view) ? timer.now : timer.now + followingTime);
    this.hideEntrances(view, false);
    this.hideCovered();
  }

  /** Hides the panels under the last one that covers all, and shows those again that nothing covers any more. */
  private hideCovered(): void {
    const panels = ACGRender.myFloat.children;
    const top = panels.findLastIndex(view => this._panelPosCfg.get(view)?.covers);
    for (const view of this._coveredUI) view.visible = true;
    this._coveredUI = new Set(panels.slice(0, Math.max(0, top)).filter(({ visible }) => visible));
    for (const view of this._coveredUI) view.visible = false;
  }

  /** Closes the top panel: a click beside it, or the back key. */
  closeUIInStack(): void {
    const { front } = this;
    if (front && !this.uiTweening(front)) this._panelPosCfg.get(front)?.cmder?.closeMe();
  }

  /** Closes the floating panels, except those that the opener leaves open. */
  closeALLFloatUI(opener?: PanelCommander): void {
    const friends = this.friendsOf(opener);
    const closesFriends = opener?.uiLoader?.view?.zOrder === homeOrder;
    for (const view of [...this._easyCloseUI]) {
      const commander = this._panelPosCfg.get(view)?.cmder;
      if (!commander || !this._easyCloseUI.includes(view)) continue;
      if (commander === opener || (friends.has(commander) && !closesFriends)) continue;
      if (commander.master || (this._speCmder.has(commander) && !this.wasPassed(view))) continue;
      guard(commander, commander.closeMe);
    }
  }

  /** Whether the player had a panel before him when he tapped on what leads him elsewhere now. */
  private wasPassed(view: Container): boolean {
    const { openedAt = 0 } = this._panelPosCfg.get(view) ?? {};
    return pointer.tapped !== undefined && pointer.tapped.time > openedAt;
  }

  /** Opens the panels that this manager leaves open: who has seen them comes back through them. */
  openFriends(manager: PanelCommander): void {
    for (const friend of this._friendDic.get(manager) ?? []) if (friend.uiLoader?.view) friend.openMe?.();
  }

  /** The manager itself, its friends and theirs, since panels stand over panels. */
  private friendsOf(manager?: PanelCommander): ReadonlySet<PanelCommander> {
    const friends = new Set(manager && [manager]);
    for (const one of friends) for (const friend of this._friendDic.get(one) ?? []) friends.add(friend);
    return friends;
  }

  // ---- animation

  private startTween(view: Container): void {
    this._tweeningUI.add(view);
    view.mouseEnabled = false;
  }

  private endTween(view: Container): void {
    this._tweeningUI.delete(view);
    view.mouseEnabled = true;
  }

  private finishTween(view: Container): void {
    if (this._tweeningUI.has(view)) Tween.completeAll(view);
  }

  private centreIn(container: Container): Point {
    const centre = { x: Math.floor(stage.width / 2), y: Math.floor(stage.height / 2) };
    return container.globalToLocal(centre);
  }

  /** The home screen's activity buttons hide while a full screen is open. */
  private hideEntrances(view: Container, hide: boolean): void {
    if (coversHome(view)) managers.actEntranceManager?.hideByCmder(view, hide);
  }

  // ---- shield

  /** Sets the shield's picture: dark or light. */
  setUIShield(dark: boolean): void {
    this._uiShield.skin = getFullResUrl("uiACBase", dark ? "img_heidi.png" : "zhezhao1.png");
  }

  /** Puts the shield over all floating panels. */
  shieldFloatUI(): void {
    ACGRender.myFloat.addChild(this._uiShield);
  }

  /** Whether a click on the shield closes the top panel. */
  set click(value: boolean) {
    this._uiShield.off("click", this, this.shieldClick);
    if (value) this._uiShield.on("click", this, this.shieldClick);
  }

  private shieldClick(): void {
    const { front } = this;
    if (timer.has(this, this.leaveShield)) return;
    if (!this._tweeningUI.size && front && this.closesByTap(front)) this.closeUIInStack();
  }

  /** A window has gone. While its last tap waits for an answer it stays dark, as for the window that follows. */
  private leaveShield(end: number): void {
    if (pointer.waits && timer.now < end) timer.frameOnce(1, this, this.leaveShield, [end]);
    else this.checkUpdateUIShield();
  }

  /** Puts the shield right under the topmost panel that wants it. */
  private checkUpdateUIShield(): void {
    const layer = ACGRender.myFloat;
    const shield = this._uiShield;
    if (!this._shieldUI.length) {
      if (!shield.parent) return;
      shield.removeSelf();
      managers.funEntranceManager?.checkShowCPChangeTips();
      return;
    }
    const highest = Math.max(...this._shieldUI.map(view => layer.getChildIndex(view)));
    if (highest < 0) return;
    const own = layer.getChildIndex(shield);
    layer.addChildAt(shield, own >= 0 && own < highest ? highest - 1 : highest);
  }

  // ---- change of scene

  /** The picture that passes over the screen when the scene changes. */
  showTransferEff(): void {
    const picture = this._transferShield;
    Tween.clearAll(picture);
    timer.clear(this, this.closeTransfer);
    picture.scale(1);
    ACGRender.myMain.addChildAt(picture, 0);
    const centre = this.centreIn(ACGRender.myMain);
    picture.pos(centre.x, centre.y);
    Tween.to(picture, { scaleX: 15.5, scaleY: 15.5 }, 500);
    timer.once(750, this, this.closeTransfer);
  }

  private closeTransfer(): void {
    const picture = this._transferShield;
    Tween.to(picture, { scaleY: 1 }, 300, { owner: picture, done: picture.removeSelf });
  }
}

/** Moves an entry to the end, if it is there. */
function moveToEnd<T>(list: T[], entry: T): void {
  const index = list.indexOf(entry);
  if (index >= 0) list.push(...list.splice(index, 1));
}
