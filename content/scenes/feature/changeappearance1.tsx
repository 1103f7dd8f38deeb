import { Btn } from "#kit";
import { Looks, page } from "../_looks";

/** The player's portraits. */
export default (
  <scene {...page}>
    <Looks var="listHead" x={0} y={0} height={820} />
    <Btn var="btnChange" label="更 换" x={225} y={838} />
  </scene>
);
