/*
 * Fills the display over a fighter's head from his Cret. The parts are looked up once by name, and
 * those marked optional may be absent from a layout, so each use checks for them. introduce and
 * showEnergy set what depends on who he is, refresh recomputes the bars from life, shields and
 * fury, and showStatuses lays out the icons. The methods share the height at which the icons stood
 * at the start.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardCamp } from "../../card/type/CardCamp";
import { partsOf } from "../../Others/ListCell";
import type { TweenProgBar } from "../TweenProgBar";

interface Parts {
  imgHPBg: Picture;
  listBuffs: List;
  labHP?: Label;
  imgCamp?: IconApe;
  labLev?: Label;
}

interface Bars {
  progHP: ProgressBar;
  progHP1: ProgressBar;
  progShield?: TweenProgBar;
  progEShield?: TweenProgBar;
  progEnergy?: TweenProgBar;
}

const FULL_ENERGY = 10_000;
/** The icons stand higher over the plate without energy. */
const PLATES = {
  low: { skin: getFullResUrl("uiACBase", "jindudi_blood1.png"), iconsUp: 5 },
  high: { skin: getFullResUrl("uiACBase", "jindudi_blood2.png"), iconsUp: 0 },
};

/** What stands over a fighter's head: life with shields, spell energy, camp, level and statuses. */
export class StageHud {
  private readonly _parts: Parts;
  private readonly _bars: Bars;
  private readonly _iconsY: number;

  constructor(private readonly _box: Container) {
    this._parts = partsOf<Parts>(_box);
    // The bars are children of the plate, not of the box.
    this._bars = partsOf<Bars>(this._parts.imgHPBg);
    // Read before showStatuses first moves the list; later heights are counted from here, so they
    // don't add up.
    this._iconsY = this._parts.listBuffs.y;
    // Hidden at first, though refresh keeps its text up to date.
    if (this._parts.labHP) this._parts.labHP.visible = false;
  }

  get visible(): boolean {
    return this._box.visible;
  }
  set visible(value: boolean) {
    this._box.visible = value;
  }

  /** Shows who the fighter is. */
  introduce(cret: Cret): void {
    const { imgCamp, labLev } = this._parts;
    if (imgCamp) imgCamp.resID = CardCamp.getFlagRes(cret.getTplInfo()?.camp ?? -1);
    if (labLev) labLev.text = cret.level;
  }

  /** Makes room for the spell energy of those who have some. */
  showEnergy(cret: Cret): void {
    const row = cret.getTplInfo();
    const hasEnergy = Boolean(row && cret.insData && CardTool.showEnergy(row, cret.insData.task));
    const { skin, iconsUp } = hasEnergy ? PLATES.high : PLATES.low;
    this._parts.imgHPBg.skin = skin;
    // A larger pivot draws the list higher: by 5 on the low plate, by nothing on the high one.
    this._parts.listBuffs.pivotY = iconsUp;
    if (this._bars.progEnergy) this._bars.progEnergy.visible = hasEnergy;
  }

  /** Life and shields share one bar; losses trail behind unless `noTween`. */
  refresh({ curHP, maxHP, curShield, curEShield, curFury }: Cret, noTween: boolean): void {
    const { progHP, progHP1, progShield, progEShield, progEnergy } = this._bars;
    // The bar stands for maxHP until life and shields together exceed it. Life 800 of 1000 with
    // shields of 300 and 100 gives 1200, so the bars are filled to 2/3, 1/4 and 1/12.
    const total = Math.max(curHP + curShield + curEShield, maxHP);
    progHP.value = progHP1.value = curHP / total;
    // Where the filled part of life ends and the first shield begins. With bars 120 wide and the
    // shares above, life takes 80, the first shield starts there and takes 30, and the second
    // starts at 110.
    let end = progHP.x + progHP.width * progHP.value;
    for (const [bar, shield] of [
      [progShield, curShield],
      [progEShield, curEShield],
    ] as const) {
      if (!bar) continue;
      // Must be set before value, so that the new value already follows it.
      bar.tween = !noTween;
      bar.value = shield / total;
      bar.x = end;
      end += bar.width * bar.value;
    }
    if (progEnergy) {
      progEnergy.tween = !noTween;
      progEnergy.value = curFury / FULL_ENERGY;
    }
    if (this._parts.labHP) this._parts.labHP.text = `${curHP}/${maxHP}`;
  }

  /** From here on losses of shields show at once. */
  stopTrails(): void {
    // Holds until the next refresh, which sets the trails anew from its noTween.
    for (const bar of [this._bars.progShield, this._bars.progEShield]) if (bar) bar.tween = false;
  }

  /** Their icons pile up over the bars. */
  showStatuses(cret: Cret | undefined): void {
    const { listBuffs: list } = this._parts;
    list.array = cret ? [...cret.stateArr] : [];
    // Nine statuses at four in a row need three rows, so the list rises by two of its heights.
    // Without statuses there are 0 rows, and the lower bound of 0 keeps it from sinking.
    const rows = Math.ceil(list.array.length / list.repeatX);
    list.y = this._iconsY - Math.max(0, rows - 1) * list.height;
  }
}
