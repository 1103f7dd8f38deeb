/*
 * Prints the table figures three times, ending with ours divided by plain.
 */
import { tables } from "./tables";
for (let i=0;i<3;i++) for (const r of await tables()) console.log(r.name, r.ours.toFixed(1), r.plain.toFixed(1), (r.ours/r.plain).toFixed(2));
