import { stageKinds } from "#client/gamePlay/rules/expedition";
import { emExpeditionRet } from "#messages/codes";
import { type Player, type Row, refuse } from "#server/feature";
import { rewardAt } from "./rewards";
import { changeLives, finish, kindAt, levelOf, type Run } from "./run";
import { goodsAt, guestsAt } from "./stops";

const { EC_CHOOSE_REPEAT, EC_ITEM, EC_ERR_LEVEL, EC_ERR_TAR, EC_NOBAG } = emExpeditionRet;

/** What a fountain gives back, and what is left of those whom a shrine revives, as parts of a whole life. */
const refreshment = 0.5;
const revival = 0.5;

type Visit = (player: Player, run: Run, index: number, parm: number) => void;

const healing =
  (change: (life: number) => number): Visit =>
  (player, run, index) => {
    changeLives(run, change);
    finish(player, run, index);
  };

/** What happens on stages where nobody fights, by their kinds. Shops stay open until the player leaves. */
export const visits: { readonly [kind: number]: Visit | undefined } = {
  [stageKinds.FUNTAIN]: healing(life => life && Math.min(life + refreshment, 1)),
  [stageKinds.REVIVE]: healing(life => life || revival),
  [stageKinds.SHOP](_player, run, index) {
    run.begun = { index, offer: [], bought: [] };
  },
  [stageKinds.TAVERN](player, run, index, id) {
    const guests = guestsAt(player, run, levelOf(run) + 1, index);
    run.hired.push(guests.find(({ hero }) => hero.cardonlyid === id) ?? refuse(EC_ERR_TAR));
    finish(player, run, index);
  },
  [stageKinds.TREASURE](player, run, index) {
    player.reward(rewardAt(player, run, index), EC_NOBAG);
    finish(player, run, index);
  },
};

/** The open shop, in which the player may buy. */
export function openShop(player: Player, run: Run) {
  const { begun } = run;
  const level = levelOf(run) + 1;
  if (!begun || kindAt(run, level, begun.index) !== stageKinds.SHOP) return refuse(EC_ERR_LEVEL);
  const goods = goodsAt(player, run, level, begun.index);
  return {
    ...begun,
    level,
    /** Buys goods by their number, from 1; the last ones close the shop. */
    buy(id: number): void {
      const row = goods[id - 1] ?? refuse(EC_ERR_LEVEL);
      if (begun.bought.includes(id)) refuse(EC_CHOOSE_REPEAT);
      pay(player, row);
      begun.bought.push(id);
      if (begun.bought.length === goods.length) this.leave();
    },
    leave: () => finish(player, run, begun.index),
  };
}

function pay(player: Player, goods: Row): void {
  player.pay([{ type: goods.number("货币类型"), value: goods.number("货币数量") }], EC_ITEM);
  player.reward(goods.pairs("物品和数量"), EC_NOBAG);
}
