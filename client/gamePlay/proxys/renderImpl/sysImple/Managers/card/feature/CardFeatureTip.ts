/*
 * Keeps the player's skins in step with the server's messages and runs the screen on which a
 * hero's looks are browsed, unlocked, worn and raised. Messages go into one SkinStore, from which
 * the models, the attributes bound to CardTool and the list of looks are read. Presses for wearing
 * only send requests, so the look changes with a sync and not with the press. When skins or levels
 * change, forgetPowers has to run before anything is drawn again. The SkinShelf holds the chosen
 * look, and renderPanel draws what depends on it.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { skinAttributes } from "#client/gamePlay/rules/skins";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { pbACFashionRet, pbQueryUpFashionRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongpifuUI } from "#ui/yingxiongpifuUI";
import { FeatureTool } from "../../feature/FeatureTool";
import { found } from "../../found";
import { QualityType } from "../../item/QualityType";
import { hearing } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { countDown, stopCountDown } from "../../Others/countDown";
import { enter } from "../../Others/enter";
import { TipsBase } from "../../tips/TipsBase";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import type { DisplayRecord } from "../cardBase/HeroRecord";
import { forgetPowers } from "../cardBase/heroAttrs";
import { CardCmd } from "../cmd/CardCmd";
import { CardCamp } from "../type/CardCamp";
import { CardJob } from "../type/CardJob";
import { FashionAniPanel } from "./FashionAniPanel";
import { FeatureCollectTip } from "./FeatureCollectTip";
import { FeatureUpTip } from "./FeatureUpTip";
import { SkinShelf } from "./SkinShelf";
import { findSkin, type SkinRow, SkinStore, skinBook } from "./SkinStore";
import {
  attributesOf,
  canRaise,
  isOwned,
  isSkin,
  isWearable,
  type LookEntry,
  listLooks,
  type SkinEntry,
  skinLevel,
} from "./skinEntries";

/**
 * The colour for short also marks the last day of a skin that runs out.
 */
const colors = { good: "#50bc83", short: "#fa5050", text: "#6d4226" };
const SKIN_SHOP = 3;
/** Where a skin is to be had. */
const ways = { skinShop: 0, costumeShop: 1 };
/**
 * The width of one attribute in the list, without the gap.
 */
const ATTRIBUTE = 136;
/** The buttons for wearing stand beside that for levels, or alone in the middle. */
const wearPlaces = { beside: 100, alone: 284 };
/**
 * Names the motion both for playing it and for telling whether it is already playing.
 */
const BORED = "bored";
/** Where a touch stirs the hero. */
const ground = { left: 210, right: 510, top: 200, bottom: 710 };

/** The skins of heroes: what the player has, what they give, and the screen on which a hero changes his clothes. */
export class CardFeatureTip extends TipsBase<yingxiongpifuUI, { card: Card }> {
  /**
   * Belongs to the manager and not to the open screen, since models and attributes are asked for
   * while the screen is closed too.
   */
  private readonly _skins = new SkinStore();
  /**
   * Set by initPanel, so it must not be touched before the screen has been built; raised checks
   * isOpen first for this reason.
   */
  private _shelf!: SkinShelf;
  /**
   * Owned by this screen: it is disposed of before the next one is made, and on closing.
   */
  private _figure?: PlayerUIRole;
  private _isObserving = false;

  constructor() {
    super(yingxiongpifuUI);
  }

  /**
   * The requests 2.65 and 2.67 are answered by 2.66 and 2.68, which share one handler.
   */
  protected override readonly hears = hearing({
    [CardCmd.MSG_FASHION]: state => this.sync(state),
    "2.64": ({ thecode, fashionid }) => this.showNew(thecode, fashionid),
    "2.66": ({ thecode }) => this.dressed("2.66", thecode),
    "2.68": ({ thecode }) => this.dressed("2.68", thecode),
    "2.123": ({ thecode, fashionid, newlev }) => this.raised(thecode, fashionid, newlev),
  });

  /**
   * From here on CardTool asks this manager for the skins' share of a hero's attributes. The first
   * function reads the player's own store and needs this; the second works from the record alone.
   */
  override initManager(): void {
    CardTool.bindBounsAttrByID(this.getAttrsByID, this);
    CardTool.bindBounsAttr(CardFeatureTip.getAttrsByObj);
  }

  // ---- the server's messages

