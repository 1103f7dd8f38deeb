import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SkTplRef } from "#client/gamePlay/proxys/avatarImpl/animation/SkTplRef";
import type { Card } from "../cardBase/Card";

/** Holds the figures of a line-up, so that its battles begin at once. */
export class FormatModels {
  private _urls: ReadonlySet<string> = new Set();

  hold(cards: readonly Card[]): void {
    const before = this._urls;
    // a hero that the tables lack has no figure
    const models = cards.flatMap(({ Tpl }) => Tpl?.sceneModel ?? []);
    const urls = new Set(models.map(model => getFullResUrl("avatar", model, `${model}.sk`)));
    this._urls = urls;
    for (const url of urls) if (!before.has(url)) SkTplRef.refTpl(this, url, () => {});
    for (const url of before) if (!urls.has(url)) SkTplRef.releaseTpl(this, url);
  }
}
