import { MOST_PACKETS, PACKET_PAYMENT, type PacketTier, packetTier } from "#client/gamePlay/rules/guildTables";
import { pbClanRedPackInfo, pbDeliverClanRedPack, pbGrabClanRedPackRet } from "#messages/codes";
import {
  dailyRecord,
  feature,
  happens,
  type Player,
  type Row,
  record,
  refuseBy,
  roll,
  seconds,
  sells,
  type World,
  YUAN,
} from "#server/feature";
import { looksOf } from "../settings";
import { Guild, memberOf } from "./Guild";
import { pastime } from "./living";

const { EUT_INIT, EUT_UPDATE } = pbClanRedPackInfo;
const { EC_SUCC, EC_NOCLAN, EC_NOTIMES, EC_MAX } = pbDeliverClanRedPack;

interface Packet {
  id: number;
  tier: number;
  sender: number;
  /** The packet's end, in seconds. */
  end: number;
  /** What the shares hold that nobody has taken yet. */
  shares: number[];
  grabs: { role: number; time: number; amount: number }[];
}

/** The packets that lie in a guild, and what its members have sent since it was founded. */
const kept = record("guildPackets", () => ({
  packets: [] as Packet[],
  /** Ten for a yuan that was paid for them. */
  sent: {} as Record<number, { value: number; count: number }>,
}));

/** How many packets of each tier a player has sent today. */
const today = dailyRecord("guildPackets", (): Record<number, number> => ({}));

const tierOf = ({ tables }: World, tier: number): PacketTier | undefined =>
  tables.get("mydb_guildhongbao_tbl").find(tier)?.as(packetTier);

/** What lies there now; those whose time is over are gone. */
function packetsOf(guild: Guild): Packet[] {
  const own = kept.of(guild);
  if (own.packets.some(({ end }) => end <= seconds())) own.packets = own.packets.filter(({ end }) => end > seconds());
  return own.packets;
}

// ---- telling

function showPacket(guild: Guild, packet: Packet): netData.Body<netData.pbClanRedPackSingle> {
  const { world } = guild;
  const sender = world.player(packet.sender)!;
  const grabs = packet.grabs.map(({ role, time, amount }) => {
    const player = world.player(role)!;
    return [time, amount, looksOf(player).headId, player.role.name].join();
  });
  return {
    i64onlyid: packet.id,
    delivername: sender.role.name,
    deliversex: looksOf(sender).headId,
    redpackindex: packet.tier,
    leftresnum: packet.shares.reduce((sum, amount) => sum + amount, 0),
    clanid: guild.id,
    endtime: packet.end,
    grabinfo: grabs.join(";"),
  };
}

function tellAll(player: Player): void {
  const guild = Guild.of(player);
  if (!guild) return;
  const infos = packetsOf(guild).map(packet => showPacket(guild, packet));
  player.send("6.120", { updatetype: EUT_INIT, infos, clanredpackcursize: infos.length });
  tellSent(player);
}

const tellSent = (player: Player): void =>
  player.send("6.121", {
    infos: Object.entries(today.of(player)).map(([tier, delivertimes]) => ({
      redpackindex: Number(tier),
      delivertimes,
    })),
  });

const tellChanged = (guild: Guild, packet: Packet): void =>
  guild.tell("6.120", {
    updatetype: EUT_UPDATE,
    infos: [showPacket(guild, packet)],
    clanredpackcursize: packetsOf(guild).length,
  });

// ---- sending

/** How much each share holds: in all what the tier says, and some by good luck several times as much. */
function cut({ num, min, max, smin, smax, cRate, cPower }: PacketTier): number[] {
  let left = min + roll(max - min + 1);
  return Array.from({ length: num }, (_, index) => {
    const others = num - 1 - index;
    // what is left must do for the others, and they must be able to take it
    const least = Math.max(smin, left - others * smax);
    const most = Math.min(smax, left - others * smin);
    const share = least + roll(Math.max(0, most - least) + 1);
    left -= share;
    return happens(cRate / 100) ? share * cPower : share;
  });
}

/** What keeps him from sending one more; nothing when he can. */
function findObstacle(player: Player, { id, time }: PacketTier): number | undefined {
  const guild = Guild.of(player);
  if (!guild) return EC_NOCLAN;
  if ((today.of(player)[id] ?? 0) >= time) return EC_NOTIMES;
  return packetsOf(guild).length >= MOST_PACKETS ? EC_MAX : undefined;
}

