/*
 * Lets guild members buy an ordinary skill step by step, and talents and battle skills level by
 * level, separately for each job, and give them up again for a price. A request is checked for
 * membership and job, goes on to learning or resetting, and then the job's heroes are marked as
 * changed and the player is told his new state. Progress lies in one record per player; the table
 * rows found by job and level supply costs, conditions, attributes and refunds. The hero hooks
 * read the same record, so leaving a guild silences the bonuses without erasing anything.
 */
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { constants } from "#client/gamePlay/rules/constants";
import {
  BATTLE_SKILLS,
  type GuildSkill,
  guildSkill,
  JOBS,
  levelKey,
  lowestTalent,
  opensStep,
  othersSuffice,
  resetPrice,
  stepKey,
  suffices,
  TALENTS,
} from "#client/gamePlay/rules/guildSkills";
import { EmClanRet, stQueryClanSkillOpt } from "#messages/codes";
import { answeredAs, feature, type Player, record, refuse, WealthType } from "#server/feature";
import { memberOf } from "./Guild";

const { EC_NOT_CLAN_MEMBER, EC_POOL_CONTRI, EC_POOL_GOLD, EC_CLANGUILDSKILL_MAX } = EmClanRet;
const {
  EC_CLANSKILL_OTHERORDER,
  EC_CLANSKILL_JOBNORMALSKILL,
  EC_CLANSKILL_JOBSKILLLEV,
  EC_CLANSKILL_THREEJOBSKILLLEV,
  EC_CLANSKILL_RESETNORES,
  EC_CLANSKILL_NOSKILL,
  EC_CLANSKILL_RESETSUCC,
  EC_CLANSKILL_NOITEM,
  EC_CLANSKILL_UPGRADESUCC,
} = EmClanRet;

/** The kinds of battles in which players meet: talents and battle skills count in these only. */
const duels = new Set([3, 12, 13, 19, 21, 22, 23, 24, 33, 36, 38, 40]);

/**
 * Types as they occur in a row's `cost1`. They key `empty`, which picks the refusal code for the
 * currency that runs short.
 */
const GOLD = 1;
const CONTRIBUTION = 6;

/** What a player has learned, each list by the jobs. It stays with him, but counts only while he has a guild. */
const kept = record("guildSkills", () => ({
  /** Steps of the ordinary skill. */
  steps: JOBS.map(() => 0),
  /** Levels of the talents, and then of the battle skills. */
  levels: JOBS.map(() => new Array<number>(TALENTS + BATTLE_SKILLS).fill(0)),
  /** How often each was given up. */
  stepResets: JOBS.map(() => 0),
  levelResets: JOBS.map(() => 0),
}));

const findRow = ({ world }: Player, key: number): GuildSkill | undefined =>
  world.tables.get("mydb_guildskill_tbl").find(key)?.as(guildSkill);

/** The rows of all talents and battle skills of a job that he has learned. */
const learnedOf = (player: Player, job: number): GuildSkill[] =>
  kept
    .seenOf(player)
    .levels[job].flatMap((level, index) => (level && findRow(player, levelKey(job, index + 1, level))) || []);

/**
 * Levels are stored by position but sent with ids that count from 1: a 3 at index 1 of job 0 goes
 * out as jobtype 0, skillid 2, level 3. Skills at level 0 are left out.
 */
function tell(player: Player): void {
  const { steps, levels, stepResets, levelResets } = kept.seenOf(player);
  const learned = levels.flatMap((list, jobtype) =>
    list.map((level, index) => ({ jobtype, skillid: index + 1, level })),
  );
  player.send("6.113", {
    normalskillorders: steps,
    pvpskillinfos: learned.filter(({ level }) => level),
    normalskillresetcount: stepResets,
    pvpskillresetcount: levelResets,
  });
}

/**
 * Must run after the record was altered, since both the heroes' values and the message are drawn
 * from it.
 */
function changed(player: Player, job: number): void {
  const { heroes } = player;
  for (const hero of heroes.all) if (heroes.formOf(hero).job === job) heroes.change(hero);
  tell(player);
}

// ---- learning

const empty: { readonly [currency: number]: number } = { [GOLD]: EC_POOL_GOLD, [CONTRIBUTION]: EC_POOL_CONTRI };

function pay(player: Player, { cost1, cost2 }: GuildSkill): void {
  // Paid one by one, so that a refusal can name the currency that is lacking.
  for (const cost of cost1) player.pay([cost], empty[cost.type]);
  player.pay(cost2, EC_CLANSKILL_NOITEM);
}

function learnStep(player: Player, job: number): void {
  const { steps } = kept.of(player);
  const next = findRow(player, stepKey(job, steps[job] + 1)) ?? refuse(EC_CLANGUILDSKILL_MAX);
  // Gets the steps of all jobs, so progress in another job can hold this one back.
  if (!opensStep(next, steps)) refuse(EC_CLANSKILL_OTHERORDER);
  // Payment comes before the step is raised: a refused payment leaves the step as it was.
  pay(player, next);
  steps[job]++;
}

