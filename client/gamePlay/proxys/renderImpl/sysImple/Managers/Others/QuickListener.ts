/*
 * Two separate tables, one for notices and one for calls, map a name to its listeners by owner.
 * Registering and unregistering change them, and exeNotice runs whatever stands under the name, so
 * isCall has to match in all three or the entry isn't found.
 */
import { guard } from "#engine/report";

type Hear = (body: unknown) => void;
type Table = Map<string, Map<object, Hear>>;

/** Functions that hear a notice or call by its body alone, before the managers do; one for each owner and name. */
export class QuickListener {
  private static _me?: QuickListener;
  private _notices: Table = new Map();
  private _calls: Table = new Map();

  static getMe(): QuickListener {
    QuickListener._me ??= new QuickListener();
    return QuickListener._me;
  }

  registerNotice(name: string, isCall: boolean, owner: object, hear: Hear): void {
    const table = isCall ? this._calls : this._notices;
    let owners = table.get(name);
    if (!owners) table.set(name, (owners = new Map()));
    // The first function of an owner stays; a later one under the same name is ignored until
    // unregisterNotice.
    if (!owners.has(owner)) owners.set(owner, hear.bind(owner));
  }

  unregisterNotice(name: string, isCall: boolean, owner: object): void {
    (isCall ? this._calls : this._notices).get(name)?.delete(owner);
  }

  exeNotice(name: string, body: unknown, isCall: boolean): void {
    const owners = (isCall ? this._calls : this._notices).get(name);
    if (owners) for (const hear of owners.values()) guard(undefined, hear, body);
  }
}
