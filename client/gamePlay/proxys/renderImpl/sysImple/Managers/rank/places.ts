import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import type { RankRoleBox } from "./RankRoleBox";
import type { RankRow } from "./RankRow";
import { RankType } from "./RankType";

/** The controls of a screen with a ranking: the first three, all places, and the player's own. */
export interface RankingScreen {
  readonly box0: RankRoleBox;
  readonly box1: RankRoleBox;
  readonly box2: RankRoleBox;
  readonly listRank: List;
  readonly imgMyIcon: IconApe;
  readonly imgMyBorder: IconApe;
  readonly labRank: Label;
  readonly labVal: Label;
}

/** The places of a ranking, as the server tells them. */
export const placesOf = ({ _type: type, info, tops, cardInfo }: netData.stQueryRank_Ret): RankRow[] =>
  info.map((place, index) =>
    Object.assign(place, { type, rank: index + 1, disInfo: tops[index], cardInfo: cardInfo[index] }),
  );

/** Whether this is the player's own place. Rankings may put his server before his name, so the id counts too. */
export const isMine = ({ guid, onlyId, onlyid, szName, name }: Partial<RankRow>): boolean =>
  [guid, onlyId, onlyid].includes(world.data.OnlyId) || MyLogicData.isMe(szName ?? name);

/** Shows a ranking. `myValue` stands for a player who isn't listed. */
export function showPlaces(
  { box0, box1, box2, listRank, imgMyIcon, imgMyBorder, labRank, labVal }: RankingScreen,
  places: readonly RankRow[],
  myValue: string | number,
): void {
  const mine = places.find(isMine);
  imgMyIcon.resID = SexType.getMyIcon();
  FeatureTool.setCosPortBorder(imgMyBorder, 0, 0, true);
  labRank.text = mine?.rank ?? "未上榜";
  labVal.text = mine ? RankType.getValStr(mine) : myValue;
  listRank.array = places;
  for (const [index, box] of [box0, box1, box2].entries()) box.dataSource = places[index];
}
