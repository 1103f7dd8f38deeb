import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container, Point } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { kuafuzhucheng0UI } from "#ui/kuafuzhucheng0UI";
import { CornerFold } from "../funEntrance/CornerFold";
import { ways } from "../funEntrance/ways";
import { ManagerBase } from "../ManagerBase";
import { tellToCome } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AltarMap } from "./AltarMap";

/** The periods in which the season is announced, and in which it is fought. */
const BATTLE = 3;
const OVER = 12;

const MUSIC = "BG_wushentan.mp3";
const COMING = { scale: 0.92, ms: 600 };
/** How long the figures walk from the altar, and how they grow on their way. */
const WALK_TIME = 28_000;
const WALK = { from: 0.9, to: 1.2 };

/** The city of the war gods, from which one comes to all that belongs to their altar. */
export class WgEntranManager extends ManagerBase<kuafuzhucheng0UI> {
  private _corner!: CornerFold;
  private _walkStart: Point = { x: 0, y: 0 };

  constructor() {
    super(kuafuzhucheng0UI, "kuafuzhucheng0", "kuafuzhucheng.json");
  }

  get ui(): kuafuzhucheng0UI | undefined {
    return this._ui;
  }

  override beforeOpen(): boolean {
    if (GameArgs.args?.["hideWg"]) return tellToCome();
    return SysRef.funcopenManager.panelCanOpen(FunID.WARGOD);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, { fixUI: true });
    new AltarMap(ui);
    this._walkStart = { x: ui.boxWalk.x, y: ui.boxWalk.y };
    this.bindRedDots();
    this._corner = new CornerFold(ui, [
      ...[ui.imgTipMail, ui.imgTipFriend, ui.imgTipRank, ui.imgTipVideo, ui.imgTipDailyTask],
    ]);
    ui.imgTipExpend.visible = false;
  }

  private bindRedDots(): void {
    const { _ui: ui } = this;
    RDBinder.bindRD(ui.imgTipMail, RDType.MAIL, ui.labMail);
    RDBinder.bindRD(ui.imgTipFriend, RDType.FRIEND);
    RDBinder.bindRD(ui.imgTipRank, RDType.RANK_MAIN);
    RDBinder.bindRD(ui.imgTipVideo, RDType.VIDEO);
    RDBinder.bindRD(ui.imgTipDailyTask, RDType.DAILY_TASK);
    RDBinder.bindRD(ui.imgTipBoss, RDType.WAR_BOSS);
    RDBinder.bindRD(ui.imgTipWorship, RDType.WORSHIP);
    RDBinder.bindRD(ui.imgTipKing, RDType.KING_ROAD);
  }

  // ---- coming and going

  override afterOpen(): void {
    // whoever comes here leaves what he was in
    UIStage.getInstance().closeALLFloatUI();
    SysRef.funEntranceManager.changeUI2HomeMode();
    // nobody sees the town behind it
    SysRef.actEntranceManager.hideByCmder(this, true);
    const { boxTween } = this._ui;
    boxTween.scale(COMING.scale);
    Tween.to<Container>(boxTween, { scaleX: 1, scaleY: 1 }, COMING.ms, { ease: ease.strongOut });
    SysRef.soundCtrl.stopMusic();
    this.playMusic();
    this.walk();
    this.updateWgBattleEff();
  }

  override afterClose(): void {
    timer.clearAll(this);
    Tween.clearAll(this._ui.boxWalk);
    SysRef.actEntranceManager.hideByCmder(this, false);
  }

  private playMusic(): void {
    timer.once(COMING.ms, this, () => SysRef.soundCtrl.checkPlayBGM(undefined, MUSIC));
  }

  /** Makes room for a battle, which is seen behind it, and comes back afterwards. */
  stepAside(aside: boolean): void {
    if (!this.isOpen || this._ui.visible === !aside) return;
    this._ui.visible = !aside;
    if (!aside) this.playMusic();
  }

  /** Some have made their offerings and come down the street. */
  private walk(): void {
    const { boxWalk, boxEnd } = this._ui;
    boxWalk.pos(this._walkStart.x, this._walkStart.y).scale(WALK.from);
    boxWalk.visible = true;
    const end = { x: boxEnd.x, y: boxEnd.y, scaleX: WALK.to, scaleY: WALK.to };
    const done = (): void => {
      boxWalk.visible = false;
    };
    Tween.to<Container>(boxWalk, end, WALK_TIME, { done });
  }

  // ---- what it shows

  /** Marks the battlefield, while its season is announced and while it is fought. */
  updateWgBattleEff(): void {
    if (!this._ui) return;
    const period = SysRef.wbInfoManager?.period ?? 0;
    this._ui.boxDoing.visible = period >= BATTLE && period < OVER;
    this._ui.boxWill.visible = period > 0 && period < BATTLE;
  }

  set BoxLDVis(show: boolean) {
    this._corner.isOpen = show;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnMail, btnFriend, btnRank, btnDailyTask, btnVideo, btnExpend } = this._ui;
    const shortcuts: Container[] = [btnMail, btnFriend, btnRank, btnDailyTask, btnVideo];
    if (target === btnExpend) this.BoxLDVis = !this._corner.isOpen;
    else if (shortcuts.includes(target)) ways[target.name as keyof typeof ways]?.();
  }
}

provideManager("wgEntranMan", WgEntranManager);
