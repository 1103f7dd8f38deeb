import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../../found";
import { QualityType } from "../../../item/QualityType";
import { MessageBox } from "../../../messageBox/MessageBox";
import type { Card } from "../../cardBase/Card";
import { CardTool } from "../../cardBase/CardTool";
import { CardGrid, type HeroParts } from "../../runtime/CardGrid";
import { screenOf } from "../lineUpScreens";

interface Parts extends HeroParts {
  /** The tick: he is in the line-up. */
  team: Container;
  /** Darkens him: he or one of his family is there. */
  imask: Container;
  name: Label;
  /** The life that he has left, in modes that go on with it. */
  imgHP: Container;
  progHP: ProgressBar;
  imgDead: Container;
  /** Somebody has lent him to the player. */
  imgHired: Container;
  imgIsFree: Container;
}

/** A longer press shows the hero instead of choosing him. */
const HOLD = 1000;
const FAMILY_IS_THERE = "已有同名英雄出阵";
const LEAVES_OTHER_TEAM = "其他队伍已上阵了该英雄，若要此队伍中上阵，则系统会自动卸下其他队伍中的英雄，是否确定";

/** A hero who could stand in the line-up. A tap puts him there or takes him away. */
export class CardFormatBox extends CardGrid<Parts> {
  protected override prepare(): void {
    super.prepare();
    this.on("click", this, this.release);
  }

  protected override render(hero: Card): void {
    super.render(hero);
    const { team, imask, name, imgIsFree } = this.parts;
    const { ticked, masked } = screenOf(this).standingOf(hero);
    const isBusy = hero.Data.fighting === true;
    team.visible = ticked && !isBusy;
    imask.visible = masked || isBusy;
    imgIsFree.visible = isContestOpen() && SysRef.zhuwangHeroPool?.isFree(hero.CardID) === true;
    name.text = hero.Name;
    name.color = QualityType.getColor(hero.Quality);
    this.gray = (masked && !ticked) || CardTool.checkGray(hero);
    this.showLife(hero);
  }

  private showLife({ ext }: Card): void {
    const { imgHP, progHP, imgDead, imgHired } = this.parts;
    imgHP.visible = progHP.visible = ext !== undefined;
    imgDead.visible = ext?.hpnow === 0;
    imgHired.visible = ext !== undefined && ext.hireOnlyId !== 0;
    if (ext) progHP.value = Math.min(1, ext.hpnow / ext.hpMax);
  }

  // ---- the finger

  /** The portrait is no button of its own here. */
  protected override clicked(): void {}

  private release(): void {
    const hero = this.dataSource;
    if (!hero) return;
    if (pointer.heldFor > HOLD && !isContestOpen()) showDetails(hero);
    else this.choose(hero);
  }

  private choose(hero: Card): void {
    const screen = screenOf(this);
    const { ticked, masked, mulTeamType, mulSign } = screen.standingOf(hero);
    if (hero.ext?.hpnow === 0) SendMsgTools.message("英雄已阵亡");
    else if (hero.Data.fighting) SendMsgTools.message("不能出战正防守城池的英雄");
    else if (mulTeamType) this.fetch(hero, mulTeamType);
    else if (ticked) screen.delCard(hero);
    else if (masked) SendMsgTools.message(FAMILY_IS_THERE);
    else if (mulSign) SendMsgTools.message(`不能同时上阵${mulSign}名同名英雄`);
    else screen.addCard(hero);
  }

  /** Asks before he leaves another team. */
  private fetch({ Sign, OnlyID }: Card, team: number): void {
    const screen = screenOf(this);
    if (screen.SaveCard.includes(Sign)) SendMsgTools.message(FAMILY_IS_THERE);
    else MessageBox.showMsg(LEAVES_OTHER_TEAM, () => screen.replaceCard(OnlyID, team));
  }
}

/** The contest of kings has heroes of its own, of whom nothing more is to be seen. */
const isContestOpen = (): boolean => SysRef.zhuwangFmtManager?.isOpen === true;

function showDetails(hero: Card): void {
  if (CretType.isMonster(hero.CardID)) found("MonsCardPanel")?.getMe().openCard(hero);
  else if (hero.OnlyID >= 0) found("CardPanel")?.getMe().openCard(hero);
}
