import { GraphUPManager } from "./GraphUPManager";

/** The same for formations. */
export class ZhenFaUpManager extends GraphUPManager {}
