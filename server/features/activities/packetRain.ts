import type { Pair } from "#client/game/resource/format/lists";
import { packetsAfter, rainAt, rainConstants, rainPace } from "#client/gamePlay/rules/packetRain";
import { stHongBaoComePrize as codes } from "#messages/codes";
import { appointment, dailyRecord, draw, feature, type Player, refuseBy, seconds } from "#server/feature";
import { activityKind } from "./kinds";
import { Part } from "./Part";

const FAMILY = 44;
/** After the last packet has begun to fall it can still be caught, and the line may be slow. */
const GRACE = 12;

/** The rains that a player has had today, a bit for each, and the one that he has begun. */
const kept = dailyRecord("packetRain", () => ({ had: 0, rain: 0, since: 0 }));

const rainOf = ({ world }: Player) => rainAt(seconds(), id => world.tables.constant(id));
const partOf = (player: Player): Part | undefined =>
  Part.all(player).find(({ run, isOpen }) => run.row.type === FAMILY && isOpen);

/** Tells a player which rains he has had, and again when the next one begins or ends. */
function tell(player: Player): void {
  if (!partOf(player)) return;
  const { isFalling, index, left } = rainOf(player);
  const { had } = kept.of(player);
  player.send("28.138", { getlog: had, hasdot: isFalling && !(had & (1 << index)) });
  if (player.connection) nextChange.set(player, seconds() + left, {});
}

const nextChange = appointment("packetRain", tell);

activityKind({ tabs: [[FAMILY, 1]], reaches: () => false, tell: ({ player }) => tell(player) });

/** Twice a day packets fall from the sky; a player catches as many as he can. */
export const packetRain = feature({
  "28.137"(player, { hbnum, step }) {
    const refuse = (errcode: number) => refuseBy("28.137", { errcode, step });
    const part = partOf(player) ?? refuse(codes.EC_OPEN);
    if (step) take(player, hbnum, part.lines[0].param1, refuse);
    else begin(player, refuse);
    player.send("28.137", { errcode: codes.EC_SUCC, hbnum, step });
  },
});

/** Whoever has lost his line on the way may begin once more. */
function begin(player: Player, refuse: (code: number) => never): void {
  const own = kept.of(player);
  const { isFalling, index } = rainOf(player);
  if (!isFalling) refuse(codes.EC_TIME);
  if (own.had & (1 << index)) refuse(codes.EC_GOT);
  Object.assign(own, { rain: 1 << index, since: seconds() });
}

/** Nobody catches more than have fallen, however fast he is. */
function take(player: Player, caught: number, length: number, refuse: (code: number) => never): void {
  const own = kept.of(player);
  const time = seconds() - own.since + 1;
  if (!own.rain || time > rainPace.wait + length + GRACE) refuse(codes.EC_TIME);
  const count = Math.min(caught, packetsAfter(time, length), player.world.tables.constant(rainConstants.most));
  // whoever was called away before he caught any may come back
  if (count > 0) own.had |= own.rain;
  own.rain = 0;
  player.reward(Array.from({ length: Math.max(0, count) }, () => open(player)).flat());
  tell(player);
}

const open = ({ world }: Player): Pair[] =>
  draw(world.tables.get("mydb_server_packetRain").rows, row => row.number("权重")).pairs("红包奖励");
