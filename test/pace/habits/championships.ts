import { constants } from "#client/gamePlay/rules/constants";
import { pbCrsChampionUIQuery } from "#messages/codes";
import { WealthType } from "#server/feature";
import type { Gamer } from "../Gamer";

const places = [1, 2, 3];

/** All coins that a bet may have, on the stronger side. */
const stakeOf = ({ player, world }: Gamer, coin: number): number =>
  Math.min(player.wallet.get(coin), world.tables.constant(constants.MOST_STAKE));

/** The bets of both championships, and the bows before their first three. He takes part without doing anything for it. */
export function championships(me: Gamer): void {
  if (!me.isFirstNow("championships")) return;
  const offered = me.heard("16.53").findLast(({ noticetype }) => noticetype === 1)?.versusInfo;
  const betside = Number((offered?.enemyfightscore ?? 0) > (offered?.attackerfightscore ?? 0));
  if (offered) me.ask("16.56", { betnum: stakeOf(me, WealthType.JJ_POINTS), betside });
  for (const nindex of places) me.ask("16.47", { nindex });

  me.ask("31.95", { nType: pbCrsChampionUIQuery.ET_GUESS });
  const { briefinginfo: pair } = me.heard("31.100").at(-1) ?? {};
  const powers = [pair?.leftPlayer, pair?.rightPlayer].map(side => side?.playerinfo?.fightscore ?? 0);
  const bet = { nval: stakeOf(me, WealthType.CS_CHAPION), side: Number(powers[1] > powers[0]) };
  if (pair) me.ask("31.103", { ...bet, battleTmpId: pair.battleTmpId });
  for (const tarIndex of places) me.ask("31.97", { tarIndex });
}