function send(player: Player, tier: PacketTier): void {
  const guild = Guild.of(player)!;
  const own = today.of(player);
  own[tier.id] = (own[tier.id] ?? 0) + 1;
  const packet: Packet = {
    id: player.world.newId(),
    tier: tier.id,
    sender: player.id,
    end: seconds() + tier.duration,
    shares: cut(tier),
    grabs: [],
  };
  packetsOf(guild).push(packet);
  const sums = (kept.of(guild).sent[player.id] ??= { value: 0, count: 0 });
  sums.value += (goodsOf(player.world, tier.gear)?.number("需要金额|needMoney") ?? 0) * YUAN;
  sums.count++;
  player.send("6.117", {
    redpackindex: tier.id,
    delivertimes: own[tier.id],
    errcode: EC_SUCC,
  });
  tellChanged(guild, packet);
  tellSent(player);
}

/** With which row of the recharge table a tier is bought. */
const goodsOf = ({ tables }: World, gear: number): Row | undefined =>
  tables.get("mydb_recharge_tbl").rows.filter(goods => goods.number("付费类型") === PACKET_PAYMENT)[gear - 1];

// ---- taking

/** Takes a share of a packet; nothing when others were faster. */
function take(player: Player, guild: Guild, packet: Packet): number | undefined {
  const amount = packet.shares.shift();
  if (amount === undefined) return undefined;
  packet.grabs.push({ role: player.id, time: seconds(), amount });
  player.reward([{ type: tierOf(player.world, packet.tier)!.resType, value: amount }]);
  tellChanged(guild, packet);
  return amount;
}

const hasTaken = ({ id }: Player, { grabs }: Packet): boolean => grabs.some(({ role }) => role === id);

/** Roles that nobody plays leave some shares to others, and now and then one of them sends a small packet. */
pastime((member, guild) => {
  const packet = packetsOf(guild).find(one => !hasTaken(member, one) && one.shares.length > one.grabs.length);
  if (packet && happens(0.3)) take(member, guild, packet);
  const tier = tierOf(member.world, 1);
  if (tier && happens(0.004) && findObstacle(member, tier) === undefined) send(member, tier);
});

/** Red packets: a member buys one, and the whole guild shares it. */
export const guildPackets = feature({
  enter: tellAll,
  midnight: tellSent,
  hears(player, { name }) {
    if (name === "guildJoined") tellAll(player);
  },
  shop: sells({
    table: "mydb_guildhongbao_tbl",
    goods: ({ world }, row) => goodsOf(world, row.number("充值档位"))?.number("编号|id"),
    things: "获得奖励",
    name: () => "家族红包",
    isSpare: (player, row) => findObstacle(player, row.as(packetTier)) !== undefined,
    sold: (player, row) => send(player, row.as(packetTier)),
    // there is no room any more, or he has left the guild before he paid
    spared(player, row) {
      const redpackindex = row.number("序号");
      const delivertimes = today.of(player)[redpackindex] ?? 0;
      player.send("6.117", { redpackindex, delivertimes, errcode: findObstacle(player, row.as(packetTier)) });
    },
  }),

  "6.118"(player, { i64onlyid }) {
    const { EC_SUCC, EC_NOFIND, EC_GONE, EC_NOCLAN, EC_GOT } = pbGrabClanRedPackRet;
    const refuse = (errcode: number) => refuseBy("6.119", { i64onlyid, errcode });
    const guild = Guild.of(player) ?? refuse(EC_NOCLAN);
    const packet = packetsOf(guild).find(({ id }) => id === i64onlyid) ?? refuse(EC_NOFIND);
    if (hasTaken(player, packet)) refuse(EC_GOT);
    const grabnum = take(player, guild, packet) ?? refuse(EC_GONE);
    const restype = tierOf(player.world, packet.tier)!.resType;
    player.send("6.119", { i64onlyid, grabnum, restype, errcode: EC_SUCC });
  },

  "6.122"(player) {
    const guild = Guild.of(player);
    const senders = guild ? Object.entries(kept.of(guild).sent) : [];
    const infos = senders.flatMap(([id, { value, count }]) => {
      const sender = player.world.player(Number(id))!;
      if (memberOf(sender)?.guild !== guild!.id) return [];
      const { headId, headframeid } = looksOf(sender);
      return {
        totalvalue: value,
        totalnum: count,
        playername: sender.role.name,
        btsex: headId,
        dwonlyid: sender.id,
        headframeId: headframeid,
      };
    });
    player.send("6.122", { infos });
  },
});
