import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { showBasePicture } from "../../grid/basePicture";
import { FIRST_REALM, getRealmRes } from "../../grid/starRules";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardFormatManager } from "../format/CardFormatManager";
import { CardRiseCmd } from "./CardRiseCmd";
import { RiseChlgPanel } from "./RiseChlgPanel";

/** The line-up for the trial of a realm: the hero who takes it has to stay, and one may stand by him. */
export class RiseFormatManager extends CardFormatManager {
  private _heroId = 0;

  /** Opens the line-up for a hero; whoever saves it goes into the trial. */
  openChlgID(type: number, heroId: number): void {
    this._heroId = heroId;
    const challenge = () => this.sendRpcNotice(CardRiseCmd.REQ_CHLG, { cardonlyid: heroId });
    this.openID(type, challenge, undefined, true);
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.imgRise.visible = true;
  }

  override afterOpen(): void {
    super.afterOpen();
    showBasePicture(this._ui.imgRise, getRealmRes(this.getCard(this._heroId)?.Star ?? FIRST_REALM));
  }

  override afterClose(): void {
    super.afterClose();
    RiseChlgPanel.getMe().refresh();
  }

  // ---- who stands there

  /** Whoever comes takes the place of the one who stood by. */
  override addCard(hero: Card): boolean {
    if (CardTool.checkCanFmt(hero, false)) this.dismiss();
    return super.addCard(hero);
  }

  private dismiss(): void {
    for (const { hero } of this.placed) if (hero.OnlyID !== this._heroId) super.delCard(hero);
  }

  override delCard(hero: Card): boolean {
    if (hero.OnlyID !== this._heroId) return super.delCard(hero);
    SendMsgTools.message("渡劫英雄必须上阵");
    return false;
  }

  protected override autoFormat(): void {
    this.dismiss();
    const helper = this.getCandiArr()[0];
    if (helper) this.addCard(helper);
  }

  /** The strongest first, whatever their jobs. */
  protected override getCandiArr(): Card[] {
    return this.findStrongest().filter(({ Sign }) => !this.SaveCard.includes(Sign));
  }

  protected override canAdd2Candi({ OnlyID, Data }: Card): boolean {
    return !Data.fighting && !SysRef.domainManager?.isFighting?.(OnlyID);
  }
}

provideManager("riseFormatMan", RiseFormatManager);
