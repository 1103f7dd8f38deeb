import { constants } from "#client/gamePlay/rules/constants";
import { QueryGoldenEggsTreasure as codes } from "#messages/codes";
import { feature, type Player, refuse, WealthType } from "#server/feature";
import type { Part } from "../activities/Part";
import type { Prize } from "../draws/kinds";
import { Lottery, type Obstacle } from "./Lottery";

const obstacles: Readonly<Record<Obstacle, number>> = {
  closed: codes.EC_NODATA,
  room: codes.EC_BAG,
  tokens: codes.EC_ITEM,
  free: codes.EC_ITEM,
  ingots: codes.EC_ITEM,
  spent: codes.EC_ITEM,
};

const eggs = new Lottery({ tab: [10, 30], prizes: prizesOf, token: constants.EGG_HAMMER, tell });

/** What lies in the eggs stands where players look before they smash one. */
function prizesOf({ player, lines: [{ param3: pool }] }: Part): Prize[] {
  return player.world.tables
    .get("mydb_fenbao_tbl")
    .rows.filter(row => row.number("类型") === pool)
    .flatMap(row => row.text("抽奖物品").split("|"))
    .map(text => {
      const [type, value, weight] = text.split("_").map(Number);
      return { type, value, weight };
    });
}

function tell(player: Player): void {
  const finalValue = eggs.drawsOf(player);
  player.wallet.set(WealthType.GOLDEGG, finalValue);
  // it isn't among the values that come at login
  player.send("2.2", { type: WealthType.GOLDEGG, changed: 0, finalValue });
  player.send("13.58", { times: eggs.todayOf(player).free });
}

/** Golden eggs that are smashed with hammers; the first of a day needs none. */
export const goldenEggs = feature({
  "13.57"(player, { type }) {
    const items = eggs.drawForAny(player, type === codes.TEN ? 10 : 1, obstacle => refuse(obstacles[obstacle]));
    return { code: codes.EC_SUCC, items };
  },
});
