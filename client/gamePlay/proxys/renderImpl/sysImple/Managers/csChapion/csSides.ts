/*
 * Turns the sides of a match, players or robots, into what lists and match screens draw. A robot's
 * data is taken from the ladder's table by its number, a player's from the message. lookOf serves
 * lists; showPair fills a match screen with both line-ups and returns them, and watchPair replays
 * the fight or opens its statistics.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { faceEachOther, isFought, monstersOf, type RaceSide, tellMissingRobot } from "../chapionship/raceSides";
import type { MatchScreen } from "../chapionship/showMatch";
import { FeatureTool } from "../feature/FeatureTool";
import { findLadderRobot } from "../ladder/LadderRotTpl";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";
import { CsPeriodType } from "./CsPeriodType";

type Side = netData.stCrsChampionSideInfo;
type Briefing = netData.stCrsChampionBriefing;

// ---- in lists

/** A side of a match as lists show it. */
export interface SideLook {
  name: string;
  level: number;
  showHead(head: IconApe, border: IconApe): void;
}

/** What a side looks like; of robots the message tells only the number. */
export function lookOf(side: Side | null): SideLook {
  // Without a row, a robot is shown with whatever the message holds; a missing side gets an empty
  // name and level 0.
  const robot = side?.robot ? findLadderRobot(side.ullOnlyId) : undefined;
  return {
    name: robot?.name ?? side?.name ?? "",
    level: robot?.lev ?? side?.lev ?? 0,
    showHead(head, border) {
      head.resID = robot ? `${robot.head}.png` : FeatureTool.getIcon(side?.headId);
      // Robots have no frame of their own, so 0 is passed for them.
      FeatureTool.setCosPortBorder(border, robot ? 0 : side?.headframeid);
    },
  };
}

// ---- with their line-ups

/** A side of a pair; nobody where somebody has no opponent. */
function showCamp(camp: netData.stCrsChampionSideCamp | null, side: number) {
  // The defaults let an absent camp run through the same steps and come out with an empty name, no
  // strength and no heroes.
  const { playerinfo: player = null, robot = false } = camp ?? {};
  const row = robot ? findLadderRobot(player?.onlyid ?? 0) : undefined;
  // A robot without a row is reported and then drawn like a player, from the message.
  if (robot && !row) tellMissingRobot(player?.onlyid ?? 0);
  if (row) {
    const { name, cp, zhenfatype, card } = row;
    return { side, name, cp, zhenfatype, card: faceEachOther(side, monstersOf(card)) };
  }
  const { name = "", fightscore = 0, zhenfatype = 0, fightobjs = [], onlyid = 0 } = player ?? {};
  // Empty places stay in the list as undefined, since leaving them out would move the heroes
  // behind them to other positions.
  const heroes = fightobjs.map(({ cardid, cardlev }) =>
    cardid ? { tpl: QueryTools.findTpl(cardid, "mydb_cardobj_tbl"), lev: cardlev, onlyId: onlyid } : undefined,
  );
  return { side, name, cp: fightscore, zhenfatype, card: faceEachOther(side, heroes) };
}

/** Shows a pair with both line-ups; before it was fought there is nothing to watch. */
export function showPair(screen: MatchScreen, briefing: Briefing, win: number): [left: RaceSide, right: RaceSide] {
  const { battleTmpId: fightid, leftPlayer, rightPlayer, stage, round } = briefing;
  // The index of the map is the side, 0 left and 1 right. The fightid handed on is battleTmpId,
  // not briefing.fightId, which is the number a replay needs.
  const [left, right] = [leftPlayer, rightPlayer].map((camp, side) => ({ ...showCamp(camp, side), fightid, win }));
  // A decided match without a fightId above 0 can't be watched, so both conditions count.
  const canWatch = briefing.fightId > 0 && isFought(win);
  screen.boxLeft.dataSource = left;
  screen.boxRight.dataSource = right;
  screen.btnLook.disabled = !canWatch;
  screen.btnData.visible = canWatch;
  screen.imgRound.skin = CsPeriodType.getRacePeriod(stage);
  screen.imgGrade.skin = CsPeriodType.getRoundPeriod(round);
  return [left, right];
}

/** Plays the fight of a pair, or shows its statistics. */
export function watchPair(briefing: Briefing | null | undefined, win: number, asStatistics = false): void {
  // The same two conditions as in showPair are tested again here, as the briefing may be missing
  // altogether.
  if (briefing?.fightId && isFought(win))
    SysRef.videoManager.replay(
      FightType.CS_CHAPION,
      briefing.fightId,
      asStatistics ? OperType.STATUS : OperType.CS_CHAPION,
    );
  else SendMsgTools.message("比赛尚未开始");
}
