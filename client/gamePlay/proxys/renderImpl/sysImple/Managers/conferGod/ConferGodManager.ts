import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { emFengshentaiModifyQueryRet, pbFengshentaiModifyQuery } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { fengshenUI } from "#ui/fengshenUI";
import { AttrType } from "../attr/AttrType";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { AttrPanel } from "../Others/AttrPanel";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ConferGodCmd } from "./ConferGodCmd";
import { ConferGodTpl } from "./ConferGodTpl";
import { ConferPage } from "./ConferPage";

const RULES = 1166;
/** Whoever is of chaos has no platform, but a place on any other. */
const campsWithPlatform = [camps.FIRE, camps.WATER, camps.WIND, camps.RAIDEN, camps.MOON, camps.SUN] as const;

type Place = netData.stFstInfo;

/** The platform of the deified: great heroes stand there and bless those who fight. */
export class ConferGodManager extends ManagerBase<fengshenUI> {
  protected override readonly rules = RULES;
  /** Who stands there, by camp and place. */
  private _places: readonly Place[] = [];
  private _index = 0;
  private _page?: ConferPage;

  constructor() {
    super(fengshenUI, "fengshen", "shengshou.json");
  }

  protected override readonly hears = hearing({
    [ConferGodCmd.MSG_INFO]: ({ datas }) => {
      this._places = datas.toSorted((a, b) => a.camp - b.camp || a.index - b.index);
      // cells all over the game mark who stands here
      for (const call of [CardCmd.CARD_REFRESH, CardCmd.BAG_REFRESH]) ACGRender.proxy?.commandHandler(call, {});
    },
    [CardCmd.BAG_REFRESH]: () => this.lookAgain(),
    [CardCmd.CARD_REFRESH]: () => this.lookAgain(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.lookAgain(),
  });

  /** Somebody may be able to stand there now. */
  private lookAgain(): void {
    timer.callLater(this, this.checkTip);
  }

  override initManager(): void {
    this.registerTplParser("mydb_fengshentai_tbl", ConferGodTpl);
    SendMsgTools.addOperMsgHandler(ConferGodCmd.RET_OPER, (_id, code) => {
      if (code === emFengshentaiModifyQueryRet.EC_SET_SUCC && this.isOpen) this._page?.celebrate();
    });
    this.standOnTab(SysRef.cardFrame, "tabCardFunc", 4);
  }

  // ---- for others

  /** Opens the platform of a camp, by its tab. */
  openIndex(index: number): void {
    this._index = Math.max(0, index);
    this.openMe();
  }

  /** Whether a hero doesn't stand there; with `ask` the player may call him down. */
  isUnSet(card: Card, ask = false): boolean {
    const place = card && this.placeOf(card.OnlyID);
    if (!place) return card !== undefined;
    const { index, camp, onlyid } = place;
    if (ask) MessageBox.showMsg("该英雄在封神台中，是否卸下该英雄？", () => this.reqOff(index, camp, onlyid));
    return false;
  }

  private placeOf(heroId: number): Place | undefined {
    return heroId ? this._places.find(({ onlyid }) => onlyid === heroId) : undefined;
  }

  /** The camp on whose platform a hero stands, -1 for none. */
  getCampInConfer(heroId: number): number {
    return this.placeOf(heroId)?.camp ?? -1;
  }

  /** Who of a family counts, as the greatest of them; 0 when none stands there. */
  getSameSign(sign: number): number {
    const family = this._places
      .flatMap(({ onlyid }) => CardTool.getCard(onlyid) ?? [])
      .filter(one => one.Sign === sign);
    const [first] = family.toSorted((a, b) => b.Star - a.Star);
    return first?.OnlyID ?? 0;
  }

  heroAt(camp: number, index: number): Card | undefined {
    const place = this._places.find(one => one.camp === camp && one.index === index);
    return place && CardTool.getCard(place.onlyid);
  }

  /** What the heroes on the platform of a camp give. */
  getAttrByCamp(camp: number): Pair[] {
    const heroes = this._places
      .filter(place => place.camp === camp)
      .flatMap(({ onlyid }) => CardTool.getCard(onlyid) ?? []);
    const counted = heroes.filter(({ OnlyID, Sign }) => this.getSameSign(Sign) === OnlyID);
    return sumAttributes(...counted.map(({ Tpl }) => AttrType.splitAsPair(Tpl.conferAttr)));
  }

  get total(): Pair[] {
    return sumAttributes(...campsWithPlatform.map(camp => this.getAttrByCamp(camp)));
  }

  reqOn(index: number, camp: number, onlyid: number): void {
    this.sendRpcNotice(ConferGodCmd.REQ_OPER, { mType: pbFengshentaiModifyQuery.ET_SET, index, camp, onlyid });
  }
  reqOff(index: number, camp: number, onlyid: number): void {
    this.sendRpcNotice(ConferGodCmd.REQ_OPER, { mType: pbFengshentaiModifyQuery.ET_REMOVE, index, camp, onlyid });
  }

  // ---- red dots

  /** Whether a place on the platform of a camp waits for somebody who could stand there. */
  checkTipCamp(camp: number): boolean {
    const crystal = SysRef.levCrystalManager.crystalLev;
    const isFree = ({ id, crysLev, locked }: { id: number; crysLev: number; locked: number }): boolean =>
      !locked && crysLev <= crystal && !this.heroAt(camp, id);
    if (!QueryTools.getTplList("mydb_fengshentai_tbl")?.some(isFree)) return false;
    const least = QueryTools.getConstant(constants.DEIFICATION_STAR);
    return CardTool.getCardsByCamp2(camp).some(hero => hero.Star >= least && hero.disOper() === 0);
  }

  checkTip(): void {
    const isOpen = SysRef.funcopenManager?.sysAvailable(FunID.CONFER_GOD) === true;
    const tips = new Set(isOpen ? campsWithPlatform.filter(camp => this.checkTipCamp(camp)) : []);
    for (const dot of [RDType.CONFER, RDType.CARD]) RDBinder.sendTip(this, dot, tips.size > 0);
    if (this.isOpen) this._page?.render(tips);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.CONFER_GOD);
  }

  override initPanel(): void {
    this._page = new ConferPage(this._ui, this);
  }

  override afterOpen(): void {
    this._ui.height = SysRef.cardFrame.View.height;
    SysRef.cardFrame.adaptCampTab(this._ui.tabBelong);
    this._page!.open(this._index);
    this._index = 0;
    this.checkTip();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnAttr) AttrPanel.getMe().open({ attr: this.total });
  }
}

provideManager("conferGodManager", ConferGodManager);
