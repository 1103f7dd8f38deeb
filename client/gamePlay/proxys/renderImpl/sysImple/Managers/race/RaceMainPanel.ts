/*
 * Shows the hall that leads to the trial tower and the six faction towers, and keeps the tips on
 * them up to date. Opening draws what is already known and then asks the server for the rest; the
 * trial tower's answer redraws its floor. The tips are checked by a loop that starts with
 * SERVER_READY and doesn't depend on the panel being open. Boxes, races and tip types all go by
 * the same index, 0 to 5.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { isTowerOpen } from "#client/gamePlay/rules/towers";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shilianzhita5UI } from "#ui/shilianzhita5UI";
import { CardCamp } from "../card/type/CardCamp";
import { followFunctions } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { PracticeTowerCmd } from "../practice/PracticeTowerCmd";

const LOCKED = "#c5c5c5";
/** The effect before the tower. */
const AIR = "1070";
const PERIOD = 5000;
/** The factions in the order of their boxes; chaos has none. */
const races = CardCamp.campArr.slice(0, 6);

/** The way into the trial tower and the six faction towers. */
export class RaceMainPanel extends ManagerBase<shilianzhita5UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(RaceMainPanel, shilianzhita5UI, "shilianzhita5", "shilianzhita.json"));

  protected override readonly hears = hearing({
    [DAY_CHANGED]: () => this.closeMe(),
    // An answer that comes while the panel is closed needs no drawing here, since afterOpen calls
    // showFloor anyway.
    [PracticeTowerCmd.RET_INFO_UI]: () => this.isOpen && this.showFloor(),
    [SERVER_READY]: () => timer.loop(PERIOD, this, this.checkTip),
  });

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.PRACTICE_TOWER);
  }

  private get boxes(): Container[] {
    // The order must match races: box0 stands for races[0], and a click on box3 opens the tower of
    // races[3].
    const { box0, box1, box2, box3, box4, box5 } = this._ui;
    return [box0, box1, box2, box3, box4, box5];
  }

  override initPanel(): void {
    ResGetTools.playSkEffect(this._ui.boxEff, AIR, "texiao", true);
    RDBinder.bindRD(this._ui.imgTipPrac, RDType.RACETOWER_PRAC);
    // Relies on the six tip types being consecutive numbers from RACETOWER_WATER; checkTip sends
    // its tips by the same sum.
    for (const [index, box] of this.boxes.entries())
      RDBinder.bindRD(box.getChildByName("tip")!, RDType.RACETOWER_WATER + index);
  }

  private findDays(race: number) {
    return QueryTools.findTpl(race, "mydb_zhongzutakaiqi_tbl");
  }

  override afterOpen(): void {
    followFunctions(this._ui.box0, () => this.showTowers());
    this.showFloor();
    // Asked after drawing, so the floor shown until the answer comes is the last one known.
    SysRef.practiceTower.askState();
    SysRef.raceTower.learn();
  }

  private showFloor(): void {
    this._ui.boxPractice.getChildByName<Label>("floor")!.text = `${SysRef.practiceTower.myInfo.topfloor}层`;
  }

  private showTowers(): void {
    const { funcopenManager } = SysRef;
    const locked = !funcopenManager.sysAvailable(FunID.RACETOWER);
    // Left empty when the function is available, which lets the text below fall through to the
    // reason of the single tower.
    const reason = locked ? funcopenManager.panelOpenDesc(FunID.RACETOWER) : "";
    for (const [index, box] of this.boxes.entries()) {
      const row = this.findDays(races[index]);
      // A faction without a row in the opening table counts as closed.
      const closed = locked || !row || !isTowerOpen(row.time, world.data.srvSysSec);
      box.getChildByName("imgMask")!.visible = closed;
      box.gray = closed;
      // The lock of the whole function goes before the single tower's hint: locked shows the
      // reason in grey, closed for now shows the row's desc, and open shows nothing.
      const text = reason ? RTTool.cStr(reason, LOCKED) : closed ? row?.desc : "";
      box.getChildByName<HtmlText>("desc")!.html = text ?? "";
    }
  }

  private checkTip(): void {
    // Without a challenge left, no faction tower gets a tip, even if it is open.
    const isOn = SysRef.funcopenManager.sysAvailable(FunID.RACETOWER) && SysRef.raceTower.canCha;
    const open = races.map(race => isOn && isTowerOpen(this.findDays(race)?.time ?? "", world.data.srvSysSec));
    for (const [index, on] of open.entries()) RDBinder.sendTip(this, RDType.RACETOWER_WATER + index, on);
    // One open tower among the six is enough to light this tip.
    RDBinder.sendTip(this, RDType.PRACTICE_TOWER, open.includes(true));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { boxPractice } = this._ui;
    if (boxPractice.contains(target)) return void SysRef.practiceTower.openMe();
    const index = this.boxes.findIndex(box => box.contains(target));
    // The index is -1 when the click hit none of the boxes; that is tested first, so such a click
    // doesn't reach panelCanOpen.
    if (index < 0 || !SysRef.funcopenManager.panelCanOpen(FunID.RACETOWER)) return;
    // The grey set by showTowers doubles as the closed flag, so a click follows what the player
    // sees.
    if (!this.boxes[index].gray) SysRef.raceTower.showMe(races[index]);
  }
}
