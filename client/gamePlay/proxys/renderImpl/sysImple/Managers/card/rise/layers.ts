import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { StarTask } from "#client/gamePlay/rules/heroTables";
import type { Card } from "../cardBase/Card";
import type { Layer } from "./CardRiseTpl";
import { layersDone } from "./realms";

/** The layers of a realm by their numbers, in order. */
export type Realm = ReadonlyMap<number, Layer>;

/** The realms by the forms of heroes. */
export function readRealms(): ReadonlyMap<number, Realm> {
  const realms = new Map<number, Map<number, Layer>>();
  for (const row of QueryTools.getTplList("mydb_feishengjineng_tbl") ?? []) {
    const realm = realms.get(row.cardID);
    if (realm) realm.set(row.taskLev, row);
    else realms.set(row.cardID, new Map([[row.taskLev, row]]));
  }
  return realms;
}

/** The layer that a hero works on; one more than there are when he has broken through all. */
export const currentLayer = ({ Task }: Card): number => layersDone(Task) + 1;

/** The star task that breaks through a layer. */
export const taskOf = ({ task }: Layer): StarTask | undefined => QueryTools.findTpl(task, "mydb_shengxingrenwu_tbl");

/** A name and a value. */
export interface Gain {
  name: string;
  value: string;
}

/** What a layer brings besides levels. */
export const gainsOf = ({ desc }: StarTask): Gain[] =>
  desc === "0"
    ? []
    : desc.split("|").map(gain => {
        const [name, value = ""] = gain.split("_");
        return { name, value };
      });
