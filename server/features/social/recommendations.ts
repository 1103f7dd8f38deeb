import { RelationOperateRet } from "#messages/codes";
import { drawSeveral, feature, type Player, RankKind, rankedBetween, record, refuse } from "#server/feature";
import { apply, hasRoom } from "./acquaintance";
import { hasBlocked } from "./blocks";
import { areFriends } from "./friendships";
import { asEntries, waiting } from "./relations";

const { ROR_NOROLE, ROR_FRIENDFULL } = RelationOperateRet;

/** So many players are recommended at a time, whose levels are not too far from the player's. */
const COUNT = 8;
const NEAR = 15;
/** Players who are there come first, most often. */
const WEIGHT = 100;

/** Whom the player was shown last. */
const recommended = record("recommended", () => ({ ids: [] as number[] }));

/** Players whom somebody could like to know. */
export const recommendations = feature({
  "10.28"(player) {
    const { world, level } = player;
    const near = rankedBetween(world, RankKind.LEVEL, level - NEAR, level + NEAR).map(({ role }) => role);
    const there = new Set(world.online.map(({ id }) => id));
    const strangers = near.filter(id => isStranger(player, id));
    const drawn = drawSeveral(strangers, COUNT, id => (there.has(id) ? WEIGHT : 1));
    recommended.of(player).ids = drawn.filter(id => !hasApplied(player, id));
    show(player);
  },
  "10.30"(player, { name }) {
    const kept = recommended.of(player);
    const all = kept.ids.flatMap(id => player.world.player(id) ?? []);
    const chosen = name ? all.filter(({ role }) => role.name === name) : all;
    if (!chosen.length) refuse(ROR_NOROLE);
    if (!hasRoom(player)) refuse(ROR_FRIENDFULL);
    const results = chosen.map(other =>
      // he may know some by now, and those who accept at once take room
      isStranger(player, other.id) && hasRoom(player) ? apply(player, other) : undefined,
    );
    kept.ids = kept.ids.filter(id => chosen.every(other => other.id !== id));
    show(player);
    return results.find(code => code !== undefined);
  },
});

const show = (player: Player): void => player.send("10.29", { _infos: asEntries(player, recommended.of(player).ids) });

/** Whether the player knows nothing of somebody yet. */
const isStranger = (player: Player, id: number): boolean =>
  id !== player.id && !areFriends(player, id) && !hasBlocked(player, id) && !waiting.of(player).applicants.includes(id);

/** Whether somebody has been asked for his friendship and hasn't answered yet. */
const hasApplied = ({ id, world }: Player, other: number): boolean =>
  waiting.of(world.player(other)!).applicants.includes(id);
