import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { feature, lastOrderOf, ok, type Player, payOrder, refuse, WealthType } from "#server/feature";

const NOT_ALLOWED = 1;
/** What was typed makes no sense. */
export const BAD_INPUT = 2;
const NO_ROOM = 3;

/** A slip of the finger must not ask for more than messages carry. */
const MOST = 999_999_999;

/** An operation of the developers' panel, or a branch of them: 112 stands in 11. */
interface Command {
  name: string;
  notice: string;
  /** Runs it with what the developer has typed; it refuses what makes no sense. */
  run?(player: Player, input: string): void;
}

const commands = new Map<number, Command>();

/** Offers an operation to developers; features bring their own. The first digits are those of its branch. */
export function offerCommand(index: number, name: string, notice: string, run?: Command["run"]): void {
  commands.set(index, { name, notice, run });
}

/** A number that was typed. */
export function readNumber(input: string, least = 1, most = MOST): number {
  const number = Number(input);
  return Number.isInteger(number) && number >= least && number <= most ? number : refuse(BAD_INPUT);
}

offerCommand(11, "道具", "发放道具与货币");
offerCommand(111, "发放", "格式：道具编号_数量，多个用|分隔，例如 701001_10000|703001_5", (player, input) => {
  const things = readPairs(input);
  const isKnown = ({ type, value }: { type: number; value: number }) =>
    value > 0 &&
    value <= MOST &&
    Number.isInteger(value) &&
    (player.world.wealthOf(type) || player.world.tables.get("mydb_item_base_tbl_utf8").find(type));
  if (!things.length || !things.every(isKnown)) refuse(BAD_INPUT);
  player.reward(things, NO_ROOM);
});

offerCommand(12, "角色", "调整角色");
offerCommand(121, "等级", "输入目标等级", (player, input) => {
  const levels = player.world.tables.get("mydb_exp_tbl").rows.length;
  player.wallet.set(WealthType.LEVEL, readNumber(input, 1, levels));
});

offerCommand(13, "时间", "让服务器的时间前进，无法后退");
offerCommand(131, "过几天", "输入天数", (player, input) =>
  letPass(player, inSeconds.day * readNumber(input || "1", 1, 365)),
);
offerCommand(132, "过几小时", "输入小时数", (player, input) =>
  letPass(player, inSeconds.hour * readNumber(input || "1", 1, 999)),
);

const letPass = ({ world }: Player, time: number): void => world.letPass(time * 1000);

offerCommand(14, "充值", "在没有支付平台的世界里完成订单");
offerCommand(141, "支付订单", "输入订单编号，不填则支付自己最近的订单", (player, input) => {
  const order = input ? readNumber(input) : lastOrderOf(player);
  if (!order || !payOrder(player.world, order)) refuse(BAD_INPUT);
});

/** The number of the whole tree: whoever asks for it gets the list of all operations. */
const ROOT = 1;

/** Only accounts that the world's settings name may do this. */
export const isDeveloper = ({ world, role }: Player): boolean => {
  const { developers } = world;
  // roles that nobody plays have no account
  if (developers.includes("*")) return role.account !== "";
  const name = world.database.prepare<[string], string>("SELECT name FROM accounts WHERE openid = ?").pluck();
  return developers.includes(name.get(role.account) ?? role.account);
};

export const developers = feature({
  "9.9"(player, { nIndex, szinput }) {
    if (!isDeveloper(player)) refuse(NOT_ALLOWED);
    if (nIndex === ROOT) {
      const info = [...commands].map(([nIndex, { name, notice }]) => ({ nIndex, OperatName: name, notice }));
      return player.send("9.8", { info });
    }
    const run = commands.get(nIndex)?.run ?? refuse(BAD_INPUT);
    run(player, szinput.trim());
    return ok;
  },
});
