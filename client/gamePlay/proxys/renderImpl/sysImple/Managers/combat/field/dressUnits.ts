import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { FightRecord } from "../FightRecord";

/** Where a record names skins: of a hero or relic, and of the relic that is fused into another. */
const SKIN = ModelType.WEAPON;
const FUSED_SKIN = ModelType.TALISMAN1;

const dressed = new WeakSet<FightRecord>();

/** Puts the models in the place of the skins that a record names; once, however often it is played. */
export function dressUnits(record: FightRecord): void {
  if (dressed.has(record)) return;
  dressed.add(record);
  for (const unit of record.carobjs) {
    if (unit.cardpos === -1) dressRelic(unit);
    else if (unit.feature[SKIN]) dressHero(unit);
  }
  // whoever comes without a body has that of his kind
  for (const { cardid, cardpos, feature } of [...record.carobjs, ...record.backobjs])
    if (cardpos >= 0 && !feature[ModelType.CLOTHS])
      feature[ModelType.CLOTHS] = Number(CretType.getTpl(cardid)?.sceneModel) || 0;
}

function dressHero(unit: FightUnit): void {
  const { feature } = unit;
  unit.fashion = feature[SKIN];
  unit.fashionTpl = QueryTools.findTpl(unit.fashion, "mydb_fashion_tbl");
  if (unit.fashionTpl) feature[ModelType.CLOTHS] = Number(unit.fashionTpl.modelScene);
  feature[SKIN] = 0;
}

function dressRelic(unit: FightUnit): void {
  const { feature, cardid, fusionindex } = unit;
  if (feature[SKIN]) unit.fashion = feature[SKIN];
  if (fusionindex && feature[FUSED_SKIN]) unit.viceFashion = feature[FUSED_SKIN];
  feature[ModelType.CLOTHS] = relicModel(cardid, unit.fashion);
  if (fusionindex) feature[ModelType.WING] = relicModel(fusionindex, unit.viceFashion);
  feature[SKIN] = 0;
  feature[FUSED_SKIN] = 0;
}

/** The model of a relic, or of the skin that it wears. */
function relicModel(relic: number, skin?: number): number {
  const row = skin ? QueryTools.findTpl(skin, "mydb_shenqipifu_tbl") : QueryTools.findTpl(relic, "mydb_shenqi_tbl");
  return Number(row?.sceneEff) || 0;
}
