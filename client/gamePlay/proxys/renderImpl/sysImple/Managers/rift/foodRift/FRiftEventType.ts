import { encounters } from "#client/gamePlay/rules/dreamland";

const Kinds = Object.assign(class {}, encounters);

/** What can wait at a place: `FRiftEventType.BOX` is 8. */
export class FRiftEventType extends Kinds {}
