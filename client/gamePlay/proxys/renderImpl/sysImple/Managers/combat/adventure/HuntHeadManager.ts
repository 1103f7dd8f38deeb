/*
 * Shows the player's stage, the next newcomer gift, the next chest, the online rewards and the
 * energy, and leads from there to other features. The server's progress arrives as a combat
 * command, while other managers push their part through setters and setState4Rwd. Such state is
 * stored first and drawn only if the screen exists; initPanel draws what came earlier. Clicks are
 * sorted by the box they fall in, then by the button's name.
 */
import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Drawing } from "#engine/Drawing";
import { stage } from "#engine/Stage";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhandou5UI } from "#ui/zhandou5UI";
import { followFunctions } from "../../funcOpen/locks";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { FunID } from "../../Others/FunID";
import { MapActType } from "../../Others/MapActType";
import { MapSwitchTool } from "../../Others/MapSwitchTool";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CombatCmd } from "../CombatCmd";
import { CombatType } from "../CombatType";
import { askAdventure } from "./askAdventure";
import type { StageReward } from "./StageRwdCell";

/** What is known of the rewards for being online. */
interface OnlineState {
  text: string;
  /** The next reward, "id_count". */
  row?: { rwd: string };
  tip: boolean;
  over: boolean;
}

const NEWCOMER_TABLE = "mydb_maoxianxinshoujiangli_tbl";
const EFFECT = "1135";
const STAGE_RANKING = 6;
/** Where the row of buttons stands, with the farm's button beside it and without. */
const rowX = { withFarm: 132, alone: 208 };
const ICON = 80;
const GREEN = "#15d334";
const COUNT = 28;
const dial = { color: "#5b3518", x: 48, y: 48, radius: 48, top: -90 };

/** The header over the hunt and over the battles for stages; it is open while anybody wants it. */
export class HuntHeadManager extends ManagerBase<zhandou5UI> {
  /**
   * Unknown until the first UPDATE_HUNT_INFO; stage, gift and chest can't be filled in before
   * that.
   */
  private _info?: netData.pbAdventureInfo;
  private _online?: OnlineState;
  private _energy = 0;
  private _chest?: StageReward;

  constructor() {
    super(zhandou5UI);
  }

