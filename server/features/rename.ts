import { constants } from "#client/gamePlay/rules/constants";
import { feature, refuseBy } from "#server/feature";
import { roleRecord } from "#server/world/roleRecord";
import { findNameError } from "../world/roleNames";

declare global {
  interface Deeds {
    /** The player has another name. */
    renamed: object;
  }
}

const NO_CARD = 3;
const TAKEN = 6;
/** What the rules for names object to, by the codes of this answer. */
const errors: { readonly [error: number]: number } = { 240: 5, 242: 4 };

/** A role may have another name: the first time for nothing, then for a card. */
export const rename = feature({
  "2.55"(player, { newname }) {
    const refuse = (thecode: number) => refuseBy("2.56", { thecode });
    const { role, world } = player;
    const error = findNameError(newname);
    if (error) refuse(errors[error]);
    const name = role.name.replace(/[^.]*$/, newname);
    if (name === role.name) refuse(TAKEN);

    const record = roleRecord.of(player);
    const card = world.tables.constant(constants.RENAME_CARD);
    if (record.renames && !player.bag.take(card, 1)) refuse(NO_CARD);
    const { changes } = world.database.prepare("UPDATE OR IGNORE roles SET name = ? WHERE id = ?").run(name, role.id);
    if (!changes) refuse(TAKEN);
    role.name = name;
    record.renames++;
    player.did("renamed");
    player.send("2.56", { thecode: 0, newname: name, changenametime: record.renames });
  },
});
