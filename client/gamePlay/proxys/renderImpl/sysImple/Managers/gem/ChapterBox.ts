/*
 * Shows one chapter in a list and lets the player claim its reward by a press on the reward's
 * picture. The press only sends a request; the cell changes when the list gives it new data.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { GemInfoType } from "./GemInfoType";

export interface GemChapter {
  readonly tpl: TplRows["mydb_gemFBchapter_tbl"];
  readonly isOpen: boolean;
  /** Its reward waits. */
  readonly canGet: boolean;
}

interface Parts {
  bg: Picture;
  labName: Label;
  /** Lies over chapters that are still closed. */
  open: Container;
  tip: Container;
  img: Container;
}

/** A chapter of the gem dungeon, with what a perfect one brings. */
export class ChapterBox extends ListCell<GemChapter, Parts> {
  protected override prepare(): void {
    // Bound once for the cell, which may show other chapters later; claim therefore reads the
    // chapter at the time of the press.
    this.parts.img.on("click", this, (event: ClickEvent) => this.claim(event));
  }

  protected override render({ tpl, isOpen, canGet }: GemChapter): void {
    const { bg, labName, open, tip, img } = this.parts;
    bg.skin = getFullResUrl("uiAtlasClip", "guanfuxuanshang", tpl.icon);
    labName.text = `第${tpl.chapter}章 ${tpl.name}`;
    open.visible = !isOpen;
    tip.visible = canGet;
    // Only the first item of showRwd is shown. While the reward waits, the icon gives up its own
    // operation, as the press then means claiming.
    UITools.showItem(img, ItemTool.splitAsItems(tpl.showRwd)[0]).canOperate = !canGet;
  }

  private claim(event: ClickEvent): void {
    // it doesn't choose the chapter
    event.stopPropagation();
    const { tpl, canGet } = this.dataSource!;
    if (canGet) SysRef.gemInsManager.claim(GemInfoType.REQ_CHAPTERRWD, tpl.chapter);
  }
}