  protected override readonly hears = hearing({
    [CombatCmd.UPDATE_HUNT_INFO]: info => {
      // The info is stored first, because canGetGift reads it for the red dot. The dot is told
      // even when the screen hasn't been built, as render then returns at once.
      this._info = info;
      RDBinder.sendTip(NEWCOMER_TABLE, RDType.STAGE, this.canGetGift);
      this.render();
    },
  });

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true });
    ResGetTools.playSkEffect(ui.btnGetNoobRwd, EFFECT, "texiao", true);
    // The mask is a drawing inside the picture that it cuts; showEnergy redraws it, so it has to
    // be there before the first call below.
    ui.imgOrderTime.mask = ui.imgOrderTime.addChild(new Drawing());
    for (const part of [ui.btnOrder, ui.imgOrderTime]) RDBinder.bindRD(part, RDType.ORDER);
    RDBinder.bindRD(ui.btnStageRwd, RDType.STAGE_RWD_SHOW);
    RDBinder.bindRD(ui.imgTipStageRwd, RDType.STAGE_RWD);
    RDBinder.bindRD(ui.imgTipOrder, RDType.ORDER_TIP, ui.labEnergy);
    RDBinder.bindRD(ui.imgTipDailyTask, RDType.DAILY_TASK);
    RDBinder.bindRD(ui.imgTipFarm, RDType.FARM);
    followFunctions(ui.btnFarm, () => this.checkFarm());
    // Catches up with whatever was told before the screen existed: progress, online rewards and
    // energy each have their own store.
    this.render();
    this.showOnline();
    this.showEnergy();
  }

  override afterOpen(): void {
    this._ui.boxStageNoob.visible = MapSwitchTool.isInAct(MapActType.AUTO_HUNT);
    // Listens on the whole stage, so that a click anywhere can hide the world's level. The same
    // method and owner are given in afterClose to take the listener off again.
    stage.on("click", this, this.toggleWorldLevel);
  }

  override afterClose(): void {
    stage.off("click", this, this.toggleWorldLevel);
  }

  private checkFarm(): void {
    const { btnFarm, boxBtn } = this._ui;
    btnFarm.visible = SysRef.funcopenManager.sysAvailable(FunID.FARM);
    // The row of buttons moves to 132 when the farm's button shows and to 208 when it doesn't, so
    // this runs after the visibility is set.
    boxBtn.x = btnFarm.visible ? rowX.withFarm : rowX.alone;
  }

  private render(): void {
    if (!this._ui || !this._info) return;
    const { curroundindex } = this._info;
    this._ui.labStageName.text = QueryTools.findTpl(curroundindex, "mydb_maoxianfuben_tbl")?.insName;
    this._ui.labStageIndex.text = `第${curroundindex}关`;
    this.showGift();
    this.showChest();
  }

  /** The world's level shows until the next click. */
  private toggleWorldLevel({ target }: ClickEvent): void {
    const { btnLevWorld, imgWorldLev, labWorldLev } = this._ui;
    // A click on the button turns the display over; a click on anything else hides it, whether it
    // was open or not.
    imgWorldLev.visible = target === btnLevWorld && !imgWorldLev.visible;
    labWorldLev.text = `世界等级：${world.data.worldLev}级`;
  }

  // ---- gifts for newcomers

  /** Gifts come one after the other. */
  private get gift(): RowIn<typeof NEWCOMER_TABLE> | undefined {
    // The number of gifts taken is the index of the next one: with two taken, the third row comes
    // up. After the last row the index finds nothing, and that hides the gift's box.
    return QueryTools.getTplList(NEWCOMER_TABLE)?.[this._info?.newplayerprize.length ?? 0];
  }

  /**
   * Needs the progress to be known whenever there is a gift, since before that the first row is
   * found and the info would be read from nothing. Both callers store or check the info first.
   */
  private get canGetGift(): boolean {
    const { gift } = this;
    return gift !== undefined && this._info!.finishedroundindex >= gift.reqStage;
  }

  private showGift(): void {
    const { gift, canGetGift, _ui: ui } = this;
    ui.boxStageNoobRwd.visible = gift !== undefined;
    if (!gift) return;
    const { finishedroundindex: cleared } = this._info!;
    ui.imgNoobRwdTitle.resID = `${gift.rwdTitlePic}.png`;
    ui.boxNoobItem.dataSource = ItemTool.splitAsItems(gift.rwd)[0];
    ui.labNoobRwdReq.text = `${cleared}/${gift.reqStage}`;
    // With 3 of 5 stages cleared the bar stands at 0.6. Once the gift can be had it is set to 1,
    // so more stages than needed don't push it beyond the end.
    ui.prgNoobRwd.value = canGetGift ? 1 : cleared / gift.reqStage;
    ui.btnGetNoobRwd.visible = canGetGift;
    ui.labNoobRwdDesc.visible = !canGetGift;
    ui.labNoobRwdDesc.html = StrTools.formatHTML(gift.rwdDesc, "#fff5c2", 20);
  }

  // ---- the next chest

  /** The first chest that the player hasn't taken; nothing after the last one. */
  set spStageRwd(chest: StageReward | undefined) {
    // Kept even without a screen; the chest may be told before or after the progress, and
    // whichever comes second fills in the box.
    this._chest = chest;
    if (this._ui) this.showChest();
  }

  private showChest(): void {
    const { _chest: chest, _info: info, _ui: ui } = this;
    ui.boxStageRwd.visible = chest !== undefined;
    // Without progress the box is already visible but its contents wait for render.
    if (!chest || !info) return;
    showThing(ui.imgStageRwdBg, chest.tpl.rwdInfo);
    // A chest for stage 10 with 7 cleared leaves 3 to go; at 0 or below the text says that it can
    // be taken.
    const left = chest.tpl.reqStage - info.finishedroundindex;
    ui.labStageRwdReq.html = left > 0 ? `${RTTool.cStr(left, GREEN, COUNT)}关后领取` : "有奖励可领取";
  }

  // ---- what other features show here

  /** The rewards for being online tell how far the player is. */
  setState4Rwd(text: string, row?: OnlineState["row"], tip = false, over = false): void {
    this._online = { text, row, tip, over };
    if (this._ui) this.showOnline();
  }

  private showOnline(): void {
    const { boxOnline, imgIcon, labState, imgTipRwd } = this._ui;
    const { _online: online } = this;
    boxOnline.visible = online !== undefined && !online.over;
    if (!online) return;
    // Without a row the icon drawn before stays, while text and red dot still change.
    if (online.row) showThing(imgIcon, online.row.rwd);
    labState.text = online.text;
    imgTipRwd.visible = online.tip;
  }

  /** How much of his energy the player has, from 0 to 1. */
  set OrderEnergy(part: number) {
    this._energy = part;
    if (this._ui) this.showEnergy();
  }

  private showEnergy(): void {
    const { top, ...circle } = dial;
    const isFull = this._energy >= 1;
    // Angles start at the top, at -90: a quarter of the energy ends at 0, half of it at 90. For
    // full energy a circle is drawn, because a pie from -90 to 270 would end where it starts.
    const end = top + 360 * this._energy;
    (this._ui.imgOrderTime.mask as Drawing).draw([
      isFull ? { kind: "circle", ...circle } : { kind: "pie", ...circle, from: top, to: end },
    ]);
  }

  /** Raises a red dot for another feature, or takes that back. */
  funcVis(id: number, on: boolean): void {
    RDBinder.sendTip(this, id, on);
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { boxStageRwd, boxOnline } = this._ui;
    // The two boxes are tested first, so a press on any part within them opens their feature.
    // Elsewhere the name decides, and a name without an entry does nothing.
    if (boxStageRwd.contains(target)) SysRef.stageRwdManager.openMe();
    else if (boxOnline.contains(target)) enter(SysRef.onlineManager, feature => feature.openMe());
    else this._ways[target.name]?.();
  }

  /**
   * Each entry looks its manager up at the click, not when this header is created.
   */
  private readonly _ways: { readonly [button: string]: (() => void) | undefined } = {
    btnStageRwd: () => SysRef.stageRwdManager.openMe(),
    btnGetNoobRwd: () => this.takeGift(),
    btnOrder: () => enter(SysRef.orderManager, feature => feature.openMe()),
    btnFarm: () => enter(SysRef.farmManager, feature => feature.openMe()),
    btnStageRank: () => enter(SysRef.rankManager, ranks => ranks.openWithIndex(STAGE_RANKING)),
    btnDailyTask: () => SysRef.dailyTaskManager.openMe(),
  };

  /**
   * Which gift comes next changes only with the server's next progress, when its list of taken
   * gifts has grown; nothing is counted up here.
   */
  private takeGift(): void {
    const { gift } = this;
    if (gift) askAdventure({ opttype: CombatType.NOOB, param: gift.id });
  }
}

/** Shows the first of these things; a press reaches what it stands on. */
function showThing(place: Container, things: string): void {
  // Of several things only the first gets a cell.
  const [item] = ItemTool.splitAsItems(things);
  const cell = UITools.showItem(place, item);
  // The cell doesn't take the press itself, so the click's target is the place below it, which the
  // boxes and names are tested against.
  cell.mouseEnabled = false;
  // Brings cells of any width to 80: one that is 100 wide is scaled by 0.8.
  cell.scale(ICON / cell.width);
}

provideManager("huntHeadManager", HuntHeadManager);
