import {
  appearanceColumns,
  bestStars,
  unlocksBody,
  unlocksPortrait,
  type Wardrobe,
} from "#client/gamePlay/rules/looks";
import { feature, type Player, record, refuse } from "#server/feature";
import { hasSkin } from "./heroes/skins";
import { hasFrame } from "./looks/frames";

/** The bits of the sound switches, and of the one that lets common heroes leave at once. */
const [sounds, leaving] = [16 | 32, 128];

/** A look was chosen that the player doesn't have. */
const LOCKED = 1;

type Config = netData.Body<netData.stCretUserConfig>;

/** What a player has set. */
const chosen = record("settings", (): Config => ({ dwUserConfig: sounds }));

/** Whether common heroes leave the player as soon as he has drawn them; the switch stands in the summoning hall. */
export const letsCommonLeave = (player: Player): boolean => Boolean((chosen.of(player).dwUserConfig ?? 0) & leaving);

/** The looks of women and men who have chosen none, as appearances. */
const plain = [71, 70];

const configOf = (player: Player) => {
  const config = chosen.seenOf(player);
  const look = plain[player.role.sex];
  return { ...config, headId: config.headId || look, bodyId: config.bodyId || look };
};

/** What a player looks like: his portrait, its frame and his body. A frame whose time is over is gone. */
export function looksOf(player: Player) {
  const { headId, bodyId, headframeid = 0 } = configOf(player);
  return { headId, bodyId, headframeid: hasFrame(player, headframeid) ? headframeid : 0 };
}

const wardrobeOf = (player: Player): Wardrobe => ({
  vipLevel: player.vipLevel,
  stars: bestStars(player.heroes.all.map(hero => player.heroes.formOf(hero))),
  hasSkin: skin => hasSkin(player, skin),
});

const appearanceOf = (player: Player, id: number) =>
  player.world.tables.get("mydb_changeappearance_tbl").find(id)?.as(appearanceColumns);

/** Whether a player can choose something as his look. */
const owns = {
  headId(player: Player, id: number): boolean {
    const row = appearanceOf(player, id);
    return row !== undefined && row.head !== "0" && unlocksPortrait(row, wardrobeOf(player));
  },
  bodyId(player: Player, id: number): boolean {
    const row = appearanceOf(player, id);
    return row !== undefined && row.sceneModel !== 0 && unlocksBody(row, wardrobeOf(player));
  },
  headframeid: hasFrame,
};

/** What the player has set; it comes back to the client as it was stored. */
export const settings = feature({
  order: 3,
  enter(player) {
    player.send("2.27", configOf(player));
  },
  "2.27"(player, request) {
    const before = configOf(player);
    for (const name of ["headId", "bodyId", "headframeid"] as const) {
      const look = request[name];
      // the client sends all settings, also those that stay; 0 is the look of those who have chosen none
      if (look && look !== before[name] && !owns[name](player, look)) refuse(LOCKED);
    }
    Object.assign(chosen.of(player), request);
    player.send("2.27", configOf(player));
  },
});
