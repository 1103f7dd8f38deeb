/*
 * Fills the shared ranking screen with the places of this championship. showPanel stores the list
 * and opens the screen, which gets the prizes from bands, the player's strength from power and the
 * rows from shown.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { chapionship5UI } from "#ui/chapionship5UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardFormatType } from "../card/format/CardFormatType";
import { RankingScreen } from "../chapionship/RankingScreen";
import { FeatureTool } from "../feature/FeatureTool";
import { findLadderRobot } from "../ladder/LadderRotTpl";
import { single } from "../Others/single";

/** The ranking of the championship across servers, and what its places bring. */
export class CsChapionRank extends RankingScreen {
  private _places: readonly netData.stCrsChampionRank[] = [];

  static readonly getMe = single(() => create(CsChapionRank, chapionship5UI, undefined, undefined, false));

  showPanel({ rankInfos }: netData.stReturnCrsChampionRank): void {
    this._places = rankInfos;
    this.openMe();
  }

  protected override get bands() {
    const rows = TplTable.getTbl("mydb_kuaguanjiangli_tbl_utf8").getTplUnits();
    // Sorted into a new array, so the order of the rows in the shared table stays as it is.
    return rows.toSorted((one, other) => one.rank - other.rank);
  }

  protected override get power(): number {
    // A line-up that yields 0 is replaced by the player's general strength.
    return CardTool.getFormatCP(CardFormatType.CS_CHAPION) || MyLogicData.getCP();
  }

  protected override shown(): void {
    const entries = this._places.map(({ ullOnlyId, robot, szName, headId, headframeid, scoreVal, nVal }) => {
      // Robots take name, head and strength from the ladder's table, looked up by their id. If no
      // row is found, the values from the server are used as for a player.
      const row = robot ? findLadderRobot(ullOnlyId) : undefined;
      return {
        name: row?.name ?? szName,
        head: row ? `${row.head}.png` : FeatureTool.getIcon(headId),
        frame: row ? 0 : headframeid,
        points: nVal,
        power: row?.cp ?? scoreVal,
        player: 0,
      };
    });
    // The index fits both lists because entries is mapped one to one from _places. Either a
    // matching name or a matching id marks the row as the player's own.
    const isOwn = (index: number): boolean =>
      MyLogicData.isMe(entries[index].name) || this._places[index].ullOnlyId === LoginInfo.loginOnlyID;
    this.list(entries, isOwn);
  }
}
