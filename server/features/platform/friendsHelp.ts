/*
 * When a guest's rise takes him to the level that counts, the inviter's heroes are changed, and
 * their attributes follow from the number of such guests.
 */
import { friendHelp, friendHelpRow } from "#client/gamePlay/rules/sharing";
import { feature, type Player } from "#server/feature";
import { guestsAt } from "./invitations";

const LEVEL = 60;

/** Friends who came by a player's invitation and have reached level 60 make all his heroes stronger. */
export const friendsHelp = feature({
  hears(player, deed) {
    if (deed.name !== "guestRose") return;
    // Only crossing the level counts: a rise by 3 to 61 started at 58 and passes, one by 1 to 62
    // doesn't.
    if (deed.level >= LEVEL && deed.level - deed.count < LEVEL) player.atEnd(changeHeroes);
  },
  heroes: {
    attributes(player) {
      const friends = guestsAt(player, LEVEL);
      if (!friends) return [];
      const rows = player.world.tables.get("mydb_wechatattr_tbl").rows.map(row => row.as(friendHelpRow));
      return friendHelp(rows, friends).attributes;
    },
  },
});

function changeHeroes(player: Player): void {
  for (const hero of player.heroes.all) player.heroes.change(hero);
}
