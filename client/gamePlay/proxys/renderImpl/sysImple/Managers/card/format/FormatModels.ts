import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import type { Card } from "../cardBase/Card";

/** Holds the figures of a line-up, so that its battles begin at once. */
export class FormatModels {
  private _urls: string[] = [];

  hold(cards: readonly Card[]): void {
    const before = this._urls;
    this._urls = cards.map(({ Tpl }) => getFullResUrl("avatar", `${Tpl.sceneModel}.sk`));
    for (const url of this._urls) SkTplRef.refTpl(this, url, () => {});
    for (const url of before) if (!this._urls.includes(url)) SkTplRef.releaseTpl(this, url);
  }
}
