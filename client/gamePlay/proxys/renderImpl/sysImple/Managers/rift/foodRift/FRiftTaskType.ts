import { choiceKinds } from "#client/gamePlay/rules/dreamland";

const Kinds = Object.assign(class {}, choiceKinds);

/** What the rows of choices are for: `FRiftTaskType.BOX` is 3. */
export class FRiftTaskType extends Kinds {}
