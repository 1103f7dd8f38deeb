/*
 * Lists the packs of the present server day, those that are sold out last. The table is read once
 * the base data is loaded, the purchase counts come by message, and opening the panel picks the
 * rows of the day; `renderPacks` joins the three. The rows are picked at no other time, which is
 * why a change of day closes the panel.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type ChannelGift, giftsOf } from "#client/gamePlay/rules/channelGifts";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhuanshu1UI } from "#ui/zhuanshu1UI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import type { ChannelPack } from "./box/QQGiftBox";
import { sellsHere } from "./channel";
import { QQGiftCmd } from "./cmd/QQGiftCmd";
import { QQGiftTpl } from "./tpl/QQGiftTpl";

/** Packs that only some platforms sell; each day of the server has its own. */
export class QQGiftManager extends ManagerBase<zhuanshu1UI> {
  private _tplArr: readonly ChannelGift[] = [];
  private _currDayArr: readonly ChannelGift[] = [];
  /** How often the player has bought each. */
  private _zsgift: readonly netData.stBaseItemInfo[] = [];

  constructor() {
    super(zhuanshu1UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._tplArr = QueryTools.getTplList("mydb_zhuanshulibao_tbl") ?? [];
    },
    [SERVER_READY]: () => SysRef.actEntranceManager?.setBtnState(BtnID.QQ_EXCLUSIVE_GIFT, sellsHere(), this),
    [DAY_CHANGED]: () => this.closeMe(),
    [QQGiftCmd.EXCLUSIVE_Gift_SYNC]: ({ zsgift }) => {
      // The counts are kept even while the panel is closed, since `afterOpen` draws from them
      // later.
      this._zsgift = zsgift;
      if (this._ui) this.renderPacks();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_zhuanshulibao_tbl", QQGiftTpl);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.QQ_EXCLUSIVE_GIFT);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listTask, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this._currDayArr = giftsOf(this._tplArr, world.data.openSrvDay);
    this.renderPacks();
  }

  private renderPacks(): void {
    // A pack without an entry counts as bought 0 times.
    const timesOf = (pack: number) => this._zsgift.find(({ itemid }) => itemid === pack)?.itemcount ?? 0;
    const packs = this._currDayArr.map((tpl): ChannelPack => ({ tpl, hasGet: timesOf(tpl.index) >= tpl.limitCnt }));
    // `false` sorts before `true`, and equal ones go by index: with pack 1 sold out, 1, 2, 3
    // becomes 2, 3, 1. Sorting in place is harmless to `_currDayArr`, because `map` made a new
    // array.
    this._ui.listTask.array = packs.sort((a, b) => Number(a.hasGet) - Number(b.hasGet) || a.tpl.index - b.tpl.index);
  }
}

provideManager("qqGiftManager", QQGiftManager);
