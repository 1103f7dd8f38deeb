/*
 * Shows what has gathered in the player's own territory and sends the request to collect it.
 * Opening draws from the data at hand and then asks the domain manager for fresh data, while
 * refresh stores the info and either opens the popup or redraws it. The stored info only decides
 * whether there is something to draw: level, rewards and earnings are read from the manager each
 * time.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { OWN } from "#client/gamePlay/rules/territories";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { xunbao1UI } from "#ui/xunbao1UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { PlayerInfo } from "./DomainManager";
import { DomainOperType } from "./DomainOperType";

const REWARD = 106;
const [COLUMNS, ROWS] = [4, 2];
/** What stands below the rewards. */
const FOOT = 168;

/**
 * Four rewards with a space of 10 give 106 * 4 + 3 * 10 + 1 = 455. Math.max keeps an empty list
 * from counting -1 gaps, so its length is 1.
 */
const lengthOf = (count: number, space: number): number => REWARD * count + Math.max(0, count - 1) * space + 1;

/** What lies in the player's own territory. The popup is as high as that needs. */
export class DomainTreasure extends ManagerBase<xunbao1UI> {
  protected override readonly keepsOthers = true;

  private _myInfo?: PlayerInfo;

  static readonly getMe = single(() => create(DomainTreasure, xunbao1UI, "xunbao1"));

  get ui(): xunbao1UI {
    return this._ui;
  }

  refresh(info: PlayerInfo | undefined, opens = true): void {
    this._myInfo = info;
    if (opens) this.openMe();
    else this.renderTreasure();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.imgTip);
  }

  override preOpen(): void {
    this.renderTreasure();
  }

  override afterOpen(): void {
    SysRef.domainManager.askMine();
  }

  private renderTreasure(): void {
    const { level, maxTime } = SysRef.domainManager;
    if (!level || !this._myInfo) return;
    const { _ui: ui } = this;
    const { listRwd, listItem } = ui;
    const rewards = SysRef.domainManager.getMyRwd();
    listRwd.width = lengthOf(Math.min(COLUMNS, rewards.length), listRwd.spaceX);
    listRwd.height = lengthOf(Math.min(ROWS, Math.ceil(rewards.length / COLUMNS)), listRwd.spaceY);
    listRwd.array = rewards;
    listItem.array = SysRef.domainManager.getEarn(level);
    // Needs the list height set above: five rewards make ceil(5 / 4) = 2 rows, and more than eight
    // still count as two.
    ui.height = ui.imgBg.height = listRwd.y + listRwd.height + FOOT;
    if (maxTime) ui.labTime.text = maxTime;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGetRwd) SysRef.domainManager.ask(DomainOperType.REQ_RWD, { areatype: OWN });
  }
}
