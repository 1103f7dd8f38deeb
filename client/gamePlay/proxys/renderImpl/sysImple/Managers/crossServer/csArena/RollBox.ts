import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { CostMessageBox } from "../../Others/CostMessageBox";
import type { NamedItem } from "../../Others/IconGridNameCell";
import { IconGridNameCellL } from "../../Others/IconGridNameCellL";
import { CoinType } from "../../shop/CoinType";

/** A card with a prize of a challenge. */
export interface PrizeCard extends NamedItem {
  got: boolean;
  /** From the left, from 0. */
  index: number;
  /** The challenge that has brought it. */
  fightid: number;
  /** The cards that are taken, a bit for each. */
  state: number;
}

interface Parts {
  bg: Container;
  /** Takes the card when another one was free. */
  done: Button;
  /** The back of the card. */
  iMask: Container;
}

const TURN = 300;

/** The price of the next card; empty when only the server knows it. */
function priceAfter(state: number): number | "" {
  const taken = [0, 1, 2].filter(card => state & (1 << card)).length;
  const price = taken > 1 ? constants.CROSS_ARENA_THIRD_CARD : constants.CROSS_ARENA_SECOND_CARD;
  return QueryTools.getConstant(price) || "";
}

/** One of three cards, which lie face down until the player has taken one. */
export class RollBox extends IconGridNameCellL<PrizeCard, Parts> {
  private _hasEff = false;

  get hasEff(): boolean {
    return this._hasEff;
  }

  protected override prepare(): void {
    const { done, iMask } = this.parts;
    // the click goes on to the list, which a guide may point at
    for (const part of [done, iMask]) part.on("click", this, this.choose);
  }

  protected override render(card: PrizeCard): void {
    super.render({ ...card, setGray: card.got });
    const { done, iMask } = this.parts;
    iMask.visible = card.state === 0;
    done.visible = card.state !== 0 && !card.got;
    done.label = `　${priceAfter(card.state)} 翻开`;
  }

  private choose(): void {
    const card = this.dataSource;
    if (!card) return;
    const { csArenaManager } = SysRef;
    const take = (): void => csArenaManager.takeCard(card);
    if (card.state) {
      // the question would name a price that is just rising
      if (csArenaManager.isTaking) return;
      const desc = RTTool.cStr("是否花费元宝再翻开一张牌？", "#87655e", 28);
      CostMessageBox.getMe().open({ desc, coin: CoinType.YB, num: priceAfter(card.state), fun: take });
    } else if (!csArenaManager.hasTaken(card.fightid) && !this.isAnyTurning) this.showEff(take);
  }

  /** Only one of the three is free, however fast the fingers are. */
  private get isAnyTurning(): boolean {
    return this.parent?.children.some(other => other instanceof RollBox && other.hasEff) ?? false;
  }

  /** Turns a card that lies face down. */
  showEff(done: () => void): void {
    if (this.dataSource?.state) return done();
    const { iMask, bg, name, ctn } = this.parts;
    const setFace = (isShown: boolean): void => {
      for (const part of [bg, name, ctn]) if (part) part.visible = isShown;
    };
    this._hasEff = true;
    setFace(false);
    Tween.to<Container>(iMask, { scaleX: 0 }, TURN, {
      done: () =>
        Tween.to<Container>(iMask, { scaleX: 1 }, TURN, {
          done: () => {
            setFace(true);
            this._hasEff = false;
            done();
          },
        }),
    });
  }
}
