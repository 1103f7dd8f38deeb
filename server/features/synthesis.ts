import { feature, happens, type Item, type Player, pick, type Row, refuse, refuseBy, roll } from "#server/feature";

declare global {
  interface Deeds {
    /** So many pieces of equipment were made. */
    forged: object;
  }
}

// equipment by the column "装备类型"
const ORDINARY = 1;
const AWAKENED = 3;

const GOLD = 1;
/** The currency that awakened equipment costs. */
const HERO_EXP = 8;

/** Pieces that an awakened one takes. */
const MATERIALS = 3;
/** A piece's parameter is the camp of its mark and this; 0 without a mark. */
const MARK_BASE = 100;
const CAMPS = 6;

/** Equipment is made of equipment. */
export const synthesis = feature({
  "3.100"(player, { isbatch, srcequipid, targetnum, equippos }) {
    const refuse = (thecode: number) => refuseBy("3.101", { thecode });
    const recipes = readRecipes(player).filter(({ slot }) => slot === equippos);
    if (!recipes.length) refuse(5);
    if (isbatch) {
      // each product is the next one's material
      const results = recipes.map(recipe => merge(player, recipe));
      if (!results.some(({ made }) => made)) refuse(results.some(({ wanted }) => wanted) ? 1 : 3);
      return player.send("3.101", { thecode: results.every(({ made, wanted }) => made === wanted) ? 0 : 2 });
    }
    const recipe = recipes.find(({ material }) => material === srcequipid) ?? refuse(6);
    if (targetnum < 1) refuse(7);
    const { made, wanted } = merge(player, recipe, targetnum);
    if (!made) refuse(wanted ? 1 : 3);
    player.send("3.101", { thecode: made === targetnum ? 0 : made < wanted ? 2 : 4 });
  },

  "3.153"(player, { targetequipbaseid, costequiponlyids: ids }) {
    const row = player.world.tables.get("mydb_item_equip_tbl").find(targetequipbaseid) ?? refuse(6);
    const [material, , price] = row.text("装备合成").split("_").map(Number);
    if (row.number("装备类型") !== AWAKENED || !price) refuse(6);
    if (new Set(ids).size < ids.length) refuse(8);
    if (ids.length !== MATERIALS) refuse(2);
    const pieces = ids.map(id => player.bag.find(id) ?? refuse(7));
    if (pieces.some(({ dwBaseID }) => dwBaseID !== material)) refuse(3);
    if (pieces.some(({ gemstoneID }) => gemstoneID)) refuse(5);
    if (!player.wallet.spend(walletOf(player, HERO_EXP), price)) refuse(1);
    for (const piece of pieces) player.bag.remove(piece);
    const nparm = markOf(row, pieces);
    player.bag.add(targetequipbaseid, 1, { nparm });
    player.did("forged");
    return { code: 0, parm1: targetequipbaseid, parm2: nparm };
  },
});

const walletOf = (player: Player, currency: number): number =>
  player.world.tables.get("mydb_ziyuanmeiju_tbl").find(currency)!.number("VCT");

// ---- ordinary equipment

interface Recipe {
  material: number;
  product: number;
  /** The product's slot. */
  slot: number;
  count: number;
  gold: number;
}

/** In the order of the materials. */
function readRecipes(player: Player): Recipe[] {
  const rows = player.world.tables.get("mydb_item_equip_tbl");
  return rows.rows
    .filter(row => row.number("装备类型") === ORDINARY && row.text("装备合成").includes("_"))
    .map(row => {
      const [product, count, gold] = row.text("装备合成").split("_").map(Number);
      return { material: row.number("物品编号"), product, slot: rows.find(product)!.number("装备部位"), count, gold };
    });
}

/** Makes as many as there are materials and gold for; tells how many the materials were enough for. */
function merge(player: Player, { material, product, count, gold }: Recipe, most = Number.POSITIVE_INFINITY) {
  const usable = player.bag.all.filter(({ dwBaseID, gemstoneID }) => dwBaseID === material && !gemstoneID);
  const purse = walletOf(player, GOLD);
  const wanted = Math.min(most, Math.floor(usable.length / count));
  const made = Math.min(wanted, gold ? Math.floor(player.wallet.get(purse) / gold) : wanted);
  for (const piece of usable.slice(0, made * count)) player.bag.remove(piece);
  player.wallet.spend(purse, made * gold);
  if (made) {
    player.bag.add(product, made);
    player.did("forged", made);
  }
  return { made, wanted };
}

// ---- marks

/** The camp that the product is marked with; marked materials raise the chance, and one of them tells the camp. */
function markOf(row: Row, materials: readonly Item[]): number {
  const marks = materials.map(({ nparm = 0 }) => nparm).filter(nparm => nparm >= MARK_BASE);
  const chance = Number(row.text("合成生成印记概率").split("|")[marks.length] ?? 0);
  if (!happens(chance / 10_000)) return 0;
  return marks.length ? pick(marks) : MARK_BASE + roll(CAMPS);
}
