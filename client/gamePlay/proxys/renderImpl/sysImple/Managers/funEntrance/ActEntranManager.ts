import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { PfApi } from "#client/pf/PfApi";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { loader } from "#engine/load/Loader";
import type { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { StageRwdAdTpl } from "../combat/adventure/StageRwdTpl";
import { StrongerTpl } from "../combat/result/StrongerTpl";
import { showLock } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ActADTipPanel } from "./ActADTipPanel";
import { BtnPosTpl } from "./BtnPosTpl";
import { type Asker, EntranceButtons } from "./EntranceButtons";
import { EntranSpineTpl } from "./EntranSpineTpl";
import { floatButton } from "./floatButton";
import { HomeFolds } from "./HomeFolds";
import { LimitFunPanel } from "./LimitFunPanel";
import { openNow, openSoon } from "./opening";
import { RewardBubble } from "./RewardBubble";
import { RewardBubbleTpl } from "./RewardBubbleTpl";
import { bindRedDots } from "./redDots";
import { TownMap } from "./TownMap";
import { ways } from "./ways";

/** The next gift of those who log in every day. */
interface LoginGift {
  readonly index: number;
  /** A picture of the base atlas; "0" for none. */
  readonly icon: string;
}

const TOWN_ATLAS = "zhujieperson.json";
const ADVERTS_WATCHED = "28.115";
const ADVENTURE = "7.16";
const CHEST_LEVEL = 20;
const CHEST_DELAY = 30;
/** Behind all that opens on the main layer. */
const BEHIND = -1000;
/** Under the arrow that folds the rows, so that it covers no sign of the town. */
const LIMIT_GAP = -22;
/** Below a column that is longer than this hangs the chat; the entrance of limited plays then stands beside its last button. */
const LIMITED = { below: 650, beside: 558, longest: 450, height: 100 };
/** The painted land and what continues it overlap, so that no gap shows between them. */
const OVERLAP = 2;
/** The entrances that are always there, though what they lead to opens later. */
const doors = [
  ["btnDailyTask", FunID.DAILY_TASK],
  ["btnFriend", FunID.FRIEND],
  ["btnRank", FunID.RANK],
  ["btnVideo", FunID.VIDEO],
] as const;
/**
 * On short phones the land gives way to a third row of entrances, and further to a fourth and a fifth, which would hide the
 * signs of its towers: from so high rows on it stands there.
 */
const lowered = [
  { from: 470, y: 156 },
  { from: 320, y: 52 },
  { from: 210, y: -60 },
];

/**
 * The home screen: the town with its buildings, and the entrances of the features around it. Which entrance is seen is up
 * to the features, which ask for theirs with `setBtnState`.
 */
