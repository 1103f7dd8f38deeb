/*
 * Runs the garden's screen and its red dots from the one record that the server sends. Each new
 * record is stored first, then the open windows are redrawn and the dots decided again. A press
 * changes nothing here: it opens the challenge window, and progress shows when a later record
 * arrives. While the garden is open, a loop swings the next peach and the keeper talks; both are
 * stopped on closing. Once the day's peaches are won, isGrowing hides the fruits, blocks
 * challenges and shows the countdown to midnight.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { midnightAfter } from "#client/gamePlay/rules/sevenDays";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { pantaoUI } from "#ui/pantaoUI";
import { CardTool } from "../card/cardBase/CardTool";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { Keeper } from "./Keeper";
import { PeachChaPanel } from "./PeachChaPanel";
import { PeachCmd } from "./PeachCmd";
import { PeachRwdPanel } from "./PeachRwdPanel";
import { PeachRwdTpl } from "./PeachRwdTpl";
import { PeachTpl } from "./PeachTpl";
import { levelOf, peachesOf } from "./trees";

const RULES = 1081;
/** The reminder that a peach waits. */
const REMINDER = "peach";
/** Frames after which the dots follow a new day or level. */
const PATIENCE = 30;
const effects = { tree: "1085", fruits: "1086", mist: "1087", growth: "1088" } as const;
const FADE = 500;
/** How the next peach swings: degrees to each side, how much larger it is, and milliseconds for a radian. */
const swing = { angle: 14, size: 1.2, pace: 180 };

/** The peach garden: a tree for each day, whose peaches are won one after the other. */
export class PeachManager extends ManagerBase<pantaoUI> {
  protected override readonly rules = RULES;
  private _garden?: netData.pbPanTaoInfo;
  /** How many peaches of the tree the player has seen fall. */
  private _seen = 0;
  /**
   * A copy of the stored reminder setting, which readTip() refreshes.
   */
  private _needTip = true;
  private _tree?: SkeletonEffect;
  private _keeper!: Keeper;

  constructor() {
    super(pantaoUI, "pantao");
  }

  protected override readonly hears = hearing({
    [PeachCmd.MSG_PEACH]: garden => this.update(garden),
    [PeachCmd.RET_CHA]: ({ thecode }) => SendMsgTools.msgByOper(PeachCmd.RET_CHA, thecode),
    [PeachCmd.RET_RWD]: ({ thecode }) => SendMsgTools.msgByOper(PeachCmd.RET_RWD, thecode),
    [DAY_CHANGED]: () => {
      // The two windows are touched only while the garden is open, whereas the garden itself is
      // closed in either case.
      if (this.isOpen) for (const panel of [PeachChaPanel, PeachRwdPanel]) panel.getMe().closeMe();
      this.closeMe();
      // The setting is read again after the delay, not just the dot redrawn, because a reminder
      // silenced yesterday may count again today.
      timer.frameOnce(PATIENCE, this, this.readTip);
    },
    [SERVER_READY]: () => this.readTip(),
    [UINotice.PLAYER_LEVEL_CHANGE]: () => timer.frameOnce(PATIENCE, this, this.checkTip),
  });

  override initManager(): void {
    this.registerTplParser("mydb_pantaoyuan_tbl", PeachTpl);
    this.registerTplParser("mydb_pantaoyuanjieduan_tbl", PeachRwdTpl);
    SysRef.trainingManager.registerSysMan(FunID.PEACH, this, RDType.PEACH);
  }

  // ---- what the server tells

  private update(garden: netData.pbPanTaoInfo): void {
    // The first record sets the count without a fall, so that peaches won before this session
    // don't drop when the garden opens.
    if (!this._garden) this._seen = garden.peachindex;
    this._garden = garden;
    if (this.isOpen) this.renderPanel();
    // With true the window isn't opened: it takes the new record and redraws itself if it is
    // already there.
    PeachRwdPanel.getMe().showPanel(garden, true);
    this.checkTip();
  }

  /** All peaches of today are won: the tree grows until midnight. */
  private get isGrowing(): boolean {
    // Without a record this compares undefined with the constant, so the tree doesn't count as
    // growing.
    return this._garden?.daygotpeachcount === QueryTools.getConstant(constants.PEACHES);
  }

  // ---- red dots

  /** Whether the player wants to be reminded of peaches today. */
  set tip(value: boolean) {
    CardTool.saveLocalTip(REMINDER, value);
    // Reading the setting back also updates the dot, so whoever sets tip needs no further call.
    this.readTip();
  }

  private readTip(): void {
    this._needTip = CardTool.getLocalTip(REMINDER);
    this.checkTip();
  }

  private checkTip(): void {
    const isOpen = this._garden !== undefined && SysRef.funcopenManager.sysAvailable(FunID.PEACH);
    // The check of isOpen must come first, because the getter reads the record without testing
    // that there is one.
    const hasReward = isOpen && this.hasReward;
    // A reward lights the garden's dot even when the player has silenced the reminder; waiting
    // peaches light it only if the reminder is on and the tree isn't growing.
    RDBinder.sendTip(this, RDType.PEACH, hasReward || (isOpen && this._needTip && !this.isGrowing));
    RDBinder.sendTip(this, RDType.PEACH_RWD, hasReward);
  }

