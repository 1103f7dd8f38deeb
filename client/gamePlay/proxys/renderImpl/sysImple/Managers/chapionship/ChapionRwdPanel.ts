/*
 * Feeds the ranking screen it extends with the data of this championship: reward rows in order of
 * rank, the player's power and the ranking itself. Once shown, it asks the server for the ranking.
 * The answer comes in through hears and is turned into entries for the list.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship5UI } from "#ui/chapionship5UI";
import { FeatureTool } from "../feature/FeatureTool";
import { hearing } from "../ManagerBase";
import { single } from "../Others/single";
import { ChapionShipCmd } from "./ChapionShipCmd";
import { RankingScreen } from "./RankingScreen";

/** The ranking of the server's championship, and what its places bring. */
export class ChapionRwdPanel extends RankingScreen {
  static readonly getMe = single(() => create(ChapionRwdPanel, chapionship5UI, undefined, undefined, false));

  protected override readonly hears = hearing({
    // The manager asks for its podium with the same message, so an answer may arrive while this
    // window is closed; it is then ignored.
    [ChapionShipCmd.MSG_CHAPION_RANK]: ({ infos }) => {
      if (this.isOpen) this.showRanking(infos);
    },
  });

  protected override get bands() {
    const rows = TplTable.getTbl("mydb_guanjunsaijiangli_tbl_utf8").getTplUnits();
    return rows.toSorted((one, other) => one.rank - other.rank);
  }

  protected override get power(): number {
    return MyLogicData.getCP();
  }

  protected override shown(): void {
    this.sendRpcNotice(ChapionShipCmd.MSG_CHAPION_RANK, {});
  }

  private showRanking(infos: readonly netData.pbClChartSingle[]): void {
    // A row with a botid takes its portrait from the robots' icons, any other row from its headId.
    const entries = infos.map(({ name, botid, headId, headframeid, championpoint, fightscore, onlyid }) => ({
      name,
      head: botid ? SysRef.othersManager.getBotIcon(botid) : FeatureTool.getIcon(headId),
      frame: headframeid,
      points: championpoint,
      power: fightscore,
      player: onlyid,
    }));
    // The entries keep the order of infos, so the same index finds the player's own row in both.
    this.list(entries, index => infos[index].onlyid === world.data.OnlyId);
  }
}
