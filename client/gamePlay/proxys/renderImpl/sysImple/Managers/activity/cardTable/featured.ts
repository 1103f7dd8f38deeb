import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";

// Draws of events, in which heroes or treasures come more often.

export type DrawRow = RowIn<"mydb_lotterycontrol_tbl">;

/** What a player has drawn of one kind; nothing before his first draw. */
export type DrawRecord = netData.pbChouKaDataSingle | undefined;

/** The draws of these kinds, "29|30|31"; of rows of one kind the first counts. */
export const drawsOf = (kinds = ""): DrawRow[] =>
  kinds
    .split("|")
    .flatMap(kind => TplTable.getTbl("mydb_lotterycontrol_tbl").getTplUnits({ type: Number(kind) })[0] ?? []);

const light = "#fdf5c4";

/** When the promised hero or treasure comes at the latest. */
export function tellPromise({ reCount }: DrawRow, record: DrawRecord, name: string, after = "次必出"): string {
  const left = reCount - (record?.oainstime ?? 0);
  const when =
    left > 0
      ? RTTool.cStr("剩余", light) + RTTool.cStr(left, "#50bc83") + RTTool.cStr(after, light)
      : RTTool.cStr("下次必出", light);
  return when + RTTool.cStr(`【${name}】`, "#fa5050");
}
