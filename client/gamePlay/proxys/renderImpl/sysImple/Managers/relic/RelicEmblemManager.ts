import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RelicEmblem, RelicRow } from "#client/gamePlay/rules/relics";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shengyinUI } from "#ui/shengyinUI";
import { TipsBase } from "../tips/TipsBase";
import { RelicCmd } from "./RelicCmd";
import type { RelicRecord } from "./Relics";
import { emblemRow } from "./relicRows";
import { RelicSys } from "./subsys/RelicSys";

interface Info {
  info: RelicRecord;
  tpl: RelicRow;
}

const rowsOf = (relic: number): RelicEmblem[] =>
  (QueryTools.getTplList("mydb_shenqishengyin_tbl") ?? []).filter(row => row.relicID === relic);

/** How high the emblem can rise at the relic's present level, and the highest level that there is. */
function capOf({ index, lev }: RelicRecord): { cap: number; last: number } {
  const rows = rowsOf(index);
  const last = rows.at(-1)?.level ?? 0;
  const open = rows.filter(({ relicLev }) => relicLev <= lev).at(-1);
  return { cap: open ? Math.min(open.level + 1, last) : 0, last };
}

/** The emblem of a relic: each stone raises it by a level, as far as the relic's own level allows. */
export class RelicEmblemManager extends TipsBase<shengyinUI, Info> {
  static readonly getMe = single(() => create(RelicEmblemManager, shengyinUI, "shengyin", "shenqi.json"));

  override renderInfo(): void {
    const { listAttrs, labDesc, boxCost } = this._ui;
    const { info } = this._info;
    const { cap, last } = capOf(info);
    const now = emblemRow(info.index, info.sylev);
    const [stone] = now?.cost ?? [];
    if (stone) boxCost.dataSource = { itemID: stone.type, cost: stone.value };
    listAttrs.array = (emblemRow(info.index, cap)?.attrs ?? []).map(({ type, value: max }) => ({
      type,
      value: now?.attrs.find(attr => attr.type === type)?.value ?? 0,
      max,
    }));
    const isLast = cap <= info.sylev && cap === last;
    boxCost.visible = !isLast;
    labDesc.text = isLast ? "已达版本最高等级" : `当前可使用圣印石${info.sylev}/${cap}`;
  }

  refresh(info: Info): void {
    this._info = info;
    if (this.isOpen) this.renderInfo();
  }

  /** Whether there is a stone to use. It isn't told any more once the highest level is in reach. */
  checkTip(relic?: RelicRecord): boolean {
    const [stone] = (relic && emblemRow(relic.index, relic.sylev)?.cost) ?? [];
    if (!relic || !stone || !world.hasData) return false;
    const { cap, last } = capOf(relic);
    return world.data.bag.getItemCountByBaseId(stone.type) >= stone.value && cap > relic.sylev && cap !== last;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnUse) return;
    const { index } = this._info.info;
    this.sendRpcNotice(RelicCmd.REQ_UP_OPER, { index, gradetype: RelicSys.EMBLEM, parm1: 1 });
  }
}
