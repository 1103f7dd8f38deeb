/*
 * Lets the player light a lamp and wish for heroes of its element, once or ten times. The chosen
 * tab decides the kind of draw; a request goes out, and the answer comes back through a handler
 * registered when the manager starts. A first wish plays a light over the whole screen before the
 * results, while one repeated from the results skips it. Closing the screen finishes a light still
 * burning, and closing the altar puts out the lamp.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { SoundChannel } from "#engine/host/sound";
import { stage } from "#engine/Stage";
import { Tween } from "#engine/Tween";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { longshenjitan1UI } from "#ui/longshenjitan1UI";
import { followFunctions } from "../funcOpen/locks";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { PrizeEffect } from "../Others/PrizeEffect";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { EventSoundRes } from "../sound/EventSoundRes";
import { SummonCmd } from "../summon/SummonCmd";
import { SummonType } from "../summon/SummonType";
import { GetWayTip } from "../tips/GetWayTip";
import { ItemTips } from "../tips/ItemTips";
import { RwdPreviewPanel } from "./RwdPreviewPanel";
import { showAltarThings, WishMainManager } from "./WishMainManager";

const RULES = 29;
const [WISH] = WishMainManager.ITEM_COST;
const effects = { idle: "50027", ring: "50030", draw: "50031" } as const;
/** Where the ring lies on a lamp. */
const RING = { x: 50, y: 94 } as const;
const FADE = 1000;
/**
 * Besides the size of a big wish, this is the spare height of the mask.
 */
const TEN = 10;
/** The single wish stands in the middle as long as it is alone. */
const places = { beside: 67, alone: 224 } as const;

/** Wishes for heroes of an element: one, or ten at once. */
export class WishSummonManager extends ManagerBase<longshenjitan1UI> {
  protected override readonly rules = RULES;
  /** The kinds of draws by the lamps: water, fire, wind, thunder, yin and yang. */
  static readonly SUMMON_INDEX = [
    SummonType.WISH_WATER,
    SummonType.WISH_FIRE,
    SummonType.WISH_WIND,
    SummonType.WISH_THUNDER,
    SummonType.WISH_YINYANG,
  ] as const;

  /** The wish was made from the results of the last one. */
  private _again = false;
  private _sound?: SoundChannel;
  private _light?: PrizeEffect;

  constructor() {
    super(longshenjitan1UI, "longshenjitan1", "longshenjitan.json");
  }

