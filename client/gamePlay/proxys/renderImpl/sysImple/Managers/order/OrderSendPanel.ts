/*
 * Lets the player put together a team for one order and sends it. Opening starts with an empty
 * team; each change to the team goes through renderTeam, which redraws the places, the conditions
 * still unmet and the heroes to choose from. Automatic choice fills the gaps with the weakest
 * heroes who will do. Sending doesn't close the panel: the order manager calls goOn when a request
 * succeeds, and the panel closes if that settles its own order.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { Takeawayfood1UI } from "#ui/Takeawayfood1UI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCamp } from "../card/type/CardCamp";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { OrderCmd } from "./OrderCmd";
import { energyOf, type OrderRow } from "./orderRows";

/** Something that an order asks of the heroes; grey while nobody brings it. */
interface Condition {
  icon: string;
  /**
   * A number for the condition on stars, an empty text for one on a camp.
   */
  star: number | string;
  gray: boolean;
}

/**
 * The width of one place in the team. Three places with a gap of 10 make 127 * 3 + 10 * 2 = 401.
 */
const SLOT = 127;

/** Chooses the heroes who go on an order. */
export class OrderSendPanel extends TipsBase<Takeawayfood1UI, OrderRow> {
  private _teams: Card[] = [];
  /** The order on which heroes were sent last. */
  private _sent?: number;

  static readonly getMe = single(() => create(OrderSendPanel, Takeawayfood1UI, undefined, "Takeawayfood.json"));

  /** Something about orders went well. Only who has sent heroes on this one, or has lost it, has nothing to choose any more. */
  goOn(orders: readonly netData.stTakeawayOrder[]): void {
    // If order 1 was sent and the panel has since been opened for order 2, the answer for 1 finds
    // 2 neither sent nor gone, and the choice goes on.
    if (!this.isOpen) return;
    const { nIndex } = this._info.data;
    if (nIndex === this._sent || !orders.some(order => order.nIndex === nIndex)) this.closeMe();
  }

  // ---- who goes

  has(hero: Card): boolean {
    return this._teams.includes(hero);
  }

  /** False when nobody else can go. */
  addMember(hero: Card): boolean {
    // Taken before the push, so it tells whether this hero got in, not whether another still
    // could.
    const hasRoom = this._teams.length < this._info.tpl.maxNum;
    if (hasRoom) this._teams.push(hero);
    else SendMsgTools.message("已达伙伴数量上限！");
    this.renderTeam();
    return hasRoom;
  }

  delMember(hero: Card): boolean {
    const wasThere = this.has(hero);
    this._teams = this._teams.filter(member => member !== hero);
    this.renderTeam();
    return wasThere;
  }

  /** What nobody brings yet: camps, and a star or 0. */
  private get _condi(): { camps: readonly number[]; star: number } {
    // A single hero can meet both kinds. For camps 1 and 3 and a star of 4, a team of one hero
    // from camp 1 with 5 stars leaves camp 3 and star 0.
    const { reqType, reqQua } = this._info.tpl;
    return {
      camps: reqType.filter(camp => !this._teams.some(({ Camp }) => Camp === camp)),
      star: this._teams.some(({ Star }) => Star >= reqQua) ? 0 : reqQua,
    };
  }

  // ---- the screen

  override initPanel(): void {
    const { tabType, listCondi } = this._ui;
    tabType.selectHandler = () => this.renderFellow();
    listCondi.renderHandler = (cell: Box<Condition>) => {
      cell.gray = cell.dataSource!.gray;
    };
  }

  override renderInfo(): void {
    const { tabType, labTime, listTeam, imgIcon } = this._ui;
    const { tpl } = this._info;
    // The panel is shared by all orders, so the team of the last one has to go before anything is
    // drawn from it.
    this._teams = [];
    tabType.selectedIndex = 0;
    this.recount();
    labTime.text = formatDuration(tpl.time, "[hh]:[mm]:[ss]");
    imgIcon.skin = getFullResUrl("uiAtlasClip", "Takeawayfood", `tx_baozang${tpl.quality}.png`);
    listTeam.width = SLOT * tpl.maxNum + listTeam.spaceX * (tpl.maxNum - 1);
    this.renderTeam();
  }

