import type { Player } from "#server/feature";
import { type Count, counting } from "./counting";
import { activityKind, type Kind, type PlainDeed } from "./kinds";
import { Part } from "./Part";

declare global {
  // their features report these as soon as they are there
  interface Deeds {
    /** Territories were raided. */
    raid: object;
    inscriptionUp: object;
    exoticUp: object;
    treasureHunt: object;
  }
}

/** A kind that adds up how often something is done. */
function counter(subType: number, name: PlainDeed, tell: NonNullable<Kind<Count>["tell"]>): Kind<Count> {
  return activityKind<Count>({ tabs: [[2, subType]], ...counting(name), tell });
}

/** All activities that count upgrades share a message. */
function tellUpgrades({ player }: { player: Player }): void {
  const parts = Part.all(player).filter(({ kind }) =>
    upgrades.includes(kind as unknown as Kind<Count>),
  ) as Part<Count>[];
  player.send("28.106", {
    infos: parts.map(({ kept, run: { row } }) => ({
      mainid: row.mainID,
      times: kept.times,
      ver: row.verNo,
      isopen: true,
    })),
  });
}

const upgrades: readonly Kind<Count>[] = [
  counter(81, "inscriptionUp", tellUpgrades),
  counter(82, "formationUp", tellUpgrades),
  counter(99, "treasureHunt", tellUpgrades),
  counter(100, "exoticUp", tellUpgrades),
];

counter(74, "raid", ({ player, kept, run }) =>
  player.send("28.97", { times: kept.times, ver: run.row.verNo, isopen: true }),
);
