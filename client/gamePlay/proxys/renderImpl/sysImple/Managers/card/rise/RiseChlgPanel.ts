/*
 * Shows the player's line-up and the monsters of a trial side by side and sends the request to
 * begin it. Opening it for a hero who isn't in the RISE line-up also saves one with him alone; the
 * refresh that follows draws the panel again from the saved line-up. Free places and btnFormat
 * lead to the editor of the line-up, btnChlg to the challenge. Its answer is heard by
 * CardRiseManager, not here.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools, SILENT } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbSetFomationRet } from "#messages/codes";
import { hearing } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { feishengtiaozhanUI } from "#ui/feishengtiaozhanUI";
import { TipsBase } from "../../tips/TipsBase";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import { CardFormatCmd } from "../format/CardFormatCmd";
import { CardFormatType } from "../format/CardFormatType";
import { CardRiseCmd } from "./CardRiseCmd";
import { RiseFmtCell, type TrialPlace } from "./runtime/RiseFmtCell";

const { RISE, FMTS, FMTS2 } = CardFormatType;
/** The hero who takes the trial, and one who stands by him. */
const MOST_HEROES = 2;

/** Both sides of the trial at the end of a realm. */
export class RiseChlgPanel extends TipsBase<feishengtiaozhanUI, { card: Card }> {
  static readonly getMe = single(() => create(RiseChlgPanel, feishengtiaozhanUI));

  protected override readonly hears = hearing({
    [CardCmd.FORMAT_REFRESH]: () => this.refresh(),
  });

  override initManager(): void {
    // the player hasn't saved anything when the hero gets his place by himself, and a battle follows when he has
    const isPlaced = (code: number): boolean => this.isOpen && code === pbSetFomationRet.SF_SUCC;
    // Just a success while this panel is open is silenced; for other codes the handler returns
    // undefined and has no say.
    SendMsgTools.addOperMsgHandler(CardFormatCmd.RET_FORMAT, (_id, code) => (isPlaced(code) ? SILENT : undefined));
  }

  refresh(): void {
    if (this.isOpen) this.renderInfo();
  }

  override renderInfo(): void {
    this.showOwn(this._info.card);
    this.showFoe(this._info.card);
  }

  private showOwn(hero: Card): void {
    const { labName1, labCP1, listFmt1 } = this._ui;
    const lineUps = SysRef.cardFormatManager;
    const isPlaced = lineUps.getFmtsByID(hero.OnlyID).includes(RISE);
    // Until the line-up is saved the hero is shown at place 0, the same place that placeAlone asks
    // for.
    const heroes = isPlaced ? lineUps.getCardsDicOfType(RISE) : { 0: hero };
    // With one hero 1 < 2 holds and the empty places can be pressed; with two they are merely
    // empty.
    const add = Object.keys(heroes).length < MOST_HEROES;
    labName1.text = StrTools.cutSrvSuffix(LoginInfo.loginRole);
    labCP1.text = `战力：${lineUps.getCP(RISE)}`;
    listFmt1.array = FMTS.map(
      (place): TrialPlace => (heroes[place] ? { card: heroes[place] } : { card: undefined, add }),
    );
    // Once the hero is in the line-up this is skipped, so the redraw after saving doesn't send
    // another request.
    if (!isPlaced) this.placeAlone(hero);
  }

  /** A hero who isn't in the line-up for trials gets one of his own. */
  private placeAlone({ OnlyID: cardonlyid }: Card): void {
    const body = {
      ftype: RISE,
      cardids: [{ cardonlyid, belongtype: RISE, postype: 0 }],
      godweaponindex: SysRef.cardFormatManager.getRelic(RISE) ?? 0,
      selectedbeautys: [0, 0, 0],
    };
    this.sendRpcNotice(CardFormatCmd.REQ_FORMAT, body);
  }

  private showFoe({ Tpl: { riseIns } }: Card): void {
    const { labName2, labCP2, listFmt2 } = this._ui;
    // In each pair type is the monster's template and value the place where it stands.
    const places = readPairs(QueryTools.findTpl(riseIns, "mydb_insgenmon_tbl")?.monInfo);
    const monsters = new Map(places.map(({ type, value }) => [value, CardTool.getNewCard(type, true)]));
    // The power is the sum over all pairs; a monster without a row adds 0.
    const power = places.reduce((sum, { type }) => sum + (QueryTools.getTpl(type, "mydb_monster_tbl")?.cp ?? 0), 0);
    labName2.text = QueryTools.findTpl(riseIns, "mydb_fightins_tbl")?.name;
    labCP2.text = `战力：${power}`;
    // Empty places here have no add, so pressing them does nothing.
    listFmt2.array = FMTS2.map((place): TrialPlace => ({ card: monsters.get(place) }));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFormat, btnChlg } = this._ui;
    const { OnlyID } = this._info.card;
    // The click may hit any control, so the cell's class is checked before its place is read.
    const isFree = target instanceof RiseFmtCell && target.dataSource?.add;
    if (target === btnFormat || isFree) SysRef.riseFormatMan.openChlgID(RISE, OnlyID);
    if (target === btnChlg) this.challenge(OnlyID);
  }

  private challenge(cardonlyid: number): void {
    // Such heroes are refused here without asking the server; without cardFukushoGrid the request
    // goes out.
    if (SysRef.cardFukushoGrid?.isSISCard(cardonlyid)) SendMsgTools.message("羁绊英雄不能渡劫");
    else this.sendRpcNotice(CardRiseCmd.REQ_CHLG, { cardonlyid });
  }
}