  override initManager(): void {
    // Ties this screen to the first tab of the altar.
    this.standOnTab(SysRef.wishMan, "tabDragon", 0);
    SendMsgTools.addOperMsgHandler(SummonCmd.RET_SUM, (command, code, result) =>
      this.handleSummon(command, code, result),
    );
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.WISHING);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    RDBinder.bindRD(ui.imgTip, RDType.WISHING);
    RDBinder.bindRD(ui.imgTipStar, RDType.WISHING_STAR);
    ResGetTools.playSkEffect(ui.boxEff2, effects.idle, "texiao", true);
    ResGetTools.playSkEffect(ui.boxEff3, effects.ring, "texiao", true);
    // Has to exist before an answer arrives, since the light is opened from there.
    this._light = new PrizeEffect(ui.boxEff, effects.draw);
    showAltarThings([ui.boxCost0, ui.boxCost1, ui.boxCost2]);
    // The price cells borrow the source of the first altar cell, which the line above has just
    // filled.
    for (const cell of [ui.boxCost, ui.boxCostTen]) cell.dataSource = ui.boxCost0.dataSource;
    ui.tabType.selectHandler = index => this.onTabSelected(index);
    followFunctions(ui.box10, () => this.renderBtn());
    this.showOwned(" ");
    // No lamp is lit yet, and the handler has not run, so the dark state is set by hand.
    this.onTabSelected(-1);
  }

  override afterOpen(): void {
    this._sound = SysRef.soundCtrl.playEffectSound(EventSoundRes.WISH_OPEN, true);
  }

  override afterClose(): void {
    this._sound?.stop();
    // Ending the light runs its callback, so the gains of an interrupted wish are still shown.
    this._light?.finish();
  }

  /** Who comes back has to light a lamp again. */
  onMasterClosed(): void {
    // The altar may close without this tab ever having been built.
    if (this._ui) this._ui.tabType.selectedIndex = -1;
  }

  protected override recount(): void {
    this.showOwned("");
  }

  /**
   * With 12 lamps and a blank of one space the labels read "12/ 1" and "12/ 10", after a recount
   * "12/1" and "12/10".
   */
  private showOwned(blank: string): void {
    const { labHave, labHave2 } = this._ui;
    const owned = world.data.bag.getItemCountByBaseId(WISH);
    labHave.text = `${owned}/${blank}1`;
    labHave2.text = `${owned}/${blank}${TEN}`;
  }

  private renderBtn(): void {
    const { box1, box10 } = this._ui;
    box10.visible = SysRef.funcopenManager.sysAvailable(FunID.WISH_TEN);
    box1.x = box10.visible ? places.beside : places.alone;
  }

  private onTabSelected(index: number): void {
    const { tabType, boxEff3, btnDone, btnTen, boxTip, boxHint, boxCost, boxCostTen, labHave, labHave2 } = this._ui;
    const isLit = index >= 0;
    boxEff3.visible = isLit;
    if (isLit) {
      const { x, y } = tabType.items[index];
      // The item's place is relative to the tab, so both are added: a tab at 20, 300 with an item
      // at 100, 0 puts the ring at 170, 394.
      boxEff3.pos(tabType.x + x + RING.x, tabType.y + y + RING.y);
    }
    // This also guards the lookup of the draw kind, which has no entry for -1.
    btnDone.disabled = btnTen.disabled = !isLit;
    boxHint.visible = !isLit;
    for (const part of [boxTip, boxCost, boxCostTen, labHave, labHave2]) part.visible = isLit;
  }

  // ---- a wish

  reqSummon(again = false): void {
    this.wish(0, again);
  }

  reqSummonTen(again = false): void {
    this.wish(1, again);
  }

  private wish(counttype: number, again: boolean): void {
    // Kept until the answer, which does not tell whether the wish was a repeat.
    this._again = again;
    // The order of SUMMON_INDEX must match the order of the tabs.
    const choukatype = WishSummonManager.SUMMON_INDEX[this._ui.tabType.selectedIndex];
    this.sendRpcNotice(SummonCmd.REQ_SUM, { choukatype, counttype });
  }

  private handleSummon(_command: string, code: number, result?: OperResult): void {
    // The command is shared with other draws, such as the stars', and an answer that finds this
    // screen closed is dropped.
    if (!this.isOpen) return;
    const { nParam1: type = 0, nParam2: count } = result ?? {};
    // The lamps' kinds must all be numbered between these two bounds; one outside would have its
    // results ignored.
    const isWish = type >= SummonType.WISH_FIRE && type <= SummonType.WISH_YINYANG;
    // Checked before the kind, because a lack of wish points concerns the stars' draw and would
    // otherwise be filtered out as no wish.
    if (code === codes.EC_JIFEN) GetWayTip.getMe().openID(CoinType.getCoinItem(CoinType.WISH_POINT));
    else if (!isWish) return;
    else if (code === codes.EC_ITEM) GetWayTip.getMe().openID(WISH);
    else if (!code && result) this.grant(result, count === TEN);
  }

  private grant({ errItems = [], operItems = [] }: OperResult, isTen: boolean): void {
    // Two lists run side by side, ids in errItems and amounts in operItems: [10405] with [1] gives
    // one of item 10405. A missing amount counts as 0.
    const gains = errItems.map((dwBaseId, index) => ({ dwBaseId, dwCount: operItems[index] ?? 0 }));
    const again = {
      again: () => (isTen ? this.reqSummonTen(true) : this.reqSummon(true)),
      againLabel: isTen ? "再抽十次" : "再抽一次",
    };
    // Runs at once for a repeated wish, otherwise when the light ends, whether by itself, by a tap
    // or by closing. Being open is therefore asked at that moment, not when the answer came.
    const show = (): void => {
      this.hideMask();
      // whoever has left has no lamp any more
      ItemGetPanel.getMe().showPanel(gains, this.isOpen ? again : {});
    };
    if (this._again) return show();
    this.showMask();
    this._light?.open("texiao", show);
  }

  // ---- the light that fills the screen meanwhile

  private showMask(): void {
    const { imgMask } = this._ui;
    imgMask.height = stage.height + TEN;
    imgMask.mouseEnabled = true;
    // Moved out of the panel into the tips layer, to lie above the other screens; hideMask brings
    // it back.
    ACGRender.myTips.addChild(imgMask).pos(0, 0);
    imgMask.once("click", this, () => this._light?.finish());
    Tween.to(imgMask, { alpha: 1 }, FADE);
  }

  private hideMask(): void {
    const { imgMask } = this._ui;
    // The fade must stop first, or a light ended early would go on raising the alpha after it was
    // set to 0.
    Tween.clearAll(imgMask);
    // A light that ended by itself leaves the click listener unused, and it would pile up with the
    // next wish.
    imgMask.offAll("click");
    imgMask.alpha = 0;
    imgMask.mouseEnabled = false;
    this._ui.addChild(imgMask);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnDone) this.reqSummon();
    if (target === ui.btnTen) this.reqSummonTen();
    if (target === ui.btnStar) SysRef.starSummonMan.openMe();
    if (target === ui.btnRwd || target === ui.btnChance) RwdPreviewPanel.getMe().openMe();
    if (target === ui.btnShop) enter(SysRef.shopManager, shop => shop.openPanel());
    // The target has to be the cell itself; a press on one opens the tip of the item it shows.
    const thing = [ui.boxCost0, ui.boxCost1, ui.boxCost2, ui.boxCost, ui.boxCostTen].find(cell => cell === target);
    if (thing?.dataSource) ItemTips.getIns().openId(thing.dataSource.dwBaseId);
  }
}

provideManager("wishSummonMan", WishSummonManager);