export class ActEntranManager extends ManagerBase<zhujiemian1UI> {
  private readonly _buttons = new EntranceButtons();
  private _folds?: HomeFolds;
  private _map?: TownMap;
  private _bubble?: RewardBubble;
  /** The labels of the activities that tell how long they run, in the order of their numbers. */
  private _endLabels: readonly Label[] = [];
  private _gameEntered = false;
  /** How far the rows of entrances reach down. */
  private _rowsHeight = 0;
  private _loginTpl?: LoginGift;
  /** Chests that the player had for adverts today, and may have. */
  private _treaAdCnt = 0;
  private _maxAdCnt = 0;

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.start(),
    [SERVER_READY]: () => this.enterGame(),
    [DAY_CHANGED]: () => {
      this.checkDoors();
      this._bubble?.checkReward();
    },
    [ADVERTS_WATCHED]: ({ nVal }) => this.countAdverts(nVal),
    [ADVENTURE]: () => timer.frameOnce(CHEST_DELAY, this, this.checkChest),
    [UINotice.MASTER_LEVEL_CHANGE]: () => {
      this.refreshButtons();
      this.checkDoors();
      this.checkChest();
    },
    [UINotice.FUNC_CONDITION_INITED]: () => {
      this.checkDoors();
      this.checkChest();
    },
    [UINotice.VIP_LEV_CHANGE]: () => this.refreshButtons(),
  });

  constructor() {
    super(zhujiemian1UI, "zhujiemian1", TOWN_ATLAS);
  }

  override initManager(): void {
    this.registerTplParser("mydb_zhujiemiantubiao_tbl", BtnPosTpl);
    this.registerTplParser("mydb_kaoshangqipao_tbl", RewardBubbleTpl);
    this.registerTplParser("mydb_zhujiemianspine_tbl", EntranSpineTpl);
    this.registerTplParser("mydb_shibaibianqiang_tbl", StrongerTpl);
    this.registerTplParser("mydb_maoxianguanggaojiangli_tbl", StageRwdAdTpl);
    this.takeAlong(true);
  }

  private start(): void {
    this._maxAdCnt = QueryTools.getConstant(constants.CHEST_ADVERTS);
    // the line is free while the player looks at the login
    loader.whenQuiet(() => loader.load(getFullResUrl("uiAtlas", TOWN_ATLAS), { kind: "atlas", priority: 4 }));
    openSoon(this);
  }

  private enterGame(): void {
    openNow(this);
    if (!this._gameEntered) SysRef.soundCtrl.checkPlayBGM();
    this._gameEntered = true;
    if (this._ui) this._ui.boxTask.visible = true;
    this._bubble?.checkReward();
  }

  // ---- the screen

  /** The screen, for those who place something on it; nothing before it is there. */
  get view(): zhujiemian1UI | undefined {
    return this._ui;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    ui.cacheImg = true;
    ui.zOrder = BEHIND;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true });
    ui.labTimeChlgBook.text = "";
    this.layOutBoxes();
    this._folds = new HomeFolds(ui);
    this._map = new TownMap(ui);
    this._bubble = new RewardBubble(ui.imgReward);
    this._buttons.bind(ui, () => this._folds?.checkActTip());
    this.showTasks();
    this.showLoginGift();
    this.fillLand();
    stage.on("resize", this, this.fillLand);
    bindRedDots(ui);
    this.floatRedPacket();
    this._endLabels = [
      ...[ui.labZhuwangTime, ui.labFateTime, ui.labGodStoneTime, ui.labWishTime, ui.labYBTime, ui.labMoJinTime],
      ...[ui.labQiankunTime, ui.labKOITime, ui.labHefuTime, ui.labTimeHitRwd],
    ];
    if (SysRef.funcopenManager.conditionInited) this.checkDoors();
    this._folds.boxRTVis = true;
    this.placeFold();
    LimitFunPanel.getMe().speOpen();
    EventBridge.getMe().on("canPayChange", this, this.checkPay);
    this.checkPay();
    this.checkChest();
    if (GameArgs.args?.["hideWg"]) ui.imgTipWg.skin = "";
  }

  private layOutBoxes(): void {
    const { boxLT1, boxRT1, boxLimit } = this._ui;
    boxLT1.Cols = Array(7).fill({ num: 6, dir: 1 });
    boxLT1.SpaceX = -8;
    boxLT1.mouseThrough = true;
    const heights = { rows: 0, column: 0 };
    const placeLimited = (): void => {
      const { rows, column } = heights;
      if (column > Math.max(rows, LIMITED.longest)) boxLimit.pos(LIMITED.beside, boxRT1.y + column - LIMITED.height);
      else boxLimit.pos(LIMITED.below, boxRT1.y + Math.max(rows, column) + LIMIT_GAP);
    };
    boxLT1.changeHandler = height => {
      this._rowsHeight = heights.rows = height;
      placeLimited();
      this.fillLand();
    };
    boxRT1.changeHandler = height => {
      heights.column = height;
      placeLimited();
    };
    boxRT1.Cols = Array(7).fill({ num: 1, dir: 1 });
    boxRT1.SpaceY = 10;
  }

  /** The red packets of one platform hang over all screens. */
  private floatRedPacket(): void {
    const { btnQQHongbao } = this._ui;
    RDBinder.bindRD(btnQQHongbao, RDType.QQ_HB_BTN);
    ACGRender.myTips.addChildAt(btnQQHongbao, 0);
    Object.assign(btnQQHongbao, { top: 500, right: 40 });
    floatButton(btnQQHongbao, { clicked: ways.btnQQHongbao! });
  }

  /** Shows which buildings and entrances are still closed. */
  private checkDoors(): void {
    this._map?.checkFuncVis();
    for (const [button, id] of doors) if (this._ui) showLock(this._ui[button], id);
  }

  private showTasks(): void {
    this._ui.boxTask.visible = this._gameEntered;
    if (!SysRef.mainTaskManager?.taskOver) SysRef.mainTaskManager?.openMe();
  }

  /** Puts the painted land into the middle, and continues sky and earth where the screen is taller. */
  private fillLand(): void {
    const { boxSysMap, imgTopBg, imgBottomBg } = this._ui;
    const middle = (stage.height - boxSysMap.height) / 2;
    const step = lowered.find(({ from }) => this._rowsHeight > from);
    boxSysMap.y = Math.max(middle, step?.y ?? middle);
    imgTopBg.size(stage.designWidth, Math.max(0, boxSysMap.y) + OVERLAP);
    imgBottomBg.size(stage.designWidth, Math.max(0, middle));
    imgBottomBg.y = imgTopBg.height + boxSysMap.height - OVERLAP;
  }

  /** Where nobody may pay, nothing is offered. */
  private checkPay(): void {
    this._ui.boxIcon.visible = PfApi.getMe().canPay();
  }

  override afterOpen(): void {
    this.takeAlong(false);
  }

  override afterClose(): void {
    this.takeAlong(true);
  }

  /** The plays of certain hours and invitations are seen with the home screen only. */
  private takeAlong(hide: boolean): void {
    LimitFunPanel.getMe().hideByCmder(this, hide);
    SysRef.funEntranceManager?.showInvitation();
  }

  // ---- for features

  /** Asks for an entrance, or needs it no more. It is seen while anybody asks for it. */
  setBtnState(id: number, show: unknown, sender: Asker): void {
    this._buttons.setBtnState(id, show, sender);
    this.placeFold();
  }

  private refreshButtons(): void {
    this._buttons.refresh();
    this.placeFold();
  }

  private placeFold(): void {
    this._folds?.placeFold(this._buttons.offers);
  }

  /** Whether an entrance is asked for and the player's level is high enough. */
  getBtnFuncVis(id: number): boolean {
    return this._buttons.getBtnFuncVis(id);
  }

  /** Writes below an entrance how long its activity runs. */
  setEndTime(index: number, text: string): void {
    const label = this._endLabels[index];
    if (label && text) label.text = text;
  }

  /** Shows the next gift for logging in on its entrance. */
  setLoginIcon(gift: LoginGift): void {
    if (gift.index === this._loginTpl?.index) return;
    this._loginTpl = gift;
    if (this._ui) this.showLoginGift();
  }

  private showLoginGift(): void {
    if (!this._loginTpl) return;
    const { icon } = this._loginTpl;
    this._ui.imgAddLogin.skin = icon === "0" ? "" : getFullResUrl("uiACBase", `${icon}.png`);
  }

  refreshMailTip(count: number, on = false): void {
    RDBinder.setTypeDesc(RDType.MAIL, String(count || " "));
    RDBinder.sendTip(this, RDType.MAIL, on);
  }

  /** The bar's mark of a stage battle isn't shown. */
  bindCombatImage(image: Picture): void {
    image.skin = "";
  }

  /** Brings a building of the town into sight. */
  checkTween2Sys(target: Container): void {
    this._map?.checkTween2Sys(target);
  }

  // ---- the chest for adverts

  get cntEnough(): boolean {
    return PfApi.getMe().supportAd && this._maxAdCnt > this._treaAdCnt;
  }

  get canPlay(): boolean {
    return this.cntEnough || (PfApi.getMe().supportAd && ActADTipPanel.getMe().open);
  }

  private countAdverts(count: number): void {
    this._treaAdCnt = count;
    this.checkChest();
    const panel = ActADTipPanel.getMe();
    if (panel.isOpen) panel.refreshPanel();
  }

  private checkChest(): void {
    if (!this._ui) return;
    const shown = MyLogicData.getLevel() >= CHEST_LEVEL && this.canPlay;
    this._ui.btnAD.visible = this._ui.boxAdEff.visible = shown;
    RDBinder.sendTip(this, RDType.ACT_AD, shown && this._maxAdCnt > this._treaAdCnt);
  }

  // ---- clicks

  override mouse_click(event: ClickEvent): void {
    const { target } = event;
    const { btnActPanel, btnExpend, btnFold2, boxAdEff } = this._ui;
    const limited = LimitFunPanel.getMe();
    // it answers its own clicks
    if (limited.uiLoader?.view?.contains(target)) return;
    limited.setListVis(false);
    const folds = this._folds!;
    if (target === btnActPanel) folds.ActVis = !folds.ActVis;
    else if (target === btnExpend) folds.BoxLDVis = !folds.BoxLDVis;
    else if (target === btnFold2) folds.turnRows();
    else if (target === boxAdEff) this.openChest(event);
    else this.lead(target);
  }

  /** Opens what an entrance leads to: mostly the feature that has asked for it. */
  private lead(target: Container): void {
    const way = ways[target.name as keyof typeof ways];
    if (way) way();
    else this._buttons.askerOf(target)?.openMe?.();
  }

  private openChest(event: ClickEvent): void {
    event.stopPropagation();
    if (this.canPlay) ActADTipPanel.getMe().showMe();
  }
}

provideManager("actEntranceManager", ActEntranManager);
