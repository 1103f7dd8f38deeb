import { dailyRecord, type Player, RankKind, type Row, record, seconds, type World } from "#server/feature";
import type { Answer, AnswerId } from "#server/socket/messages";
import type { Owner, Records } from "#server/world/records";

declare global {
  interface Deeds {
    /** The player has founded a guild: features give it what theirs begin with. */
    guildFounded: { guild: Guild };
    /** The player has joined a guild, maybe as its founder: features tell him how things of theirs stand there. */
    guildJoined: { guild: Guild };
    /** The player has lost his guild, which may be gone by now. */
    guildLeft: { guild: Guild };
    /** The player waits for a guild's leaders to take him in. */
    guildAsked: { guild: Guild };
    /** The player looks for members for his guild. */
    guildAdvertised: { guild: Guild };
  }
}

/** What a member may do follows from his rank. */
export const GuildRank = { MEMBER: 0, VICE_LEADER: 1, LEADER: 2 } as const;

/** A player's place in his guild. */
export interface Member {
  role: number;
  guild: number;
  rank: number;
  /** The moment of joining, in seconds. */
  joined: number;
  /** The contribution that he has won since then. */
  contribution: number;
}

const kept = record("guild", () => ({
  name: "",
  level: 1,
  funds: 0,
  /** As its leaders have typed it. */
  notice: "",
  founded: seconds(),
  needsApproval: false,
  /** The level that the guild asks of those who want to join. */
  level4join: 1,
  power4join: 0,
}));

/** How many news are kept. */
const mostNews = 50;
const news = record("guildNews", () => ({ entries: [] as { time: number; text: string; role: number }[] }));

const advertsOfToday = dailyRecord("guildAdverts", () => ({ count: 0 }));

/**
 * A guild. It owns records as players do, so a feature keeps there what belongs to all members:
 *
 * ```ts
 * const kept = record("guildBoss", () => ({ chapter: 1 }));
 * kept.of(guild).chapter++;
 * ```
 */
export class Guild implements Owner {
  readonly records: Records;

  private constructor(
    readonly world: World,
    readonly id: number,
  ) {
    this.records = world.records.ofGroup(id);
  }

  static find(world: World, id: number): Guild | undefined {
    const found = world.database.prepare<[number], number>("SELECT 1 FROM members WHERE guild = ?").pluck().get(id);
    return found ? new Guild(world, id) : undefined;
  }

  static of(player: Player): Guild | undefined {
    const place = memberOf(player);
    return place && new Guild(player.world, place.guild);
  }

  /** All guilds with their members' number and combat power, the strongest first. */
  static all(world: World): GuildSums[] {
    return world.database
      .prepare<[number], { id: number; members: number; power: number }>(
        `SELECT guild AS id, count(*) AS members, ifnull(sum(value), 0) AS power
          FROM members LEFT JOIN ranks ON ranks.role = members.role AND kind = ? GROUP BY guild ORDER BY power DESC, guild`,
      )
      .all(RankKind.POWER)
      .map(({ id, ...sums }) => ({ guild: new Guild(world, id), ...sums }));
  }

  /** Begins with its leader; whoever calls this sees to it that he is told. */
  static found(leader: Player, start: Partial<GuildState>): Guild {
    const guild = new Guild(leader.world, leader.world.newId());
    Object.assign(kept.of(guild), start);
    guild.add(leader, GuildRank.LEADER);
    guild.report("创建了家族", leader);
    return guild;
  }

  get state(): Readonly<GuildState> {
    return kept.seenOf(this);
  }

  change(state: Partial<GuildState>): void {
    Object.assign(kept.of(this), state);
  }

  // ---- members

  /** All members, from the leader down, and then by the time at which they joined. */
  get members(): Member[] {
    return this.world.database
      .prepare<[number], Member>("SELECT * FROM members WHERE guild = ? ORDER BY rank DESC, joined, role")
      .all(this.id);
  }

  /** The members as players, also those who are away. */
  get players(): Player[] {
    return this.members.map(({ role }) => this.world.player(role)!);
  }

  get leader(): Player {
    return this.players[0];
  }

  get viceLeaders(): number {
    return this.members.filter(({ rank }) => rank === GuildRank.VICE_LEADER).length;
  }

  get room(): number {
    return this.row.number("行会人数上限");
  }

  get isFull(): boolean {
    return this.members.length >= this.room;
  }

  add(player: Player, rank: number): void {
    this.world.database
      .prepare("INSERT INTO members (role, guild, rank, joined) VALUES (?, ?, ?, ?)")
      .run(player.id, this.id, rank, seconds());
  }

  /** The members who are in the game, of this rank or a higher one. */
  present(least: number = GuildRank.MEMBER): Player[] {
    const ids = new Set(this.members.filter(({ rank }) => rank >= least).map(({ role }) => role));
    return this.world.online.filter(({ id }) => ids.has(id));
  }

  /** Sends something to all members who are in the game, or only to those of a rank. */
  tell<Id extends AnswerId>(id: Id, body: Answer<Id>, least?: number): void {
    this.world.sendToAll(this.present(least), id, body);
  }

  // ---- what all have together

  /** The row of its level. */
  get row(): Row {
    return this.levels.find(this.state.level)!;
  }

  private get levels() {
    return this.world.tables.get("mydb_clanlevel_tbl");
  }

  /** Adds to the funds. As soon as they suffice for the next level they are used up for it. */
  addFunds(amount: number): void {
    const state = kept.of(this);
    state.funds += amount;
    for (;;) {
      const cost = this.levels.find(state.level + 1)?.number("升级所需行会资金");
      if (cost === undefined || state.funds < cost) return;
      state.funds -= cost;
      state.level++;
      this.report(`家族升到了${state.level}级`);
    }
  }

  /** How often it has looked for members today. */
  get adverts(): number {
    return advertsOfToday.of(this).count;
  }

  set adverts(count: number) {
    advertsOfToday.of(this).count = count;
  }

  /** Adds to the news; `player` is who has done it. */
  report(text: string, player?: Player): void {
    const { entries } = news.of(this);
    entries.push({ time: seconds(), text, role: player?.id ?? 0 });
    entries.splice(0, entries.length - mostNews);
  }

  /** The newest first. */
  get news(): readonly { time: number; text: string; role: number }[] {
    return news.seenOf(this).entries.toReversed();
  }
}

/** A guild with the number of its members and the combat power of all. */
export interface GuildSums {
  guild: Guild;
  members: number;
  power: number;
}

export type GuildState = ReturnType<typeof kept.of>;

/** A player's place in his guild; nothing when he has none. */
export const memberOf = ({ world, id }: Player): Member | undefined =>
  world.database.prepare<[number], Member>("SELECT * FROM members WHERE role = ?").get(id);

/** Whether a player leads a guild, or helps to lead it. */
export const isOfficer = (player: Player): boolean => (memberOf(player)?.rank ?? 0) > GuildRank.MEMBER;
