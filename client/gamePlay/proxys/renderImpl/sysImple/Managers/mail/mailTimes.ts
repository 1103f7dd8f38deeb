import { world } from "#client/game/acg/logic/world";
import { inSeconds } from "#client/game/resource/format/times";

type Sent = Pick<netData.stMailSummary, "tSendTime" | "keepDay">;

const { minute, hour, day } = inSeconds;

const units: [size: number, name: string][] = [
  [day, "天"],
  [hour, "小时"],
  [minute, "分钟"],
];

/** A time in its largest whole unit; below the smallest allowed one it counts as 1. */
function roughly(seconds: number, smallest = minute): string {
  const unit = units.find(([size]) => seconds >= size && size >= smallest);
  const [size, name] = unit ?? units.find(([size]) => size === smallest)!;
  return Math.max(1, Math.floor(seconds / size)) + name;
}

const secondsLeft = ({ tSendTime, keepDay }: Sent): number => tSendTime + keepDay * day - world.data.srvSysSec;

/** How long ago a letter was sent: "5分钟前". */
export const agoText = ({ tSendTime }: Sent): string => `${roughly(world.data.srvSysSec - tSendTime)}前`;

/** How long it stays. */
export const leftText = (mail: Sent): string => roughly(secondsLeft(mail));

/** The same to the hour. */
export const leftHoursText = (mail: Sent): string => roughly(secondsLeft(mail), hour);

export const isExpired = (mail: Sent): boolean => secondsLeft(mail) < 0;
