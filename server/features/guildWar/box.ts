import type { Pair } from "#client/game/resource/format/lists";
import { emClanBattleRet as codes } from "#messages/codes";
import { asItem, drawSeveral, happens, type Player, pick, record, refuse, sendMail } from "#server/feature";
import { Guild } from "../guild/Guild";
import { isUnplayed } from "../social/unplayed";
import { scoreOf, stageAt } from "./league";
import type { Army, Outcome } from "./match";

/** There are so many slots more than hands, that the last one can still choose. */
const spare = 4;

/** The box of a guild's last match: what lies in its slots, who has picked them, and who may. */
const boxes = record("guildWarBox", () => ({
  won: false,
  slots: [] as Pair[],
  picks: {} as Record<number, number>,
  members: [] as number[],
}));

type Box = ReturnType<typeof boxes.of>;

const hasPicked = ({ picks }: Box, { id }: Player): boolean => Object.values(picks).includes(id);
const mayPick = (box: Box, player: Player): boolean => box.members.includes(player.id) && !hasPicked(box, player);
const freeSlots = ({ slots, picks }: Box): number[] => slots.map((_, slot) => slot).filter(slot => !picks[slot]);

/** Fills a box for all who stood in a match. Roles that nobody plays are quick to take their share. */
export function fillBox(guild: Guild, { posts }: Army, outcome: Outcome): void {
  const { world, id } = guild;
  const won = outcome === "victory";
  const things = stageAt(world, scoreOf(world, id)).pairs(won ? "获胜宝箱" : "失败宝箱");
  const members = posts.map(({ role }) => role);
  const slots = Array.from({ length: members.length + spare }, (_, slot) => ({ ...things[slot % things.length] }));
  const box = boxes.of(guild);
  Object.assign(box, { won, slots: drawSeveral(slots, slots.length, () => 1), picks: {}, members });
  for (const player of guild.players) if (isUnplayed(player) && happens(0.6)) take(box, player, pick(freeSlots(box)));
}

function take(box: Box, player: Player, slot: number): Pair {
  box.picks[slot] = player.id;
  player.gain([box.slots[slot]]);
  return box.slots[slot];
}

/** The next match begins: whoever has picked nothing gets something by mail. */
export function emptyBox(guild: Guild): void {
  const box = boxes.of(guild);
  for (const player of guild.players.filter(one => !isUnplayed(one) && mayPick(box, one))) {
    const slot = pick(freeSlots(box));
    box.picks[slot] = player.id;
    sendMail(player, {
      title: "战场宝箱",
      text: "上一场家族战的战场宝箱您还没有开启，其中一件宝物已替您取出。",
      things: [box.slots[slot]],
    });
    // nothing waits for him any more
    player.send("6.68", {});
  }
  Object.assign(box, { slots: [], picks: {}, members: [] });
}

function tell(player: Player, box: Box): void {
  const infos = Object.entries(box.picks).map(([slot, role]) => ({
    szName: player.world.player(role)!.role.name,
    info: asItem(box.slots[Number(slot)]),
    dropPos: Number(slot) + 1,
    onlyId: role,
  }));
  player.send("6.68", { dropIndex: Number(mayPick(box, player)), num: box.slots.length, infos, bWin: box.won });
}

/** Tells a player of a box that waits for him. */
export function tellWaiting(player: Player): void {
  const guild = Guild.of(player);
  const box = guild && boxes.of(guild);
  if (box && mayPick(box, player)) tell(player, box);
}

/** Shows the box to whoever asks. */
export function showBox(player: Player, guild: Guild): void {
  const box = boxes.of(guild);
  if (!box.slots.length) refuse(codes.ECBR_NOBOX);
  tell(player, box);
}

/** Picks a slot, from 1. */
export function pickSlot(player: Player, guild: Guild, index: number): void {
  const box = boxes.of(guild);
  const slot = index - 1;
  if (!box.slots.length) refuse(codes.ECBR_BOXGONE);
  if (hasPicked(box, player)) refuse(codes.ECBR_PICKED);
  if (!mayPick(box, player) || !box.slots[slot]) refuse(codes.ECBR_CANTPICK);
  if (box.picks[slot]) refuse(codes.ECBR_TAKEN);
  player.send("6.69", { index, item: asItem(take(box, player, slot)) });
}
