/*
 * Adds the chosen stage's first condition to the line-up screen. Whenever the line-up is
 * refreshed, the base class goes first; then the placed heroes are checked and the number in the
 * condition's text turns green or red.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { conditionsOf, isMet } from "#client/gamePlay/rules/gemDungeon";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { CardFormatManager } from "../card/format/CardFormatManager";
import { single } from "../Others/single";

const SIZE = 26;
const colors = { plain: "#c5c5c5", met: "#15d334", missing: "#fa5050" };

/** The line-up for the gem dungeon, with what the chosen stage asks for its first star. */
export class GemFormat extends CardFormatManager {
  static readonly getMe = single(() => create(GemFormat));

  override initPanel(): void {
    super.initPanel();
    this._ui.boxGem.visible = true;
    UIStage.getInstance().setFriend(this, SysRef.gemInsManager);
  }

  protected override refreshMyFmt(): void {
    super.refreshMyFmt();
    const stage = SysRef.gemInsManager.data?.tpl;
    if (!stage) return;
    const heroes = this.placed.map(({ hero: { Camp: camp, job, Star: star, Level: level } }) => ({
      camp,
      job,
      star,
      level,
    }));
    const number = String(stage.con1Parm);
    // "至少上阵1个水系英雄" with con1Parm 1 becomes "至少上阵", "1" and "个水系英雄", and only the middle shows the
    // result. If the number isn't in the text, all of it stays plain and the two empty parts add
    // nothing.
    const place = stage.showCon1.indexOf(number);
    const parts = place < 0 ? [stage.showCon1, "", ""] : splitAt(stage.showCon1, place, number.length);
    const middle = isMet(conditionsOf(stage)[0], heroes) ? colors.met : colors.missing;
    this._ui.htmlDesc.html = [colors.plain, middle, colors.plain]
      .map((color, index) => parts[index] && RTTool.cStr(parts[index], color, SIZE))
      .join("");
  }
}

const splitAt = (text: string, place: number, length: number): string[] => [
  text.slice(0, place),
  text.slice(place, place + length),
  text.slice(place + length),
];
