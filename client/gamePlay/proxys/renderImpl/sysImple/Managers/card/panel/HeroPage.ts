import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { CPChangeTip } from "../../rolePortrait/CPChangeTip";
import { CardAttrPanel } from "../CardAttrPanel";
import type { Card } from "../cardBase/Card";
import { LENT_LEVEL } from "../runtime/CardGrid";
import { HeroFacts } from "./HeroFacts";
import type { HeroPart } from "./HeroPart";

/** The first page of a hero's screen, on which the player sees him grow. */
export class HeroPage extends HeroFacts<yingxiongxinxiUI> implements HeroPart {
  private readonly _levelColor: string;
  /** His combat power as it was shown last, to tell how it grows. */
  private _power = 0;

  constructor(ui: yingxiongxinxiUI) {
    super(ui);
    this._levelColor = ui.labLevel.color;
  }

  /** Another hero comes, whose power isn't to be compared with this one's. */
  changeHero(): void {
    this._power = 0;
  }

  override render(hero: Card): void {
    const { labLevel, btnLock } = this._ui;
    super.render(hero);
    labLevel.color = SysRef.levCrystalManager?.isAdded(hero.OnlyID) ? LENT_LEVEL : this._levelColor;
    btnLock.selected = !hero.locked;
  }

  /** The player sees when he has become stronger. */
  override updateCP(): void {
    super.updateCP();
    const { boxCP, boxCP1, boxCP2 } = this._ui;
    const power = boxCP.cp;
    if (this._power && power > this._power) CPChangeTip.getMe().showCPChange(this._power, power);
    this._power = power;
    for (const box of [boxCP1, boxCP2]) box.cp = power;
  }

  press(target: Container): boolean {
    if (target !== this._ui.btnAttr) return false;
    CardAttrPanel.getMe().open({ card: this._hero });
    return true;
  }
}
