/*
 * Gives a player one chest for each request until the day's limit from the constants is reached,
 * and tells the client the count on entering, at midnight and after each chest.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { dailyRecord, deliver, feature, type Player, refuse } from "#server/feature";

const CHEST = 206_073;
const NONE_LEFT = 1;

const kept = dailyRecord("advertChests", () => ({ opened: 0 }));

const tell = (player: Player): void => player.send("28.115", { nVal: kept.of(player).opened });

/** The treasure chest of the home screen, which opens for adverts. */
export const adverts = feature({
  enter: tell,
  midnight: tell,
  "28.114"(player) {
    const today = kept.of(player);
    // With a limit of 3, the fourth request ends here.
    if (today.opened >= player.world.tables.constant(constants.CHEST_ADVERTS)) refuse(NONE_LEFT);
    today.opened += 1;
    deliver(player, {
      title: "福运宝箱",
      text: "背包已满，你的宝箱通过邮件送达。",
      things: [{ type: CHEST, value: 1 }],
    });
    tell(player);
  },
});
