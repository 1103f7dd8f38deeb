import { GraphUPManager } from "./GraphUPManager";

/** The same for exotic treasures. */
export class QianKunUpManager extends GraphUPManager {}
