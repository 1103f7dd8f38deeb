import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";

/** Somebody's share of a packet: when he took it, how much it held, his portrait and his name. */
export type Grab = readonly [time: string, amount: string, portrait: string, name: string];

/** A red packet of the guild. */
export interface Packet extends netData.pbClanRedPackSingle {
  /** Its tier. */
  id: number;
  grabList: readonly Grab[];
  /** The player has no share of it yet. */
  canGet: boolean;
}

/** Entries without a name are none. */
const readGrab = (entry: string): Grab[] => {
  const [time, amount, portrait, name] = entry.split(",");
  return name ? [[time, amount, portrait, name]] : [];
};

export function readPacket(packet: netData.pbClanRedPackSingle): Packet {
  const grabList = packet.grabinfo.split(";").flatMap(readGrab);
  const canGet = grabList.every(([, , , name]) => !MyLogicData.isMe(name));
  return { ...packet, id: packet.redpackindex, grabList, canGet };
}

/** Its time is over; at its last second it is. */
export const hasExpired = ({ endtime }: Packet, now: number): boolean => endtime <= now;

/** Whether something is left in it for the player. */
export const isOffered = ({ leftresnum, canGet }: Packet): boolean => leftresnum > 0 && canGet;
