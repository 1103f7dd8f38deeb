/*
 * Shows the rewards for invited players and decides when their entrance and tip appear.
 * VIPServiceManager holds the counts and the claims: it stores what the server syncs and then
 * sends RWD_UPDATED, upon which the list, the entrance and the tip are worked out anew from its
 * getters. This manager keeps no counts of its own. Claims are sent by the cells of the list, not
 * from here.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { stWechatShare } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { wechat5UI } from "#ui/wechat5UI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { shareTitle } from "../WechatShare/shareTitle";
import { PFActCmd } from "./PFActCmd";

/** The kind of these perks. */
const SHARING = 4;
/** So many players should be invited in a day. */
const DAILY_GOAL = 3;
const RULES = 1125;

/** Rewards for the players who came by this one's invitations. */
export class ShareManager extends ManagerBase<wechat5UI> {
  protected override readonly rules = RULES;
  constructor() {
    super(wechat5UI);
  }

  protected override readonly hears = hearing({
    [SERVER_READY]: () => this.begin(),
    [PFActCmd.RWD_UPDATED]: () => this.update(),
  });

  /** Tells who has invited this player, and prepares what the host's own menu shares. */
  private begin(): void {
    this.sendRpcNotice(ActivityCmd.REQ_NOTICEINVITER, { masterid: PfApi._masterId, isnew: LoginInfo.newPlayer });
    // The manager is looked up when this is called, not when it is handed over, so one provided
    // later is still found; with none, nothing happens.
    const report = (): void => SysRef.wechatShareManager?.onChick(undefined, stWechatShare.OP_ADD);
    PfApi.getMe().initShareConfig(shareTitle(), "", report);
  }

  /** What can still be claimed. */
  private get rewards(): TplRows["mydb_wechat_tbl"][] {
    const rows = QueryTools.getTplList("mydb_wechat_tbl") ?? [];
    // The filter makes a new array, so sorting it leaves the table's own list as it was.
    return rows
      .filter(({ fun, id }) => fun === SHARING && !SysRef.vipServiceManager.rwdGot(id))
      .sort((one, other) => one.id - other.id);
  }

  private update(): void {
    const { rewards } = this;
    const { canShare } = PfApi.getMe();
    const ledger = SysRef.vipServiceManager;
    // An open daily goal is enough for the tip: with 0 of 3 invited today it shows though nothing
    // can be claimed. With 7 today it needs a row that is reached and unclaimed.
    const isWaiting = ledger.dailyShareNum < DAILY_GOAL || rewards.some(row => ledger.canGetShareRwd(row));
    SysRef.actEntranceManager.setBtnState(BtnID.SHARE, canShare && rewards.length, this);
    RDBinder.sendTip(this, RDType.SHARE, canShare && isWaiting);
    if (this._ui) this.render();
    // Claimed rows leave the list, so after the last claim its length of 0 has turned the entrance
    // off above, and the screen goes too.
    if (!rewards.length) this.closeMe();
  }

  private render(): void {
    const { labDaily, progDaily, listShareRwd } = this._ui;
    const { dailyShareNum } = SysRef.vipServiceManager;
    labDaily.text = `${dailyShareNum}/${DAILY_GOAL}`;
    progDaily.value = dailyShareNum / DAILY_GOAL;
    listShareRwd.array = this.rewards;
  }

  override initPanel(): void {
    this.render();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnShare } = this._ui;
    if (target === btnShare) PfApi.getMe().shareGame(shareTitle(), "");
  }
}

provideManager("shareManager", ShareManager);
