import { formatDate } from "#client/game/resource/format/times";
import { create } from "#engine/create";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild121UI } from "#ui/guild121UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { centrePanel } from "../../tips/centrePanel";
import { ClanCmd } from "../ClanCmd";
import { ClanTreasuryLogBox } from "./ClanTreasuryLogBox";
import { newestFirst } from "./treasury";

/** How high the list of days is, and what stands around it; the arrow needs room when there is more. */
const HEIGHT = { least: 223, most: 669 };
const BELOW = 105;
const ARROW = 30;

/** All that came into the treasury and went out of it, by days. */
export class ClanTreasuryLogManager extends ManagerBase<guild121UI> {
  protected override readonly keepsOthers = true;

  private _logs: readonly netData.pbClanTreasuryLog[] = [];

  constructor() {
    super(guild121UI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  open(logs: readonly netData.pbClanTreasuryLog[]): void {
    this._logs = [...logs];
    this.openMe();
  }

  override initPanel(): void {
    this._ui.panelLogs.scrollBar.on("change", this, this.showArrow);
  }

  override preOpen(): void {
    this.fit(this.showDays());
  }

  override afterOpen(): void {
    SysRef.funEntranceManager?.keepChatFrom(this._ui);
  }

  /** The newest day first; gives how high they are together. */
  private showDays(): number {
    const { vBox } = this._ui;
    for (const old of [...vBox.children]) old.destroy();
    const days = new Map<string, netData.pbClanTreasuryLog[]>();
    for (const log of this._logs.toSorted(newestFirst)) {
      const day = formatDate(log.logtime, "[yy]/[momo]/[dd]");
      days.set(day, [...(days.get(day) ?? []), log]);
    }
    let height = 0;
    for (const [day, logs] of days) {
      const box = vBox.addChild(create(ClanTreasuryLogBox));
      box.show(day, logs);
      height += box.height + vBox.space;
    }
    return height;
  }

  /** Makes the window as high as its content needs. */
  private fit(content: number): void {
    const { panelLogs, backGround, imgArrow } = this._ui;
    panelLogs.height = Math.min(HEIGHT.most, Math.max(HEIGHT.least, content));
    imgArrow.visible = content >= HEIGHT.most;
    backGround.height = this._ui.height = panelLogs.y + panelLogs.height + BELOW + (imgArrow.visible ? ARROW : 0);
    centrePanel(this._ui);
  }

  private showArrow(): void {
    const { scrollBar, height } = this._ui.panelLogs;
    this._ui.imgArrow.visible = height >= HEIGHT.most && scrollBar.max > 0 && scrollBar.value < scrollBar.max;
  }
}

provideManager("clanTreasuryLog", ClanTreasuryLogManager);
