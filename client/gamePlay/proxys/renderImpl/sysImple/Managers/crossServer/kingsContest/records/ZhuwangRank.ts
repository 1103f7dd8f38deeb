/*
 * Keeps the latest ranking sent by the server and shows it beside the rewards, with the player's
 * own place, tier and expected reward above. The reward table is read once the base data is
 * loaded. Opening draws what is already known and asks for news; the reply is sorted, stored and
 * drawn again if the panel is still open.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba4UI } from "#ui/zhengba4UI";
import { fitRewards } from "../../../arena/fitRewards";
import { FeatureTool } from "../../../feature/FeatureTool";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ZhuwangManager } from "../ZhuwangManager";
import type { Ranked } from "./ZhuwangRankCell";

type Reward = RowIn<"mydb_zhuwangjiangli_tbl_utf8">;

/** "item,count;item,count". */
export const readReward = ({ rwd }: Reward) => readPairs(rwd, ";", ",");

/** The ranking of the season, and what it brings at the end. */
export class ZhuwangRank extends ManagerBase<zhengba4UI> {
  protected override readonly keepsOthers = true;

  private _rewards: readonly Reward[] = [];
  private _own?: netData.stZhuwangzhengbaRankData;
  private _ranks: readonly Ranked[] = [];
  /** Among so many percent of all the player is; 0 without a place. */
  private _share = 0;

  constructor() {
    super(zhengba4UI, "zhengba4", "zhengba.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rewards = QueryTools.getTplList("mydb_zhuwangjiangli_tbl_utf8") ?? [];
    },
    [ZhuwangCmd.RET_ZHUWANG_RANK]: (message?: netData.pbReturnZhuwangzhengbaRank) => {
      if (!message) return;
      this._own = message.myInfo ?? undefined;
      this._share = message.Myper;
      // who has reached his points first stands first
      const ranks = message.infos.toSorted((one, other) => other.playVal - one.playVal || one.doTime - other.doTime);
      // Places are counted from the sorted order, so equal points still get different places: 500,
      // 130 and 130 become 1, 2 and 3.
      this._ranks = ranks.map((one, index) => ({ ...one, place: index + 1 }));
      // A reply that comes after closing is stored all the same, and the next opening draws it.
      if (this.isOpen) this.render();
    },
  });

  override initPanel(): void {
    const { tabType, listRank, imgTipNext, listRwd, imgArrow, boxRank, boxRwd } = this._ui;
    UITools.bindListScrollTip(listRank, imgTipNext);
    UITools.bindListScrollTip(listRwd, imgArrow);
    tabType.selectHandler = tab => {
      boxRank.visible = tab === 0;
      boxRwd.visible = tab === 1;
    };
  }

  override afterOpen(): void {
    // Needs the handler that initPanel has set, since that is what shows one box and hides the
    // other.
    this._ui.tabType.selectedIndex = 0;
    this.render();
    SysRef.zhuwang.queryZhuwangZhengba(ZhuwangManager.RANK);
  }

  override afterClose(): void {
    // Leaves no tab selected, so that choosing 0 on the next opening is a change even if the first
    // tab was the last one seen.
    this._ui.tabType.selectedIndex = -1;
  }

  private render(): void {
    const { _ui: ui, _own: own, _share: share } = this;
    const points = own?.playVal ?? 0;
    const tier = SysRef.zhuwang.getRankNameByRankId(SysRef.zhuwang.getRankIdByPoint(points));
    // The place isn't taken from the message's own entry but found by name in the list; a player
    // who isn't listed gets the text instead.
    ui.labMyRank.text = this._ranks.findLast(({ szName }) => MyLogicData.isMe(szName))?.place ?? "暂未上榜";
    ui.labMyName.text = MyLogicData.name;
    ui.labMyRankName.text = ui.labRankName.text = tier;
    ui.labMyPoint.text = points;
    ui.imgMyHead.resID = FeatureTool.getIcon(own?.headId);
    FeatureTool.setCosPortBorder(ui.imgBorder, own?.headFrameId);
    // Takes the first row whose limit isn't below the share, so the table must be in rising order:
    // with limits 5 and 10, a share of 6 gets the second. 0 is ruled out first, as it would
    // otherwise fit the top row.
    const reward = share ? this._rewards.find(({ rank }) => share <= rank) : undefined;
    ui.labRank.text = reward?.rwdDesc ?? "未上榜";
    // The empty list clears the items of an earlier, better share.
    fitRewards(ui.listMyItem, reward ? readReward(reward) : []);
    ui.listRank.array = [...this._ranks];
    ui.listRwd.array = [...this._rewards];
  }
}

provideManager("zhuwangRank", ZhuwangRank);