  private get hasReward(): boolean {
    const { stepprizeindex: claimed, hightreelev: cleared } = this._garden!;
    const rewards = QueryTools.getTplList("mydb_pantaoyuanjieduan_tbl") ?? [];
    // A reward is due if it comes after the last claimed one and its tree is cleared: with 1
    // claimed and 4 trees cleared, reward 2 for tree 4 counts, but reward 3 for tree 6 doesn't.
    return rewards.some(({ index, treeIndex }) => index > claimed && treeIndex <= cleared);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // If the battle field answers that it opens something itself, the garden stays shut and the
    // function's own conditions aren't asked.
    return !SysRef.peachField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.PEACH);
  }

  override initPanel(): void {
    const { boxEffSmog, boxEffTree, boxEffLevup, boxEffModel, boxBubble, btnSupport, imgTipRwd } = this._ui;
    btnSupport.visible = false;
    UIStage.getInstance().setFriend(this, SysRef.trainingManager);
    RDBinder.bindRD(imgTipRwd, RDType.PEACH_RWD);
    ResGetTools.playSkEffect(boxEffSmog, effects.mist, "texiao", true);
    ResGetTools.playSkEffect(boxEffLevup, effects.growth, "texiao", true);
    this._tree = ResGetTools.playSkEffect(boxEffTree, effects.tree, "idle", true);
    for (const [slot, room] of this.slots.entries())
      ResGetTools.playSkEffect(room, effects.fruits, `taozi${slot + 1}_idle`, true);
    this._keeper = new Keeper(boxEffModel, boxBubble);
    this.countDown();
  }

  private get slots(): readonly Container[] {
    const { box0, box1, box2, box3, box4 } = this._ui;
    return [box0, box1, box2, box3, box4];
  }

  /** Where each peach is pressed. */
  private get places(): readonly Container[] {
    const { box10, box11, box12, box13, box14 } = this._ui;
    return [box10, box11, box12, box13, box14];
  }

  private countDown(): void {
    const midnight = midnightAfter(world.data.srvSysSec);
    // When midnight is reached the countdown starts over, and the next midnight is worked out from
    // the server's time.
    countDown(this._ui.labTime, midnight, "[hourhour]:[mm]:[ss]", () => this.countDown());
  }

  override afterOpen(): void {
    this.renderPanel();
    this.playUpEff();
    this.dropPeach();
    this._keeper.begin();
    // Runs on every frame until afterClose clears it, so the pair has to stay together.
    timer.frameLoop(1, this, this.swingNext);
  }

  override afterClose(): void {
    timer.clear(this, this.swingNext);
    this._keeper.end();
  }

  private renderPanel(): void {
    const { treeindex = 1, peachindex = 0 } = this._garden ?? {};
    for (const [slot, room] of this.slots.entries()) {
      // peachindex counts the peaches already won: with 2, slots 0 and 1 are hidden and 2 to 4
      // hang. A growing tree hides them all, even where the count is back at 0.
      room.visible = !this.isGrowing && slot >= peachindex;
      // Puts a slot at rest that was swinging before; swingNext() enlarges the right one again on
      // the next frame.
      room.scale(1).rotation = 0;
    }
    this._ui.labLev.text = levelOf(treeindex);
    this._ui.boxTime.visible = this.isGrowing;
  }

  private swingNext(): void {
    // Relies on renderPanel() having hidden the won peaches, so the first visible slot is the next
    // one. While the tree grows there is none.
    const next = this.slots.find(({ visible }) => visible);
    // The sine takes the peach from -14 to 14 degrees and back in 2π × 180, about 1131
    // milliseconds.
    if (next) next.scale(swing.size).rotation = swing.angle * Math.sin(timer.now / swing.pace);
  }

  private playUpEff(): void {
    const { isGrowing } = this;
    const { boxEffLevup, imgLevUp } = this._ui;
    boxEffLevup.visible = isGrowing;
    this._tree?.changeMotion(isGrowing ? "levelup" : "idle", true);
    Tween.to<Container>(imgLevUp, { alpha: Number(isGrowing) }, FADE);
  }

  /** The peach that was won falls into the basket. */
  private dropPeach(): void {
    const { peachindex = 0 } = this._garden ?? {};
    // An unchanged count means that nothing was won since the last look, so reopening the garden
    // doesn't repeat the fall.
    if (peachindex === this._seen) return;
    this._seen = peachindex;
    // the last one has already made room for the next tree
    const fallen = peachindex || this.slots.length;
    // Peaches count from 1 and slots from 0: a count of 2 drops the peach of slot 1, and a count
    // of 0 stands for the fifth, in slot 4.
    const { x, y } = this.slots[fallen - 1];
    ResGetTools.playSkEffect(this._ui.box5.pos(x, y), effects.fruits, `taozi${fallen}_die`);
  }

  // ---- presses

  /** Whichever peach is pressed, they are won one after the other. */
  private challengeNext(): void {
    const { treeindex: treeIndex = 1, peachindex = 0 } = this._garden ?? {};
    // The number of peaches won is also the index of the next one: after 2 wins, entry 2 is the
    // third peach. Past the end there is no entry, and the press does nothing.
    const next = peachesOf(treeIndex)[peachindex];
    if (this.isGrowing || !next) return;
    const { insId: insID, order, rwd } = next;
    PeachChaPanel.getMe().showPanel({ insID, order, treeIndex, rwd: ItemTool.splitAsItems(rwd) });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRwd } = this._ui;
    if (this.places.some(place => place.contains(target))) this.challengeNext();
    // Rewards can't be shown without a record, whereas a challenge falls back to the first peach
    // of the first tree.
    if (target === btnRwd && this._garden) PeachRwdPanel.getMe().showPanel(this._garden);
  }
}

provideManager("peach", PeachManager);
