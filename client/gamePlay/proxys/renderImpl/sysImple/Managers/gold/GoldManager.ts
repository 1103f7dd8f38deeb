/*
 * Lets the player turn ingots into gold a few times between resets, with a free option and adverts
 * beside it. The server tells how often each option and the adverts were used; options are derived
 * from that, the table and the current gold per minute whenever they are needed. refresh() carries
 * them to the red dot and, if the screen is open, to the three boxes. awaitReset() keeps a
 * countdown to the next reset going, which clears the counted uses and starts itself again.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { RESETS, resetsOf, touchedGold } from "#client/gamePlay/rules/goldenTouch";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { fulidianshichengjinUI } from "#ui/fulidianshichengjinUI";
import type { ActFrameManager } from "../activity/ActFrameManager";
import { ActivityType } from "../activity/ActivityType";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { NewSerType } from "../activity/newSer/NewSerType";
import { BtnID } from "../funEntrance/BtnID";
import { entranceLevel } from "../funEntrance/entranceLevel";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "../Others/countDown";
import { nameAdvert } from "../Others/nameAdvert";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type GoldOption, pricesOf } from "./GoldBox";
import { GoldCmd } from "./GoldCmd";
import { GoldTpl } from "./GoldTpl";

const RULES = 14;
const ADVERT = 3;
/** In its first days a server has its event in the hub for new servers. */
const NEW_DAYS = 7;

/** Turns ingots into the gold of some hours of the hunt. Uses begin anew three times a day. */
export class GoldManager extends ManagerBase<fulidianshichengjinUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;
  private _rows: readonly GoldOption["tpl"][] = [];
  /** How often each option was used since the last reset. */
  private _uses = new Map<number, number>();
  /**
   * Adverts watched, as the server last told; nothing here raises the number by itself.
   */
  private _adverts = 0;

  constructor() {
    super(fulidianshichengjinUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_dianjin_tbl").getTplUnits();
    },
    [SERVER_READY]: () => timer.once(1000, this, this.awaitReset),
    [GoldCmd.MSG_GOLD_INFO]: ({ data }) => {
      // The message replaces the whole count, so an option that it doesn't name stands as unused.
      this._uses = new Map(data.map(({ type, times }) => [type, times]));
      this.refresh();
    },
    [GoldCmd.MSG_AD_CNT]: ({ nVal }) => {
      this._adverts = nVal;
      this.refresh();
    },
    // The uses are dropped at once, while the new countdown and the redraw follow ten frames later
    // through awaitReset().
    [DAY_CHANGED]: () => {
      this.closeMe();
      this._uses.clear();
      timer.frameOnce(10, this, this.awaitReset);
    },
    [UINotice.VIP_LEV_CHANGE]: () => this.refresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_dianjin_tbl", GoldTpl);
  }

  // ---- the options

  /** An advert can be watched for gold. */
  get canPlay(): boolean {
    return PfApi.getMe().supportAd && this.advertsLeft > 0;
  }

  private get advertsLeft(): number {
    return QueryTools.getConstant(constants.GOLD_ADVERTS) - this._adverts;
  }

  private get options(): GoldOption[] {
    // Without a combat manager, or before it has a number, the rate counts as 0.
    const { GOLDNUM: goldPerMinute = 0 } = SysRef.combatInfoManager ?? {};
    return this._rows.map(tpl => {
      // The event adds to the plain number: 3 and 2 extra give 5 uses.
      const uses = tpl.buy + (world.data.IsPointGold ? tpl.extraCount : 0);
      // Never below 0. If the event ends after 5 uses, only 3 are allowed and the difference would
      // be -2.
      const left = Math.max(0, uses - (this._uses.get(tpl.type) ?? 0));
      return { tpl, left, gold: touchedGold(goldPerMinute, tpl.times) };
    });
  }

  /** The second at which uses begin anew. */
  private get nextReset(): number {
    // on the clock by which countdowns end, so that the one that has just ended isn't found again
    const now = Math.ceil(fromNow(0));
    // Constants hold the times of the resets; resetsOf() turns them into seconds around now.
    const resets = resetsOf(
      now,
      RESETS.map(id => QueryTools.getConstant(id)),
    );
    // Takes the first time strictly after now, so the list must be in rising order and reach
    // beyond the present moment.
    return resets.find(time => time > now)!;
  }

  private awaitReset(): void {
    const { nextReset } = this;
    // Clearing comes first, because awaitReset() ends in refresh(), which must already see the new
    // uses.
    const begin = (): void => {
      this._uses.clear();
      this.awaitReset();
    };
    // This countdown does the work and runs with the screen closed. The one on the label below
    // only shows the time and needs a screen that has been built.
    countDown(this, nextReset, () => undefined, begin);
    if (this._ui) countDown(this._ui.labTime, nextReset, "[hh]:[mm]:[ss]");
    this.refresh();
  }

  // ---- the screen

  override afterOpen(): void {
    this._ui.btnGo.visible = world.data.IsPointGold;
    // Starts the label's countdown, which may not have existed when the last reset was awaited,
    // and draws the boxes through refresh().
    this.awaitReset();
  }

  private refresh(): void {
    const { options } = this;
    // Only a use that costs nothing calls the player; one that takes ingots sets no dot.
    const isFree = ({ tpl, left }: GoldOption): boolean => left > 0 && !pricesOf(tpl).length;
    // Must stand before the check for an open screen, as the dot is seen from outside.
    RDBinder.sendTip(this, RDType.GOLD, this.canPlay || options.some(isFree));
    if (!this.isOpen) return;
    const { box0, box1, box2, btnAD } = this._ui;
    // Rows go to the boxes by their order in the table.
    for (const [place, box] of [box0, box1, box2].entries()) box.dataSource = options[place];
    btnAD.visible = this.canPlay;
    nameAdvert(btnAD, `赠金×${this.advertsLeft}`);
  }

  /** The hubs with the event that counts uses, the newer server's first. */
  private get hubs(): readonly (readonly [family: number, hub: ActFrameManager | undefined])[] {
    return [
      [ActivityType.NEWSER, SysRef.newSerManager],
      [ActivityType.LIMIT, SysRef.limitManager],
    ];
  }

  /** An event that is open behind it shows the uses just made. */
  override afterClose(): void {
    for (const [mainid, hub] of this.hubs) {
      // A closed or absent hub gives -1 and is passed over. The first open hub with the event is
      // asked to update, and the search ends there.
      const subid = hub?.isOpen ? hub.getSubID(mainid, NewSerType.POINT_GOLD) : -1;
      if (subid > 0) return this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid, subid });
    }
  }

  private goToEvent(): void {
    if (MyLogicData.getLevel() < entranceLevel(BtnID.NEWSER)) return SendMsgTools.message("开启等级不足！");
    // Up to and including the seventh day of the server the event is sought in the first hub,
    // after that in the second.
    const [family, hub] = this.hubs[world.data.openSrvDay <= NEW_DAYS ? 0 : 1];
    hub?.openByType(family, NewSerType.POINT_GOLD);
  }

  private watch(): void {
    // The reward is asked for only in the callback of the advert. The count on the button changes
    // when the server answers with MSG_AD_CNT.
    if (this.canPlay) PfApi.getMe().showAd(ADVERT, "点金双倍", () => this.sendRpcNotice(GoldCmd.REQ_AD));
    else SendMsgTools.message("当天已达最大次数");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGo, btnAD } = this._ui;
    if (target === btnGo) this.goToEvent();
    if (target === btnAD) this.watch();
  }
}

provideManager("goldManager", GoldManager);
