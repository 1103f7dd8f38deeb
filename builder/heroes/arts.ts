import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { readEntries } from "./Entry";
import type { Family } from "./families";
import { sheets } from "./families";
import { materials } from "./materials";
import { passiveSkill } from "./passive";
import type { Skill } from "./skills";
import { type Cells, upTo } from "./tableText";
import { jobs } from "./words";

/** A skill that any hero can learn. */
export interface Art {
  skill: Skill;
  quality: number;
  /** The jobs that the art suits. */
  jobs: readonly number[];
}

export const artLevels = 10;
const { page, secret } = materials;
/** Only the best take more than pages. */
const bestQuality = 4;
/** Part of the pages is lost when a hero forgets. */
const resetShare = 0.8;
const resetPrice = 20_000;

export const readArts = (errors: ContentError[]): Art[] =>
  readEntries(join(root, sheets, "arts.csv"), errors).map(entry => ({
    skill: passiveSkill(entry, 109_100 + entry.number("id"), "name", "attributes"),
    quality: entry.number("quality"),
    jobs: entry.pairs("jobs", jobs).map(({ meaning }) => meaning),
  }));

/** The arts that suit a hero, the best first. */
export const artsFor = ({ job }: Family, arts: readonly Art[]): number[] =>
  arts
    .filter(art => art.jobs.includes(job))
    .sort((a, b) => b.quality - a.quality)
    .map(art => art.skill.id);

const costOf = ({ quality }: Art, level: number): [number, number][] => {
  const pages: [number, number] = [page, 5 * (quality - 1) * level];
  return quality < bestQuality ? [pages] : [pages, [secret, level]];
};

const cell = (things: readonly (readonly number[])[]): string => things.map(thing => thing.join("_")).join("|");

/** What all levels up to this one have cost, or a share of it. */
function spent(art: Art, level: number, share: number): string {
  const sums = new Map<number, number>();
  for (let each = 1; each <= level; each++)
    for (const [id, count] of costOf(art, each)) sums.set(id, (sums.get(id) ?? 0) + count);
  return cell([...sums].map(([id, count]) => [id, Math.max(1, Math.floor(count * share))]));
}

export const artRows = (arts: readonly Art[]): Cells[] =>
  arts.flatMap((art, place) =>
    upTo(artLevels).map(level => ({
      索引: place * 100 + level,
      技能ID: art.skill.id,
      技能品质: art.quality,
      技能等级: level,
      升级消耗道具: cell(costOf(art, level)),
      重置消耗资源: `1_${resetPrice * level}`,
      重置返还道具: spent(art, level, resetShare),
      回退返还: spent(art, level, 1),
    })),
  );
