import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { AttrType } from "../../attr/AttrType";
import type { Card } from "../cardBase/Card";
import { layerPicture, layersDone, realmPicture } from "../rise/realms";
import { CardCamp } from "../type/CardCamp";
import { CardJob } from "../type/CardJob";

/** What the screens have that show a single hero. */
type FactsUI = Pick<
  yingxiongxinxiUI,
  | ("labName" | "labProp" | "labTitle" | "labLevel" | "imgIcon" | "imgCampBg" | "imgJob" | "listStar")
  | ("boxRiseLev" | "imgName" | "imgLev" | "imgIns" | "labIns" | "listSkill" | "listAttrs" | "boxCP")
>;

const SKILL_WIDTH = 106;
/** What an ascended hero has done of his realm, for one whom the player only looks at. */
const ALL_LAYERS = 9;

/** Who a hero is, how strong he is and what he can do. */
export class HeroFacts<UI extends FactsUI = FactsUI> {
  protected _hero!: Card;

  constructor(protected readonly _ui: UI) {}

  render(hero: Card): void {
    this._hero = hero;
    const { labName, labProp, labTitle, labLevel, imgIcon, imgCampBg, imgJob, listStar } = this._ui;
    const { jobName = "", title = "" } = hero.Tpl ?? {};
    labName.text = hero.Name;
    labProp.text = jobName;
    labTitle.text = title && `【${title}】`;
    labLevel.text = hero.Level;
    imgIcon.resID = CardCamp.getFlagRes(hero.Camp);
    imgCampBg.resID = CardCamp.getCampFlag(hero.Camp);
    imgJob.resID = CardJob.getIcon(hero.job);
    listStar.Star = hero.Star;
    if (SysRef.cardRiseMan?.checkTpl(hero.CardID))
      this.showRealm(hero.Star, hero.OnlyID ? layersDone(hero.Task) : ALL_LAYERS);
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

  /** Shows how strong he is. */
  updateCP(): void {
    this._ui.boxCP.cp = this._hero.Cp;
    this._ui.listAttrs.array = AttrType.getRoundAttrs(this._hero.Attrs);
  }
}
