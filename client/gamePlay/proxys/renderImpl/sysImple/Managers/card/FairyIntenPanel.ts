/*
 * Raises the level of one artifact and shows what that brings and costs. renderInfo compares the
 * row of the present level with the next one and lays out attributes, effect and cost from them;
 * without a next row the panel takes its "full" layout. A press on the button checks the costs
 * last rendered and sends the request. The level shown changes when the server's answer arrives,
 * which renders everything again.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ArtifactLevel } from "#client/gamePlay/rules/artifacts";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbXQQuery, pbXQQueryRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { xianqiqianghuaUI } from "#ui/xianqiqianghuaUI";
import { AttrType } from "../attr/AttrType";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing } from "../ManagerBase";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { FairyCmd } from "./cmd/FairyCmd";
import { ownIdOf } from "./equip/wearer";
import { findArtifact, levelRow } from "./fairyEquip/artifactRows";
import { askFor } from "./fairyEquip/request";

const HELP = 1131;
const COST = 119;
const ATTRIBUTE = 32;
/** Where name and attributes begin: beside those of the next level, or in the middle. */
const places = { growing: { name: 176, attributes: 195 }, full: { name: 236, attributes: 255 } };

/** An artifact gains a level. */
export class FairyIntenPanel extends TipsBase<xianqiqianghuaUI> {
  protected override readonly rules = HELP;
  protected override readonly hears = hearing({
    [FairyCmd.RET_OPER]: ({ thecode, itemonlyid, newlev }) => {
      // Failed answers, and those that come after closing, change nothing here.
      if (thecode !== pbXQQueryRet.EC_SUCC || !this.isOpen) return;
      // the server may have sent the artifact anew meanwhile, as another record
      if (ownIdOf(this._info) === itemonlyid) this._info.param1 = newlev;
      this.renderInfo();
      // Comes after renderInfo, which sets the heights of the boxes anew.
      this.resizePanel();
    },
  });

  static readonly getMe = single(() => create(FairyIntenPanel, xianqiqianghuaUI));

  override renderInfo(): void {
    const { imgIcon, labName, labLev, labLev2, imgArrow, boxName, listAttrs, boxTop } = this._ui;
    const { dwBaseId, param1: level = 0 } = this._info;
    // The second argument looks one level ahead. An undefined next means that the artifact can't
    // grow further, and all parts below test for that.
    const [row, next] = [levelRow(this._info), levelRow(this._info, 1)];
    UITools.showItem(imgIcon, { dwBaseId }).canOperate = false;
    labName.text = `${findArtifact(dwBaseId)?.name ?? ""}等级：`;
    labLev.text = level;
    // Also set at the highest level, where the next line hides it.
    labLev2.text = level + 1;
    labLev2.visible = imgArrow.visible = next !== undefined;
    const place = next ? places.growing : places.full;
    boxName.x = place.name;
    listAttrs.x = place.attributes;
    listAttrs.array = attributeRows(row, next);
    // One gap less than there are rows: three rows with a spaceY of 4 give 3 * 36 - 4 = 104.
    // boxTop is measured from this height, so the order of these lines matters.
    listAttrs.height = listAttrs.array.length * (ATTRIBUTE + listAttrs.spaceY) - listAttrs.spaceY;
    boxTop.height = listAttrs.y + listAttrs.height + 2;
    this.showNews(row, next);
    this.showCost(row, next);
  }

  protected override recount(): void {
    this.renderInfo();
  }

  /** What the next level does in battles. */
  private showNews(row?: ArtifactLevel, next?: ArtifactLevel): void {
    const { boxDesc, htmlEff } = this._ui;
    boxDesc.visible = next !== undefined && row?.txt !== "0";
    if (!boxDesc.visible) return;
    htmlEff.html = StrTools.formatHTML(next!.txt);
    // textHeight depends on the html, so it is read after the text has been set.
    boxDesc.height = htmlEff.y + htmlEff.textHeight + 10;
  }

  private showCost(row?: ArtifactLevel, next?: ArtifactLevel): void {
    const { boxCost, boxCost2, btnIntro, btnIntens, labFull, listCost, labCost } = this._ui;
    boxCost.visible = btnIntro.visible = next !== undefined;
    labFull.visible = !next;
    // At the highest level the box shrinks to the label, and the list of costs isn't touched.
    if (!next) return void (boxCost2.height = labFull.y + labFull.textHeight + 35);
    // The cost of a step stands in the row of the level it starts from. count and needCnt are
    // stored in the entries because mouse_click compares them later.
    listCost.array = (row?.intenCost ?? []).map(({ type: dwBaseId, value: needCnt }) =>
      QueryTools.readItemTemplate({ dwBaseId, dwCount: 1, needCnt, count: usable(this._info, dwBaseId) }),
    );
    listCost.width = listCost.array.length * (COST + listCost.spaceX) - listCost.spaceX;
    // Centres the list in the box and puts the label 80 to the left of it. With two costs and a
    // spaceX of 10 the list is 2 * 129 - 10 = 248 wide; in a box of 500 the label then begins at
    // 126 - 80 = 46.
    labCost.x = (boxCost2.width - listCost.width) / 2 - 80;
    boxCost2.height = boxCost.y + btnIntens.y + btnIntens.height + 10;
  }

  override afterClose(): void {
    // The bag is refreshed once on closing, not after each level gained.
    SysRef.bagManager?.refreshItems();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntens, listCost } = this._ui;
    if (target !== btnIntens) return;
    // These are the entries that showCost made, so the check uses the counts of the last
    // rendering.
    const costs = listCost.array as { count: number; needCnt: number }[];
    // One cost that falls short is enough to stop the request. Otherwise the panel stays open and
    // waits for RET_OPER, so that several levels can be gained in a row.
    if (costs.some(({ count, needCnt }) => count < needCnt)) SendMsgTools.message("道具不足");
    else askFor(pbXQQuery.QT_INTEN, this._info);
  }
}

/** How many of an item can be spent: no artifact with levels, nor the one that grows. */
function usable(artifact: ItemInfo, item: number): number {
  const { bag } = world.data;
  // Only a cost of the artifact's own kind needs the closer look below; of other items the whole
  // stock counts.
  if (item !== artifact.dwBaseId) return bag.getItemCountByBaseId(item);
  const copies = bag.getItemsByBaseId(item) ?? [];
  // Of four copies in the bag, one being the artifact itself and one having level 3, two can be
  // spent. Each record counts as one.
  return copies.filter(({ i64Id, param1 }) => i64Id !== ownIdOf(artifact) && !param1).length;
}

/**
 * Pairs the attributes of a level with those of the next by type. An attribute that the next level
 * lacks keeps its row, but its second value is hidden.
 */
function attributeRows(row?: ArtifactLevel, next?: ArtifactLevel) {
  // Keeps the first entry of each type: types 1, 2, 1 give two rows, and the second entry of type
  // 1 is left out.
  const first = (row?.attr ?? []).filter(({ type }, index, all) => all.findIndex(one => one.type === type) === index);
  return first.map(({ type, value }) => {
    const more = next?.attr.find(one => one.type === type);
    return {
      type: `${AttrType.toName(type, false)}：`,
      value: AttrType.toStr(type, value),
      nextValue: { visible: more !== undefined, text: more ? AttrType.toStr(type, more.value) : "" },
    };
  });
}