  protected override recount(): void {
    this._ui.labEnergy.text = `${SysRef.orderManager.energy}/${energyOf(this._info.tpl)}`;
  }

  private renderTeam(): void {
    const { tpl } = this._info;
    const { listTeam, btnSendAuto } = this._ui;
    // Free places are listed too, without a hero: one member where three may go gives one filled
    // entry and two empty ones.
    listTeam.array = Array.from({ length: tpl.maxNum }, (_, place) => ({ hero: this._teams[place] }));
    // whoever taps twice in haste has chosen once
    btnSendAuto.meaning = this._teams;
    this.refreshCondi();
    this.renderFellow();
  }

  private refreshCondi(): void {
    const { reqType, reqQua } = this._info.tpl;
    const { camps, star } = this._condi;
    const base = (file: string): string => getFullResUrl("uiACBase", file);
    const conditions: Condition[] = [
      { icon: getFullResUrl("uiACBase", "img_jobxing.png"), star: reqQua, gray: star > 0 },
      ...reqType.map(camp => ({ icon: base(CardCamp.getFlagRes(camp)), star: "", gray: camps.includes(camp) })),
    ];
    this._ui.listCondi.array = conditions;
  }

  /** The heroes of the camp on the tab: first those at home, the best before the others. */
  private renderFellow(): void {
    const camp = CardCamp.allCampArr[this._ui.tabType.selectedIndex];
    // A negative entry stands for all camps. The cards are copied because sort works in place and
    // would reorder the bag's own list.
    const heroes = camp < 0 ? [...SysRef.cardBagManager.Cards] : CardTool.getCardsByCamp2(camp);
    this._ui.listPals.array = heroes.sort(
      (one, other) =>
        Number(isAway(one)) - Number(isAway(other)) || other.Quality - one.Quality || other.Star - one.Star,
    );
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { btnSend, btnSendAuto } = this._ui;
    if (target === btnSendAuto) this.selectAuto();
    if (target !== btnSend) return;
    const { nIndex: nID } = this._info.data;
    // Noted before the request goes out, as goOn compares it when the answer comes. After a
    // refusal the panel stays open with its team.
    this._sent = nID;
    this.sendRpcNotice(OrderCmd.REQ_SEND, { nID, cardOnlyId: this._teams.map(({ OnlyID }) => OnlyID) });
  }

  /** Adds the weakest heroes who bring what is missing. */
  private selectAuto(): void {
    const { camps, star } = this._condi;
    if (!camps.length && !star) return SendMsgTools.message("已满足任务条件");
    const free = SysRef.cardBagManager.Cards.filter(hero => !isAway(hero) && !this.has(hero));
    // With the fewest stars in front, the first match found below is also the weakest that will
    // do.
    free.sort((one, other) => one.Star - other.Star);
    let missing = star;
    const picked: Card[] = [];
    for (const camp of camps) {
      const fitting = free.filter(({ Camp }) => Camp === camp);
      // While the star is missing, a hero who brings both it and the camp is preferred, which
      // saves a place. Say camps 1 and 2 and a star of 4 are missing: if camp 1 has 2 and 3 stars,
      // the one with 2 goes; if camp 2 has 3 and 5, the one with 5 goes and settles both.
      const strong = missing ? fitting.find(({ Star }) => Star >= missing) : undefined;
      if (strong) missing = 0;
      picked.push(...(strong ? [strong] : fitting.slice(0, 1)));
    }
    // If the star is still missing, everybody picked so far has too few, so this can't find one of
    // them again.
    const strong = missing ? free.find(({ Star }) => Star >= missing) : undefined;
    if (strong) picked.push(strong);
    if (!picked.length) return SendMsgTools.message("没有符合条件的英雄");
    // Heroes chosen by hand come first and stay; picks for whom there is no room are dropped from
    // the end.
    this._teams = [...this._teams, ...picked].slice(0, this._info.tpl.maxNum);
    this.renderTeam();
  }
}

const isAway = ({ OnlyID }: Card): boolean => SysRef.orderManager.OnWayFellow.includes(OnlyID);