function learnLevel(player: Player, job: number, order: number): void {
  const { steps, levels } = kept.of(player);
  // An order outside the list gives undefined and is refused, while level 0 passes, because `??`
  // lets zero through.
  const level = levels[job][order - 1] ?? refuse(EC_CLANSKILL_NOSKILL);
  if (steps[job] < player.world.tables.constant(constants.GUILD_TALENT_STEP)) refuse(EC_CLANSKILL_JOBNORMALSKILL);
  const next = findRow(player, levelKey(job, order, level + 1)) ?? refuse(EC_CLANGUILDSKILL_MAX);
  // One value for each job; both conditions below compare the row with this list.
  const lowest = levels.map(lowestTalent);
  if (!suffices(next, lowest)) refuse(EC_CLANSKILL_JOBSKILLLEV);
  if (!othersSuffice(next, lowest)) refuse(EC_CLANSKILL_THREEJOBSKILLLEV);
  pay(player, next);
  levels[job][order - 1]++;
}

// ---- giving up

/** Pays for it and gives back what it has cost. Contribution that comes back wasn't won anew. */
function giveUp(player: Player, price: number, rows: readonly GuildSkill[]): void {
  const { wallet, world } = player;
  // The price is taken first, so nothing is given back to a player who can't pay.
  if (!wallet.spend(WealthType.YB, price)) refuse(EC_CLANSKILL_RESETNORES);
  const things = rows.flatMap(({ resetBack }) => readPairs(resetBack));
  const isContribution = ({ type }: Pair): boolean => world.wealthOf(type) === WealthType.CONTRIBUTE;
  const contribution = things.filter(isContribution).reduce((sum, { value }) => sum + value, 0);
  // Set directly instead of gained: with 200 in the wallet and returns of 50 and 30, it becomes
  // 280. `show` still lists these along with the rest.
  wallet.set(WealthType.CONTRIBUTE, wallet.get(WealthType.CONTRIBUTE) + contribution);
  player.gain(things.filter(thing => !isContribution(thing)));
  player.show(things);
}

function resetSteps(player: Player, job: number): void {
  const { steps, stepResets } = kept.of(player);
  const row = findRow(player, stepKey(job, steps[job])) ?? refuse(EC_CLANSKILL_NOSKILL);
  // The first reset of a job costs a fixed constant, later ones what the row of the present step
  // asks.
  const price = stepResets[job] ? row.resetCost[0].value : player.world.tables.constant(constants.GUILD_SKILL_RESET);
  giveUp(player, price, [row]);
  steps[job] = 0;
  stepResets[job]++;
}

function resetLevels(player: Player, job: number): void {
  const { levels, levelResets } = kept.of(player);
  const { tables } = player.world;
  // Collected before the levels are cleared, because price and refund both come from these rows.
  const learned = learnedOf(player, job);
  if (!learned.length) refuse(EC_CLANSKILL_NOSKILL);
  const price = levelResets[job]
    ? resetPrice(learned, tables.constant(constants.GUILD_TALENT_RESET_LEAST))
    : tables.constant(constants.GUILD_TALENT_RESET);
  giveUp(player, price, learned);
  // Clears the whole job, talents and battle skills alike; no single one can be given up.
  levels[job].fill(0);
  levelResets[job]++;
}

/** Members learn skills for all their heroes of a job. */
export const guildSkills = feature({
  order: 5,
  enter: tell,
  hears(player, { name }) {
    if (name === "guildJoined") tell(player);
  },
  shows(player) {
    const { steps, levels } = kept.seenOf(player);
    // Job after job in one flat list: skill `s` of job `j` stands at j * (TALENTS + BATTLE_SKILLS)
    // + s - 1.
    return { normalclanskillinfo: steps, pvpclanskillinfo: levels.flat() };
  },
  heroes: {
    attributes(player, hero) {
      const { job } = player.heroes.formOf(hero);
      const step = kept.seenOf(player).steps[job];
      return (step && memberOf(player) && findRow(player, stepKey(job, step))?.attrs) || [];
    },
    inBattle(player, hero, kind) {
      const learned = duels.has(kind) ? learnedOf(player, player.heroes.formOf(hero).job) : [];
      if (!learned.length || !memberOf(player)) return {};
      return {
        attributes: sumAttributes(...learned.map(({ attrs }) => attrs)),
        skills: learned.flatMap(({ skillEn }) => skillEn.map(({ type: id, value: level }) => ({ id, level }))),
      };
    },
  },

  "6.114": answeredAs("6.1", (player, { clanskilltype, jobtype, skillid, opttype }) => {
    if (!memberOf(player)) refuse(EC_NOT_CLAN_MEMBER);
    // The job serves as an index into every list of the record, so an unknown one must stop here.
    if (!(JOBS as readonly number[]).includes(jobtype)) refuse(EC_CLANSKILL_NOSKILL);
    const isReset = opttype === stQueryClanSkillOpt.CSOT_RESET;
    // Zero means the ordinary skill, anything else talents and battle skills. Every option but a
    // reset counts as learning.
    if (clanskilltype) isReset ? resetLevels(player, jobtype) : learnLevel(player, jobtype, skillid);
    else isReset ? resetSteps(player, jobtype) : learnStep(player, jobtype);
    changed(player, jobtype);
    return isReset ? EC_CLANSKILL_RESETSUCC : EC_CLANSKILL_UPGRADESUCC;
  }),
});
