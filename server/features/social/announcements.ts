import { feature, HeroBook, type Player, RankKind, ranking, record, refuse, type World } from "#server/feature";
import { BAD_INPUT, offerCommand } from "../developers";
import { isUnplayed } from "./unplayed";

/** Rows of the announcements. */
const HERO_GAINED = 101;
const STAR_REACHED = 102;
const STRONGEST = 103;

/** From how many stars on others hear of a new hero, and of one who was raised. */
const rareStar = 5;
const greatStar = 10;

/** Tells everybody, or only some, of something that players have done; the row says how. */
function announce(
  world: World,
  nID: number,
  players: readonly Player[],
  nParam: readonly number[] = [],
  hearers: readonly Player[] = world.online,
): void {
  world.sendToAll(hearers, "2.28", {
    nID,
    szSrcName: players.map(({ role }) => role.name),
    onlyids: players.map(({ id }) => id),
    nParam: [...nParam],
  });
}

/** Whoever calls a hero sees him appear: nobody names him before. */
const othersThan = (player: Player): readonly Player[] => player.world.online.filter(other => other !== player);

/** The longest text that a game master can send. */
const longest = 400;

offerCommand(16, "公告", "输入公告内容，显示在所有玩家的横幅与聊天中", ({ world }, input) => {
  if (!input || input.length > longest) refuse(BAD_INPUT);
  world.sendToAll(world.online, "26.5", { szBuf: input });
});

const strongest = record("strongest", () => ({ player: 0 }));

/** What all should hear of. */
export const announcements = feature({
  hears(player, deed) {
    const { world } = player;
    switch (deed.name) {
      case "heroGained": {
        const form = HeroBook.of(world.tables).form(deed.template);
        if (player.connection && form && form.star >= rareStar)
          announce(world, HERO_GAINED, [player], [deed.template], othersThan(player));
        break;
      }
      case "starUp":
        if (deed.star >= greatStar) announce(world, STAR_REACHED, [player], [deed.star]);
        break;
      case "ranked":
        if (deed.kind === RankKind.POWER) player.atEnd(crown);
    }
  },
});

/** A player who has become the strongest of all is called out. Neighbours go on together and overtake each other in passing. */
function crown(player: Player): void {
  const kept = strongest.of(player.world);
  const [first] = ranking(player.world, RankKind.POWER, 1);
  if (first?.role !== player.id || kept.player === player.id) return;
  kept.player = player.id;
  if (!isUnplayed(player)) announce(player.world, STRONGEST, [player]);
}
