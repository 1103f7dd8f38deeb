/*
 * Connects the chest lottery to its messages and its screen, while RecordedLottery and LotteryPage
 * hold the rules of drawing. Opening the screen asks for the state, and each sync replaces it as a
 * whole through update(). A draw goes out by ask(), and its answer goes to grant(), which on an
 * open screen plays the chest before it shows the prizes.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { stTjgQuery } from "#messages/codes";
import { yuanbaochoujiangUI } from "#ui/yuanbaochoujiangUI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { LotteIntroPanel } from "./LotteIntroPanel";
import { RecordedLottery } from "./RecordedLottery";
import { recordLine } from "./recordLine";
import { YBLotteGiftManager } from "./YBLotteGiftManager";

const [SYNC, QUERY, ANSWER] = ["3.139", "3.140", "3.141"] as const;
const PACKS = 3;
const { QT_CHOUKA, QT_UI, QT_ONE, QT_TEN } = stTjgQuery;

/** Chests full of stars, opened for tokens or ingots. */
export class YBLotteryAct extends RecordedLottery<yuanbaochoujiangUI> {
  static readonly getRecStr = recordLine;

  protected override readonly price = { ingots: constants.INGOT_LOTTERY_PRICE, item: constants.INGOT_LOTTERY_TICKET };
  protected override readonly label = "抽奖机会";
  protected override readonly packs = create(YBLotteGiftManager, ActivityType.YB_LOTTE, PACKS, this.Master);

  constructor(...place: TabPlace) {
    super(yuanbaochoujiangUI, "yuanbaochoujiang", "dianjiang.json", false, place);
  }

  protected override readonly hears = hearing({
    [SYNC]: ({ oanum, dayfreenum, selflogs, svrlogs }) =>
      this.update({ draws: oanum, free: dayfreenum, own: selflogs, all: svrlogs }),
    [ANSWER]: ({ querytype, queryparm1, thecode, gotitems }) => {
      SendMsgTools.msgByOper(ANSWER, thecode);
      // Only answers to draws may reach grant(). A refusal of what askState() asks for, with QT_UI
      // as its querytype, would otherwise end the waiting while a draw is still on its way.
      if (querytype === QT_CHOUKA) this.grant(queryparm1 === QT_TEN, thecode ? undefined : gotitems);
    },
  });

  protected override get freeDraws(): number {
    return QueryTools.getConstant(constants.INGOT_LOTTERY_FREE_DRAWS);
  }

  protected override askState(): void {
    this.sendRpcNotice(QUERY, { querytype: QT_UI, queryparm1: 0 });
  }

  protected override ask(isTen: boolean): void {
    this.sendRpcNotice(QUERY, { querytype: QT_CHOUKA, queryparm1: isTen ? QT_TEN : QT_ONE });
  }

  protected override openRules(): void {
    LotteIntroPanel.getMe().openMe();
  }

  // ---- the chest

  override initPanel(): void {
    super.initPanel();
    // Without this effect play() would never call back: the prizes would stay unseen and the page
    // would go on waiting.
    this.putChest(this._ui.boxEff);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._effect?.rest();
  }
}
