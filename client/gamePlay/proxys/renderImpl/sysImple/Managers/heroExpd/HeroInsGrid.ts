/*
 * Draws one hero cell with a life bar, an optional mark for hired heroes and a gray look for the
 * fallen. Both render and clicked read the hero's ext, which may be missing.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardGrid, type HeroParts } from "../card/runtime/CardGrid";
import { found } from "../found";

interface Parts extends HeroParts {
  progHP: ProgressBar;
  /** Somebody has lent him. */
  imgHired?: Container;
}

/** A hero of the expedition with what is left of his life. */
export class HeroInsGrid extends CardGrid<Parts> {
  protected override render(hero: Card): void {
    super.render(hero);
    const { progHP, imgHired } = this.parts;
    // Without ext the defaults give 1 / 1, a full bar and no hired mark. With 300 of 1200 left the
    // bar stands at 0.25.
    const { hpnow = 1, hpMax = 1, hireOnlyId = 0 } = hero.ext ?? {};
    progHP.value = Math.min(1, hpnow / hpMax);
    if (imgHired) imgHired.visible = hireOnlyId !== 0;
    this.gray = hpnow === 0;
  }

  protected override clicked(): void {
    const hero = this.dataSource;
    if (!hero) return;
    // Monsters keep the inherited click; a hired hero gets just a message, and an own one is
    // looked up by OnlyID.
    if (CretType.isMonster(hero.CardID)) super.clicked();
    else if (hero.ext?.hireOnlyId) SendMsgTools.message("无法查看雇佣来的英雄");
    else found("CardPanel")?.getMe().openCard(CardTool.getCard(hero.OnlyID));
  }
}
