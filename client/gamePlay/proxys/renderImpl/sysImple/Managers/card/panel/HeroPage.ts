import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { AttrType } from "../../attr/AttrType";
import { CPChangeTip } from "../../rolePortrait/CPChangeTip";
import { CardAttrPanel } from "../CardAttrPanel";
import type { Card } from "../cardBase/Card";
import { layerPicture, layersDone, realmPicture } from "../rise/realms";
import { LENT_LEVEL } from "../runtime/CardGrid";
import { CardCamp } from "../type/CardCamp";
import { CardJob } from "../type/CardJob";
import type { HeroPart } from "./HeroPart";

const SKILL_WIDTH = 106;
/** What an ascended hero has done of his realm, for one whom the player only looks at. */
const ALL_LAYERS = 9;

/** Who a hero is, how strong he is and what he can do. */
export class HeroPage implements HeroPart {
  private readonly _levelColor: string;
  private _hero!: Card;
  /** His combat power as it was shown last, to tell how it grows. */
  private _power = 0;

  constructor(private readonly _ui: yingxiongxinxiUI) {
    this._levelColor = _ui.labLevel.color;
  }

  /** Another hero comes, whose power isn't to be compared with this one's. */
  changeHero(): void {
    this._power = 0;
  }

  render(hero: Card): void {
    this._hero = hero;
    const { labName, labProp, labTitle, labLevel, imgIcon, imgCampBg, imgJob, listStar, btnLock } = this._ui;
    const { jobName = "", title = "" } = hero.Tpl ?? {};
    labName.text = hero.Name;
    labProp.text = jobName;
    labTitle.text = title && `【${title}】`;
    labLevel.text = hero.Level;
    labLevel.color = SysRef.levCrystalManager?.isAdded(hero.OnlyID) ? LENT_LEVEL : this._levelColor;
    imgIcon.resID = CardCamp.getFlagRes(hero.Camp);
    imgCampBg.resID = CardCamp.getCampFlag(hero.Camp);
    imgJob.resID = CardJob.getIcon(hero.job);
    listStar.Star = hero.Star;
    btnLock.selected = !hero.locked;
    if (SysRef.cardRiseMan?.checkTpl(hero.CardID)) this.showRealm(hero.Star, hero.OnlyID ? layersDone(hero.Task) : ALL_LAYERS);
    else this.showRank(hero.Insqua);
    this.showSkills(hero);
    this.updateCP();
  }

  /** How far an ascended hero has come in his realm. */
  showRealm(star: number, layer: number): void {
    const { boxRiseLev, imgIns, imgName, imgLev } = this._ui;
    imgName.skin = realmPicture(star);
    imgLev.skin = layerPicture(layer);
    boxRiseLev.visible = true;
    imgIns.visible = false;
  }

  showRank(rank: number, shown = rank): void {
    const { boxRiseLev, imgIns, labIns } = this._ui;
    labIns.text = `${StrTools.uint2Chinese(shown)}\n阶`;
    imgIns.visible = rank > 0;
    boxRiseLev.visible = false;
  }

  private showSkills({ showSkills }: Card): void {
    const { listSkill } = this._ui;
    listSkill.array = showSkills;
    listSkill.width = showSkills.length * SKILL_WIDTH + Math.max(0, showSkills.length - 1) * listSkill.spaceX;
  }

  /** Shows how strong he is; the player sees when he has become stronger. */
  updateCP(): void {
    const { boxCP, boxCP1, boxCP2, listAttrs } = this._ui;
    const power = this._hero.Cp;
    if (this._power && power > this._power) CPChangeTip.getMe().showCPChange(this._power, power);
    this._power = power;
    for (const box of [boxCP, boxCP1, boxCP2]) box.cp = power;
    listAttrs.array = AttrType.getRoundAttrs(this._hero.Attrs);
  }

  press(target: Container): boolean {
    if (target !== this._ui.btnAttr) return false;
    CardAttrPanel.getMe().open({ card: this._hero });
    return true;
  }
}

