import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { NewWealthType } from "#client/gamePlay/proxys/logicImpl/types/NewWealthType";
import {
  canReach,
  levelCap,
  levelLimit,
  levelsOfTasks,
  nextRaise,
  type Raise,
} from "#client/gamePlay/rules/heroGrowth";
import type { HeroLevel, HeroRank } from "#client/gamePlay/rules/heroTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { CoinType } from "../../shop/CoinType";
import { CardupTip } from "../CardupTip";
import type { Card } from "../cardBase/Card";
import { doneTasks } from "../cardBase/starTasks";
import { CardCmd } from "../cmd/CardCmd";
import type { HeroPart } from "./HeroPart";

const ENOUGH = "#fff5c2";
const SHORT = "#fa5050";
/** From the first cost to the second. */
const GAP = 20;
/** The rank of heroes with more stars than any rank takes. */
const MAX_INS = 6;

const levels = (): readonly HeroLevel[] => QueryTools.getTplList("mydb_yingxiongshengji_tbl") ?? [];
const levelRow = (level: number): HeroLevel | undefined => QueryTools.findTpl(level, "mydb_yingxiongshengji_tbl");
const rankRow = (rank: number): HeroRank | undefined => QueryTools.findTpl(rank, "mydb_yingxiongjinjie_tbl");

/** The wallet's type of the currency that a cost names. */
const wealthOf = (currency: number): number => NewWealthType.getWealth(currency) ?? currency;

const held = (currency: number): number => world.data.wealth.getNumByType(wealthOf(currency));

/** So many levels his finished star tasks open. */
const taskLevels = ({ CardID, Task }: Card): number => levelsOfTasks(doneTasks(CardID, Task));

/** So many levels a press of the button raises a hero now, and what they cost; nothing when not even one. */
export function checkUpLev(hero: Card): Raise | undefined {
  const limit = levelLimit(levels(), { rank: hero.Insqua, star: hero.Star }, doneTasks(hero.CardID, hero.Task));
  return nextRaise(levels(), hero.Level, limit, held);
}

/** Whether the player has what the next rank takes. */
function canPayRank({ Insqua }: Card): boolean {
  const next = rankRow(Insqua + 1);
  if (!next) return false;
  const [currency, amount] = next.costWealth.split("_").map(Number);
  const [item, count] = next.costItem.split("_").map(Number);
  return held(currency) >= amount && world.data.bag.getItemCountByBaseId(item) >= count;
}

/** Whether a hero waits for a rank that the player can pay. */
export function canRankUp(hero: Card): boolean {
  const next = levelRow(hero.Level + 1);
  return next !== undefined && next.star <= hero.Star + next.task && next.insqua > hero.Insqua && canPayRank(hero);
}

const isInCrystal = ({ OnlyID }: Card, ask = false): boolean => Boolean(SysRef.levCrystalManager?.isAdded(OnlyID, ask));

/** The next level of a hero, or the rank that has to come first. */
export class LevelUp implements HeroPart {
  private _hero!: Card;

  constructor(private readonly _ui: yingxiongxinxiUI) {}

  render(hero: Card): void {
    this._hero = hero;
    const { labFull, btnQuaUp, btnLevUp, imgTipQua, boxUp } = this._ui;
    const next = hero.Level < this.findCap(hero) ? levelRow(hero.Level + 1) : undefined;
    const isNear = next !== undefined && canReach(next, hero.Star, hero.Insqua);
    labFull.visible = !isNear;
    boxUp.visible = isNear;
    btnQuaUp.visible = next !== undefined && !isNear && next.insqua > hero.Insqua;
    btnLevUp.visible = !btnQuaUp.visible;
    imgTipQua.visible = btnQuaUp.visible && canPayRank(hero);
    btnLevUp.gray = isInCrystal(hero) || !isNear;
    btnLevUp.meaning = hero.OnlyID;
    if (hero.OnlyID) this.showCosts(checkUpLev(hero), levelRow(hero.Level + 1));
  }

  /** The highest level of his star. */
  private findCap(hero: Card): number {
    const ranks = (QueryTools.getTplList("mydb_yingxiongjinjie_tbl") ?? []).filter(({ star }) => star === hero.Star);
    return levelCap(levels(), ranks.at(-1)?.id ?? MAX_INS, hero.Star) + taskLevels(hero);
  }

  private showCosts(raise: Raise | undefined, next: HeroLevel | undefined): void {
    const { labCost1, labCost2, btnLevUp, imgTipUp } = this._ui;
    const [first, second] = next?.cost2 ?? [];
    if (raise) {
      showCost(labCost1, raise.sum1);
      showCost(labCost2, raise.sum2);
    } else {
      showCost(labCost1, first?.value, first && held(first.type));
      showCost(labCost2, second?.value, second && held(second.type));
    }
    btnLevUp.label = raise ? `升${raise.time}级` : "升 级";
    imgTipUp.visible = raise !== undefined && !btnLevUp.gray;
    this.placeCosts();
  }

  private placeCosts(): void {
    const { labCost1, labCost2, boxCost, boxCost1, boxCost2 } = this._ui;
    boxCost1.width = labCost1.x + labCost1.textWidth;
    boxCost2.x = boxCost1.x + boxCost1.width + GAP;
    boxCost2.width = labCost2.x + labCost2.textWidth;
    boxCost.width = boxCost2.x + boxCost2.width;
  }

  press(target: Container): boolean {
    const { btnLevUp, btnQuaUp } = this._ui;
    if (target === btnLevUp) this.raise();
    else if (target === btnQuaUp) CardupTip.getMe().open(this._hero);
    else return false;
    return true;
  }

  /** The crystal lends him its level; he has to leave it to have one of his own. */
  private raise(): void {
    if (isInCrystal(this._hero, true)) return;
    const missing = levelRow(this._hero.Level + 1)?.cost2.find(({ type, value }) => held(type) < value);
    if (missing && this._ui.boxUp.visible) this.tellShortage(missing.type);
    else SysRef.sendRpcNotice(CardCmd.REQ_UPGRADE, { heroOnlyId: this._hero.OnlyID });
  }

  private tellShortage(currency: number): void {
    SendMsgTools.message("资源不足");
    CoinType.getCoinWay(CoinType.getTypeByWealthType(wealthOf(currency)));
  }
}

function showCost(label: Label, cost: number | undefined, purse = Number.POSITIVE_INFINITY): void {
  label.text = cost === undefined ? "" : StrTools.getCurrencyStr(cost);
  label.color = cost !== undefined && cost > purse ? SHORT : ENOUGH;
}