  private sync(state: netData.pbSyncFashionInfo): void {
    // The store comes first: powers worked out again or looks drawn before it is up to date would
    // show the old skins.
    this._skins.sync(state);
    forgetPowers();
    if (this.isOpen) this.renderInfo();
    timer.loop(1000, this._skins, () => SysRef.modelSetManager?.checkTime());
  }

  private showNew(code: number, skin: number): void {
    SendMsgTools.msgByOper("2.64", code);
    const fashion = findSkin(skin);
    // The message names only the skin, so the hero for the reveal is the first row of the same
    // family.
    const card = QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === fashion?.sign);
    if (code === pbACFashionRet.EC_SUCC && fashion && card) FashionAniPanel.getMe().showPanel({ fashion, card });
  }

  /**
   * Does not touch the store: which skin is worn is taken over in sync.
   */
  private dressed(command: string, code: number): void {
    SendMsgTools.msgByOper(command, code);
    SysRef.autoHuntingManager?.checkRefreshAutoHunting();
  }

  /**
   * Sets the one new level at once, without waiting for a sync. FeatureUpTip is opened again only
   * if the raised skin is still the chosen one, since the player may have moved on to another look
   * or hero before the answer came.
   */
  private raised(code: number, skin: number, level: number): void {
    SendMsgTools.msgByOper("2.123", code);
    if (code !== pbQueryUpFashionRet.EC_SUCC) return;
    this._skins.levels.set(skin, level);
    forgetPowers();
    if (!this.isOpen) return;
    this.renderInfo();
    const { chosen } = this._shelf;
    if (isSkin(chosen) && chosen.tpl.id === skin) FeatureUpTip.getMe().open(chosen);
  }

  // ---- for others

  private findWorn({ sign }: HeroRow): SkinRow | undefined {
    // A worn skin that is no longer valid counts as none, so both models fall back to the hero's
    // own.
    const worn = this._skins.wornBy(sign);
    return this._skins.isValid(worn) ? findSkin(worn) : undefined;
  }

  /** The hero's model in battles, and on screens. */
  getModelS(hero: HeroRow): string {
    return this.findWorn(hero)?.modelScene ?? hero.sceneModel;
  }
  getModelU(hero: HeroRow): string {
    return this.findWorn(hero)?.modelUI ?? hero.uiModel;
  }

  /** The skin of a hero's family, also when its time is over. */
  getFashionTpl({ sign }: HeroRow): SkinRow | undefined {
    return findSkin(this._skins.wornBy(sign));
  }

  /** Whether the player has a skin now. */
  isActivedOnce(skin: number): boolean {
    return this._skins.isActive(skin);
  }

  /** Whether one of a hero's skins can gain a level. */
  checkTipCard(card: Card): boolean {
    return listLooks(card, this._skins).some(entry => isSkin(entry) && canRaise(entry));
  }

  getCollectNum(): number {
    return this._skins.collection;
  }

  openCollection(): void {
    FeatureCollectTip.getMe().open({ count: this.getCollectNum() });
  }

  /**
   * A hero who can't be found, or has no family, gets nothing.
   */
  private getAttrsByID(heroId: number): readonly Pair[] {
    const family = CardTool.getCard(heroId)?.Sign;
    return family ? skinAttributes(family, this._skins, world.data.srvSysSec, skinBook()) : [];
  }

  /** What a hero whom somebody shows has by the skins of his player. */
  static getAttrsByObj({ cardid = 0, fashions = [], fashionlev = {} }: DisplayRecord): readonly Pair[] {
    const family = QueryTools.findTpl(cardid, "mydb_cardobj_tbl")?.sign ?? 0;
    // Brings the shown player's lists into the form of the store: itemcount is when a skin ends,
    // and the keys of fashionlev are texts, so "103001" has to become 103001 to be found by
    // number.
    const owned = {
      ends: new Map(fashions.map(({ itemid, itemcount }) => [itemid, itemcount])),
      levels: new Map(Object.entries(fashionlev).map(([skin, level]) => [Number(skin), level])),
    };
    return skinAttributes(family, owned, world.data.srvSysSec, skinBook());
  }

  // ---- the screen

  override initPanel(): void {
    // The shelf calls back when its choice changes, so stepping through the looks redraws the
    // panel.
    this._shelf = new SkinShelf(this._ui, () => this.renderPanel());
  }

  override afterOpen(): void {
    // The screen may have been closed while only the hero was to be seen, so the other parts are
    // brought back first.
    this.observe(false);
    this.showLooks(true);
  }

  override afterClose(): void {
    this._figure?.dispose();
    this._figure = undefined;
    // The list of heroes may show a look or a power that has changed meanwhile.
    found("CardPanel")?.getMe().refresh();
  }

  /**
   * Redraws for the same hero, so the shelf is told that he isn't new.
   */
  override renderInfo(): void {
    this.showLooks(false);
  }

  private showLooks(isNew: boolean): void {
    const { labName, labTitle, imgJob, imgBg } = this._ui;
    const { card } = this._info;
    labName.text = card.Name;
    // An empty title stays empty and gets no brackets.
    labTitle.text = card.Tpl.title && `【${card.Tpl.title}】`;
    imgJob.resID = CardJob.getIcon(card.job);
    imgBg.skin = getFullResUrl("uiACBase", CardCamp.getBgRes(card.Camp));
    this._shelf.fill(listLooks(card, this._skins), isNew);
    this.renderPanel();
  }

  /** Shows the chosen look on the hero, and what can be done with it. */
  private renderPanel(): void {
    const { boxModel, btnModel, boxModel2, labTime, labNil, labNameSkin, listAttr, btnUP, boxWear } = this._ui;
    const entry = this._shelf.chosen;
    if (!entry) return;
    const { Tpl } = this._info.card;
    // A countdown left from the look before would go on writing into the label.
    stopCountDown(labTime);
    boxModel.visible = btnModel.selected = false;
    this._figure?.dispose();
    this._figure = FeatureTool.getUIModel(isSkin(entry) ? entry.tpl.modelUI : Tpl.uiModel);
    if (this._figure) boxModel2.addChild(this._figure);
    this._ui.imgPortrait.resID = isSkin(entry) ? entry.tpl.icon : Tpl.pic;
    const attributes = isSkin(entry) ? attributesOf(entry) : [];
    labNil.visible = !isSkin(entry);
    labNameSkin.text = isSkin(entry) ? entry.tpl.name : "";
    // There is no gap after the last attribute: two of them take 272 and one gap.
    listAttr.width = attributes.length * (ATTRIBUTE + listAttr.spaceX) - listAttr.spaceX;
    listAttr.array = attributes;
    // Having no row for level 1 means that the skin has no levels at all, so the button stays away
    // even if it is owned.
    btnUP.visible = isSkin(entry) && isOwned(entry) && skinLevel(entry.tpl.id, 1) !== undefined;
    boxWear.x = btnUP.visible ? wearPlaces.beside : wearPlaces.alone;
    this.showState(entry);
    this.recount();
  }

  protected override recount(): void {
    const entry = this._shelf.chosen;
    this._ui.imgTip.visible = entry !== undefined && isSkin(entry) && canRaise(entry);
  }

  private showState(entry: LookEntry): void {
    const { labTime, btnDone, btnOff, btnGet, boxWear } = this._ui;
    // The hero's own look can always be worn. A skin has to be owned and still wearable, so one
    // whose time is over offers btnGet again.
    const canWear = !isSkin(entry) || (isOwned(entry) && isWearable(entry));
    btnGet.visible = !canWear;
    boxWear.visible = canWear;
    btnDone.visible = canWear && !entry.used;
    btnOff.visible = canWear && isSkin(entry) && entry.used;
    // A skin never owned shows no time at all, while one that was owned and can't be worn now
    // shows the text for locked in the colour for short.
    labTime.visible = !isSkin(entry) || isOwned(entry);
    labTime.color = canWear ? colors.good : colors.short;
    labTime.text = canWear ? "永久" : "未解锁";
    // A time of 0 means for good, and the text set above stays.
    if (canWear && isSkin(entry) && entry.time) this.countDown(entry);
  }

  private countDown(entry: SkinEntry): void {
    const { labTime } = this._ui;
    const show = (left: number): string => {
      // Exactly one day left already counts as short.
      labTime.color = left > inSeconds.day ? colors.good : colors.short;
      return left ? formatDuration(left) : "";
    };
    // At the end the state is judged anew, so the buttons for wearing give way to btnGet.
    countDown(labTime, entry.time, show, () => this.showState(entry));
  }

  // ---- presses

  override mouse_click({ target, stageX, stageY }: ClickEvent): void {
    // While only the hero is shown, any press just brings the rest back and does nothing else.
    if (this._isObserving) return this.observe(false);
    const { btnDone, btnOff, btnGet, btnUP, btnShop, btnModel, btnObs, btnPrev, btnNext } = this._ui;
    const entry = this._shelf.chosen!;
    // Hides the module's ways inside this method; get reads the outer one.
    const ways = new Map<Container, () => void>([
      [btnDone, () => (isSkin(entry) ? this.wear(entry) : this.takeOff())],
      [btnOff, () => this.takeOff()],
      [btnGet, () => isSkin(entry) && this.get(entry)],
      [btnUP, () => isSkin(entry) && FeatureUpTip.getMe().open(entry)],
      [btnShop, openShop],
      [btnModel, () => this.togglePortrait()],
      [btnObs, () => this.observe(true)],
      [btnPrev, () => this._shelf.step(-1)],
      [btnNext, () => this._shelf.step(1)],
    ]);
    // A press on none of these buttons may have been meant for the hero.
    const go = ways.get(target);
    if (go) go();
    else this.stir(stageX, stageY);
  }

  private wear({ tpl }: SkinEntry): void {
    this.sendRpcNotice("2.65", { fashionindex: tpl.id });
  }

  private takeOff(): void {
    const { Sign: heromark } = this._info.card;
    // Names the skin that is worn, not the chosen one: btnDone on the hero's own look also leads
    // here, and that look has no id.
    this.sendRpcNotice("2.67", { heromark, fashionid: this._skins.wornBy(heromark) });
  }

  private togglePortrait(): void {
    const { boxModel, boxModel2, btnModel } = this._ui;
    // The right side is worked out before either is set, so both get the opposite of what was
    // visible.
    boxModel.visible = btnModel.selected = !boxModel.visible;
    boxModel2.visible = !boxModel.visible;
  }

  /** Only the hero stays on the screen, until the next tap. */
  private observe(isObserving: boolean): void {
    const { btnClose, boxHead, boxOper } = this._ui;
    this._isObserving = isObserving;
    for (const part of [btnClose, boxHead, boxOper]) part.visible = !isObserving;
  }

  private stir(stageX: number, stageY: number): void {
    // The bounds are in the panel's own coordinates, so the touch on the stage is converted first;
    // the edges count as inside.
    const { x, y } = this._ui.globalToLocal({ x: stageX, y: stageY });
    const isAtHim = x >= ground.left && x <= ground.right && y >= ground.top && y <= ground.bottom;
    // A motion that is already playing isn't started over by more taps.
    if (isAtHim && this._figure && this._figure.doll.motion !== BORED) this._figure.gotoAndPlay(false, BORED);
  }

  // ---- getting skins

  private get({ tpl }: SkinEntry): void {
    // A key in the bag goes before the shops, and is used up only after a yes. Without one the
    // skin's type decides where to go, and other types get only a hint.
    const item = findKey(tpl);
    if (item) {
      const row = item.templateInfo!;
      const question = [
        RTTool.cStr("已拥有解锁道具，是否消耗", colors.text),
        RTTool.cStr(row.name, QualityType.getColor(row.quality)),
        RTTool.cStr("解锁该皮肤？", colors.text),
      ];
      MessageBox.showMsg(question.join(""), () => this.sendRpcNotice(CardCmd.REQ_ACT_FASHION, { itemid: item.i64Id }));
    } else if (tpl.type === ways.skinShop) MessageBox.showMsg("即将前往皮肤商店，是否确认前往", openShop);
    else if (tpl.type === ways.costumeShop) SysRef.fashionShopManager.openMe();
    else SendMsgTools.message("请前往对应活动或玩法获取");
  }
}

/** What the bag has to unlock a skin: for good, if it can be, or else for some days. */
function findKey({ featureSign }: SkinRow): Item | undefined {
  // The filter makes a new array, so sorting it leaves the table's own order alone.
  const versions = (QueryTools.getTplList("mydb_fashion_tbl") ?? []).filter(row => row.featureSign === featureSign);
  // A time of 0 sorts before 7, so a key for good is used before one for a week. The result is
  // undefined if the bag has none.
  return versions.sort((a, b) => a.time - b.time).flatMap(row => world.data.bag.getItemsByBaseId(row.itemID) ?? [])[0];
}

const openShop = (): void => enter(SysRef.shopManager, shop => shop.openByType(SKIN_SHOP));

// Makes the class known as SysRef.cardFeatureTip, so this module has to be loaded even where
// nothing is imported from it.
provideManager("cardFeatureTip", CardFeatureTip);
