import { GraphBagGrid } from "./GraphBagGrid";

/** An inscription of the bag or the catalogue. */
export class GraphBagGrid2 extends GraphBagGrid {}
