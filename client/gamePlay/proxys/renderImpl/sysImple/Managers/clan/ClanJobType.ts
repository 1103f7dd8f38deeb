/*
 * Gives name, icon and colours for a rank by looking it up in one table. A rank that isn't there
 * brings undefined or an empty text, never an error.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";

interface Job {
  name: string;
  icon?: string;
  /** On dark ground, and on light ground. */
  colors: readonly [string, string];
}

/**
 * The place in this list is the rank, so the order has to match MASS, SUBMASTER and MASTER below.
 * Rank 1 finds the second entry.
 */
const jobs: readonly (Job | undefined)[] = [
  { name: "成员", colors: ["#e5d9c9", "#0a85e8"] },
  { name: "副族长", icon: getFullResUrl("uiAtlasClip", "guild", "biaoqian1.png"), colors: ["#49a7ff", "#bd30ff"] },
  { name: "族长", icon: getFullResUrl("uiAtlasClip", "guild", "biaoqian2.png"), colors: ["#f7419f", "#e67201"] },
];

/** The ranks in a guild. */
export class ClanJobType {
  static readonly MASS = 0;
  static readonly SUBMASTER = 1;
  static readonly MASTER = 2;

  static getJobName(rank: number): string | undefined {
    return jobs[rank]?.name;
  }

  static getJobIcon(rank: number): string {
    // Ordinary members have no icon and get "", as unknown ranks do.
    return jobs[rank]?.icon ?? "";
  }

  static getJobColor(rank: number): string | undefined {
    return jobs[rank]?.colors[0];
  }

  static getJobColor2(rank: number): string | undefined {
    return jobs[rank]?.colors[1];
  }

  /** The rank's name in its colour. */
  static FormatedJob(rank: number): string {
    const job = jobs[rank];
    return job ? RTTool.cStr(job.name, job.colors[0]) : "";
  }
}
